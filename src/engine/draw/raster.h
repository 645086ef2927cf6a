#pragma once
// Draws a painter's list without a graphics card, but with the same result: for machines without such a card,
// for tests, and for screenshots.
#include "engine/draw/painter.h"

namespace engine {

void Rasterize(const Painter& painter, uint32_t* pixels, int width, int height); // ARGB

} // namespace engine
