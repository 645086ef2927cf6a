#pragma once
#include <cstddef>

size_t Allocations(); // by anybody, since the program started
