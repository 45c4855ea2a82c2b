#pragma once

#include "game/world/catch/Tackle.h"
