#include "bench/pictures/Pictures.h"

namespace game::test {
namespace {

const Pictures kPictures{
    {"main-menu", [](ScreenScene&) {}},
};

} // namespace
} // namespace game::test
