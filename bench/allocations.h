#pragma once
#include <cstddef>

size_t Allocations(); // how often the program has allocated memory since it started
