#pragma once
// Draws a painter's list without a graphics card, pixel for pixel as one would: for machines that have none,
// for tests, and for pictures of the game.
#include "engine/draw/painter.h"

namespace engine {

void Rasterize(const Painter& painter, uint32_t* pixels, int width, int height); // ARGB

} // namespace engine
