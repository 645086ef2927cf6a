#pragma once
// What every game file begins with.
#include "engine/engine.h"

using namespace engine;
