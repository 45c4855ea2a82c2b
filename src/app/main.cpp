/*
 * Answers a lone --help, otherwise parses the command line and runs the application, giving exit
 * code 2 for arguments that can't be used and 1 for an exception that got this far.
 */
#include "Application.h"

#include "engine/base/Log.h"

#include <cstdio>
#include <cstring>
#include <exception>

int main(int count, char** values) {
    if (count == 2 && std::strcmp(values[1], "--help") == 0) {
        std::puts(Arguments::Usage());
        return 0;
    }
    std::string error;
    const auto arguments = Arguments::Parse(count, values, error);
    if (!arguments) {
        std::fprintf(stderr, "%s\n%s", error.c_str(), Arguments::Usage());
        return 2;
    }
    try {
        return Application(*arguments).Run();
    } catch (const std::exception& failure) {
        engine::Log::Error(failure.what());
        return 1;
    }
}
