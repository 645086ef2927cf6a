#pragma once
// Every file of the game includes this, most of them through other headers.
#include "engine/engine.h"

using namespace engine;
