#include "bench/pictures/Pictures.h"

namespace game::test {
namespace {

const Pictures kPictures{
    {"places", Menu("fishing-button")},
};

} // namespace
} // namespace game::test
