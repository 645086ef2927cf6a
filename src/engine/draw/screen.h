#pragma once
#include <string>

struct SDL_Renderer;
struct SDL_Surface;

namespace engine {

// The game's part of the window. Without a window it is 1080 x 1920, and can still be saved as a picture.
struct Screen {
    static int Width();
    static int Height();
    static bool Shown();                   // whether there is a window
    static float SecondsBetweenPictures(); // real time between the last two pictures; 1/60 without a window

    // ---- for the program's loop
    // Sets the renderer that Draw uses, and the size of its viewport. Call it whenever that size changes. If
    // `renderer` is null, Draw does nothing.
    static void SetTarget(SDL_Renderer* renderer, int width = 1080, int height = 1920);
    // Draws the game as it is now. Call it between frames.
    static void Draw();

    // ---- pictures of the game as it is now
    static SDL_Surface& Photograph();          // valid until the next call; ARGB8888
    static void Save(const std::string& path); // as PNG
};

} // namespace engine
