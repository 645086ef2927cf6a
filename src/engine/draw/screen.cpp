/*
 * Shows the game in the window and takes pictures of it. SetTarget tries out whether the renderer
 * can hold and blend an atlas page, which decides how Draw works. With a card, Draw lets the
 * painter list its quads, uploads the changed parts of the atlas pages and sends the quads in
 * batches. Otherwise Photograph rasterises the same list into memory, and Draw copies that to the
 * window. Save goes through Photograph in both cases, so it needs no window.
 */
#include "engine/draw/screen.h"
#include "engine/draw/atlas.h"
#include "engine/draw/camera.h"
#include "engine/draw/raster.h"
#include "engine/input/input.h"
#include "engine/object/log.h"
#include <SDL2/SDL.h>
#include <cairo.h>

namespace engine {

static SDL_Renderer* target;
static bool card; // true: a graphics card draws the game; false: the processor does
static int width = 1080, height = 1920;
static auto& textures = *new std::vector<SDL_Texture*>; // the graphics card's copies of the atlas pages
// Without a graphics card, the processor draws the picture, and this texture shows it in the window.
static SDL_Texture* shownCopy;

int Screen::Width() { return width; }
int Screen::Height() { return height; }
bool Screen::Shown() { return target; }

static float pictureSeconds = 1 / 60.0f;
float Screen::SecondsBetweenPictures() { return pictureSeconds; }

// The first call only notes the time, so the start value of 1/60 stays until the second.
static void TimePicture() {
    static uint64_t last = 0;
    const uint64_t now = SDL_GetPerformanceCounter();
    if (last)
        pictureSeconds = float(now - last) / float(SDL_GetPerformanceFrequency());
    last = now;
}

static SDL_Texture* NewTexture(int access, int w, int h, bool covers) {
    SDL_Texture* texture = SDL_CreateTexture(target, SDL_PIXELFORMAT_ARGB8888, access, w, h);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    if (!covers)
        return texture;
    // The pages' colours are already multiplied by alpha, so blending must not do it again.
    auto light = SDL_BLENDFACTOR_ONE, rest = SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA;
    // The result is source + (1 - source alpha) * background. White at half alpha is stored as 128
    // 128 128 128, and its 128 is added as it is. If the renderer can't blend like this, the
    // function returns null, which SetTarget relies on.
    auto mode =
        SDL_ComposeCustomBlendMode(light, rest, SDL_BLENDOPERATION_ADD, light, rest, SDL_BLENDOPERATION_ADD);
    if (texture && SDL_SetTextureBlendMode(texture, mode) == 0)
        return texture;
    SDL_DestroyTexture(texture);
    return nullptr;
}

void Screen::SetTarget(SDL_Renderer* renderer, int newWidth, int newHeight) {
    if (newWidth != width)
        Atlas::Refresh();
    width = newWidth;
    height = newHeight;
    Input::LoseAll(); // cancels all touches, because their positions belong to the old size
    // It has the old size and belongs to the old renderer; Draw makes a new one when needed. Like
    // the pages' textures below, it must be destroyed while the old renderer still exists, because
    // SDL frees a renderer's textures together with it.
    SDL_DestroyTexture(std::exchange(shownCopy, nullptr));
    if (renderer == target)
        return;
    for (SDL_Texture* texture : textures)
        SDL_DestroyTexture(texture);
    textures.clear();
    // The new renderer has no copies yet, so every page must be uploaded whole.
    for (Atlas::Page& page : Atlas::Pages())
        page.changes = {{0, 0, Atlas::kSide, Atlas::kSide}};
    target = renderer;
    // It has a page's real size and blending, so a renderer that fails at either is left to the
    // processor. If it succeeds, it becomes the texture of page 0.
    SDL_Texture* trial =
        target ? NewTexture(SDL_TEXTUREACCESS_STATIC, Atlas::kSide, Atlas::kSide, true) : nullptr;
    card = trial;
    if (trial)
        textures.push_back(trial);
}

// ---- with a graphics card ---------------------------------------------------------------------------------

static void Upload() {
    auto& pages = Atlas::Pages();
    while (textures.size() < pages.size())
        textures.push_back(NewTexture(SDL_TEXTUREACCESS_STATIC, Atlas::kSide, Atlas::kSide, true));
    for (size_t i = 0; i < pages.size(); ++i) {
        for (auto [x, y, w, h] : pages[i].changes) {
            SDL_Rect part{x, y, w, h};
            // The source starts at the part's first pixel, but its rows are a whole page's width
            // apart, at 4 bytes a pixel.
            SDL_UpdateTexture(textures[i], &part, pages[i].pixels + y * Atlas::kSide + x, Atlas::kSide * 4);
        }
        pages[i].changes.clear();
    }
}

static void DrawByCard(const Painter& painter) {
    static auto& indices = *new std::vector<int>; // two triangles for each quad
    auto corners = painter.Corners();
    // The list only grows and is used again for later pictures. With 12 indices, 2 quads are done,
    // so it goes on at corner 8 with 8 9 10 and 8 10 11.
    for (int i = int(indices.size() / 6) * 4; i < int(corners.size()); i += 4)
        indices.insert(indices.end(), {i, i + 1, i + 2, i, i + 2, i + 3});

    auto& batches = painter.Batches();
    for (size_t i = 0; i < batches.size(); ++i) {
        auto& [page, clip, first] = batches[i];
        size_t count = (i + 1 < batches.size() ? batches[i + 1].first : corners.size()) - first;
        SDL_Rect visible{clip.left, clip.top, clip.right - clip.left, clip.bottom - clip.top};
        SDL_RenderSetClipRect(target, &visible);
        // The corners are passed from the batch's first one on, so the indices can count from 0 in
        // every batch.
        const Painter::Corner* corner = &corners[first];
        SDL_RenderGeometryRaw(target, textures[page], &corner->pixel.x, sizeof *corner,
                              reinterpret_cast<const SDL_Color*>(&corner->color), sizeof *corner,
                              &corner->texture.x, sizeof *corner, int(count), indices.data(),
                              int(count / 4 * 6), sizeof(int));
    }
    SDL_RenderSetClipRect(target, nullptr);
}

static SDL_Color Background() {
    Ref<Camera> camera = Camera::Main();
    Color color = camera ? camera->background : Color{0, 0, 0, 1};
    auto byte = [](float share) { return uint8_t(Clamp01(share) * 255 + 0.5f); };
    return {byte(color.r), byte(color.g), byte(color.b), 255};
}

void Screen::Draw() {
    if (!target)
        return;
    TimePicture();
    auto [r, g, b, a] = Background();
    SDL_SetRenderDrawColor(target, r, g, b, a);
    SDL_RenderClear(target); // fills the whole window, also beside the game
    if (card) {
        // Painting comes before Upload, so that changes it may make to the atlas reach the card
        // before the quads are drawn.
        const Painter& painter = Painter::PaintAll();
        Upload();
        DrawByCard(painter);
        return;
    }
    if (!shownCopy)
        shownCopy = NewTexture(SDL_TEXTUREACCESS_STREAMING, width, height, false);
    SDL_Surface& picture = Photograph();
    SDL_UpdateTexture(shownCopy, nullptr, picture.pixels, picture.pitch);
    SDL_RenderCopy(target, shownCopy, nullptr, nullptr);
}

// ---- without a graphics card ------------------------------------------------------------------------------

SDL_Surface& Screen::Photograph() {
    // Kept between calls and replaced only when the size changes. Save, and Draw without a card,
    // paint into it too, and so overwrite a picture that a caller still holds.
    static SDL_Surface* picture;
    if (!picture || picture->w != width || picture->h != height) {
        SDL_FreeSurface(picture);
        picture = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_ARGB8888);
    }
    auto [r, g, b, a] = Background();
    SDL_FillRect(picture, nullptr, SDL_MapRGB(picture->format, r, g, b));
    Rasterize(Painter::PaintAll(), static_cast<uint32_t*>(picture->pixels), width, height);
    return *picture;
}

void Screen::Save(const std::string& path) {
    SDL_Surface& picture = Photograph();
    // Cairo borrows the pixels and doesn't free them. RGB24 also has 32 bits a pixel but ignores
    // the alpha byte, so the PNG is opaque.
    cairo_surface_t* png = cairo_image_surface_create_for_data(
        static_cast<unsigned char*>(picture.pixels), CAIRO_FORMAT_RGB24, picture.w, picture.h, picture.pitch);
    const cairo_status_t status = cairo_surface_write_to_png(png, path.c_str());
    cairo_surface_destroy(png);
    if (status != CAIRO_STATUS_SUCCESS)
        LogError("can't save " + path + ": " + cairo_status_to_string(status));
}

} // namespace engine
