#pragma once

#include "game/world/catch/FishingSystem.h"
