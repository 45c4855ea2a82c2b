#pragma once

#include <csignal>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

/// A script of this folder, run by Node until the object dies. It first prints its port and may go on
/// printing.
class NodePeer {
public:
    explicit NodePeer(std::string script = "socketio_server.js", std::vector<std::string> arguments = {"0"})
        : script_(std::move(script)), arguments_(std::move(arguments)) {
        Launch();
    }
    ~NodePeer() { Kill(); }

    NodePeer(const NodePeer&) = delete;
    NodePeer& operator=(const NodePeer&) = delete;

    [[nodiscard]] std::string Url(const std::string& scheme = "ws",
                                  const std::string& host = "127.0.0.1") const {
        return scheme + "://" + host + ":" + port_;
    }
    /// What the script printed after its port, on the same line.
    [[nodiscard]] const std::string& Extra() const { return extra_; }

    /// The next line that the script prints; empty at its end, or when nothing comes for a minute.
    std::string ReadLine() {
        constexpr int kPatienceMilliseconds = 60'000; // the first run installs packages
        std::string line;
        pollfd output{output_, POLLIN, 0};
        for (char character = 0; poll(&output, 1, kPatienceMilliseconds) == 1 &&
                                 read(output_, &character, 1) == 1 && character != '\n';)
            line += character;
        return line;
    }

    void Kill() {
        if (process_ <= 0)
            return;
        kill(process_, SIGKILL);
        waitpid(process_, nullptr, 0);
        process_ = -1;
        close(output_);
    }
    /// Starts anew on the same port.
    void Restart() {
        Kill();
        arguments_.at(0) = port_;
        Launch();
    }
    void Freeze() const { kill(process_, SIGSTOP); }
    void Thaw() const { kill(process_, SIGCONT); }

private:
    void Launch() {
        int output[2];
        if (pipe2(output, O_CLOEXEC) != 0)
            throw std::runtime_error("no pipe");
        output_ = output[0];

        posix_spawn_file_actions_t actions;
        posix_spawn_file_actions_init(&actions);
        posix_spawn_file_actions_adddup2(&actions, output[1], STDOUT_FILENO);
        std::string runner = GAME_TESTS "/peers/run";
        std::vector<char*> command{runner.data(), script_.data()};
        for (std::string& argument : arguments_)
            command.push_back(argument.data());
        command.push_back(nullptr);
        const int error = posix_spawn(&process_, runner.c_str(), &actions, nullptr, command.data(), environ);
        posix_spawn_file_actions_destroy(&actions);
        close(output[1]);

        const std::string line = error ? "" : ReadLine();
        const auto blank = line.find(' ');
        port_ = line.substr(0, blank);
        extra_ = blank == std::string::npos ? "" : line.substr(blank + 1);
        if (port_.empty())
            throw std::runtime_error(script_ + " does not start");
    }

    std::string script_;
    std::vector<std::string> arguments_;
    std::string port_;
    std::string extra_;
    pid_t process_ = -1;
    int output_ = -1;
};
