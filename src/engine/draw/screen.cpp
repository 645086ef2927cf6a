#include "screen.h"

namespace engine {

[[maybe_unused]] static SDL_Renderer* target;
static int width = 1080, height = 1920;

int Screen::Width() { return width; }
int Screen::Height() { return height; }

void Screen::SetTarget(SDL_Renderer* renderer, int w, int h) {
    target = renderer;
    width = w;
    height = h;
}

void Screen::Draw() {}

} // namespace engine
