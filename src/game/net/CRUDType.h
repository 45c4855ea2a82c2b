#pragma once

#include "game/Namespaces.h"

namespace game::GameLogic::Clouds {

/// What a message does to a row of a server table.
enum class CRUDType { Create = 1, Read = 2, Update = 3, Delete = 4 };

} // namespace game::GameLogic::Clouds
