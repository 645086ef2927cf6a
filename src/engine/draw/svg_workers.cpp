#include "engine/draw/svg_workers.h"
#include "engine/object/data.h"
#include <SDL2/SDL_image.h>

namespace engine {

static uint32_t Multiplied(uint32_t color, bool grey) {
    uint32_t a = color >> 24, r = color >> 16 & 255, g = color >> 8 & 255, b = color & 255;
    if (grey)
        r = g = b = (r * 77 + g * 151 + b * 28 + 128) >> 8;
    auto times = [a](uint32_t c) { return (c * a + 127) / 255; };
    return a << 24 | times(r) << 16 | times(g) << 8 | times(b);
}

SvgPixels RasterizeSvg(const std::string& file, int width, bool grey) {
    SDL_RWops* stream = SDL_RWFromFile(file.c_str(), "rb");
    SDL_Surface* drawn = stream ? IMG_LoadSizedSVG_RW(stream, width, 0) : nullptr;
    if (stream)
        SDL_RWclose(stream);
    if (!drawn)
        throw BadData(file + ": " + SDL_GetError());
    SvgPixels pixels{drawn->w, drawn->h, std::vector<uint32_t>(size_t(drawn->w * drawn->h))};
    SDL_ConvertPixels(drawn->w, drawn->h, drawn->format->format, drawn->pixels, drawn->pitch,
                      SDL_PIXELFORMAT_ARGB8888, pixels.colors.data(), drawn->w * 4);
    SDL_FreeSurface(drawn);
    for (uint32_t& color : pixels.colors)
        color = Multiplied(color, grey);
    return pixels;
}

SvgWorkers::SvgWorkers() {
    constexpr int kThreads = 3;
    for (int i = 0; i < kThreads; ++i)
        threads_.emplace_back([this](std::stop_token stop) { Work(stop); });
}

std::future<SvgPixels> SvgWorkers::Request(std::string file, int width, bool grey) {
    std::lock_guard guard(lock_);
    requests_.emplace_back([=] { return RasterizeSvg(file, width, grey); });
    requested_.notify_one();
    return requests_.back().get_future();
}

void SvgWorkers::Work(std::stop_token stop) {
    for (;;) {
        std::unique_lock guard(lock_);
        requested_.wait(guard, stop, [this] { return !requests_.empty(); });
        if (stop.stop_requested())
            return;
        std::packaged_task<SvgPixels()> request = std::move(requests_.back());
        requests_.pop_back();
        guard.unlock();
        request();
    }
}

} // namespace engine
