#pragma once
// What the player sees, in pixels.
#include <string>

struct SDL_Renderer;
struct SDL_Surface;

namespace engine {

// The game's part of the window. Without a window it is 1080 x 1920, and pictures of it can be taken all the
// same: drawing needs no graphics card and no screen.
struct Screen {
    static int Width();
    static int Height();
    static bool Shown();                   // whether there is a window
    static float SecondsBetweenPictures(); // real time between the last two drawn; 1/60 without a window

    // ---- for the program's loop
    // From now on the game is drawn into this renderer's viewport, which has that size; null: nowhere. Call
    // it again whenever the size changes.
    static void SetTarget(SDL_Renderer* renderer, int width = 1080, int height = 1920);
    // Draws what there is now, between two frames. Frames that nobody will see need no drawing.
    static void Draw();

    // ---- pictures of what there is now
    static SDL_Surface& Photograph();          // valid until the next one; ARGB8888
    static void Save(const std::string& path); // as PNG
};

} // namespace engine
