#include "engine/draw/raster.h"
#include "engine/draw/atlas.h"
#include <thread>

namespace engine {

// The bytes of two pixels as eight wider numbers, so that one instruction computes them all.
using Lanes = uint16_t __attribute__((vector_size(16)));
using Bytes = uint8_t __attribute__((vector_size(16)));
using Longs = uint64_t __attribute__((vector_size(16)));
using Fine = int32_t __attribute__((vector_size(16))); // fixed-point numbers: 65536 stands for 1
using Real = float __attribute__((vector_size(16)));

static Lanes Spread(uint64_t pixels) {
    return Lanes(__builtin_shufflevector(Bytes(Longs{pixels, 0}), Bytes{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20,
                                         5, 21, 6, 22, 7, 23));
}
// Packs the first four numbers into one pixel.
static uint32_t Joined(Lanes lanes) {
    lanes = (lanes | (0 - (lanes >> 8))) & 255; // numbers above 255 become 255
    uint64_t wide = Longs(lanes)[0];
    wide = (wide | wide >> 8) & 0x0000FFFF0000FFFF;
    return uint32_t(wide | wide >> 16);
}
static Lanes Rounded(Lanes in256) { return (in256 + 128) >> 8; }

static Lanes Whole(Fine fine) {
    return __builtin_shufflevector(Lanes(fine), Lanes(fine), 1, 3, 5, 7, 1, 3, 5, 7);
}

// Bilinear sampling of the page. `u` and `v` are pixel positions in 1/65536.
static Lanes Sample(const uint32_t* page, int u, int v) {
    uint64_t upper, lower;
    const uint32_t* at = page + (v >> 16) * Atlas::kSide + (u >> 16);
    std::memcpy(&upper, at, sizeof upper);
    std::memcpy(&lower, at + Atlas::kSide, sizeof lower);
    uint16_t right = uint16_t(u >> 8 & 255), down = uint16_t(v >> 8 & 255), left = 256 - right;
    Lanes pair = Rounded(Spread(upper) * uint16_t(256 - down) + Spread(lower) * down);
    pair *= Lanes{left, left, left, left, right, right, right, right};
    return Rounded(pair + __builtin_shufflevector(pair, pair, 4, 5, 6, 7, 0, 1, 2, 3));
}

static uint32_t Over(uint32_t below, Lanes light) {
    uint16_t alpha = light[3];
    return Joined(light + Rounded(Spread(below) * uint16_t(256 - alpha - (alpha >> 7)))) | 0xFF000000;
}

struct Target {
    uint32_t* pixels;
    int width;
    const uint32_t* page;
    Painter::Box clip;
};

// A pixel belongs to the triangle that contains its middle.
static int FirstPixel(float edge) { return int(std::ceil(edge - 0.5f)); }

// Returns where the line from `top` to `bottom` crosses this height. Neighbouring triangles get the same
// result for their common edge, so no pixel between them is drawn twice or left out.
static float Crossing(Vec2 top, Vec2 bottom, float height) {
    return top.x + (bottom.x - top.x) * ((height - top.y) / (bottom.y - top.y));
}

// Numbers that change evenly over a triangle. `start` holds them at one corner. `right` and `down` hold their
// changes from one pixel to the next.
struct Slope {
    Real start, right, down;
    Fine At(Vec2 way) const { return __builtin_convertvector(start + right * way.x + down * way.y, Fine); }
};

static Real TextureOf(const Painter::Corner& corner) {
    // Positions are in 1/65536 of a pixel. `half` is subtracted, because a pixel's colour lies in its middle.
    constexpr float side = Atlas::kSide * 65536.0f, half = 32768;
    return Real{corner.texture.x * side - half, corner.texture.y * side - half, 0, 0};
}

static Real ColorOf(const Painter::Corner& corner) {
    auto share = [&](int shift) { // turns 0..255 into 0..256, so that 255 means the whole
        uint32_t byte = corner.color >> shift & 255;
        return float((byte + (byte >> 7)) << 16);
    };
    return Real{share(16), share(8), share(0), share(24)};
}

static void DrawTriangle(const Target& to, const Painter::Corner& a, const Painter::Corner& b,
                         const Painter::Corner& c) {
    Vec2 top = a.pixel, middle = b.pixel, bottom = c.pixel;
    if (middle.y < top.y)
        std::swap(top, middle);
    if (bottom.y < middle.y)
        std::swap(middle, bottom);
    if (middle.y < top.y)
        std::swap(top, middle);
    int first = std::max(FirstPixel(top.y), to.clip.top),
        last = std::min(FirstPixel(bottom.y), to.clip.bottom);
    Vec2 ab = b.pixel - a.pixel, ac = c.pixel - a.pixel;
    float area = ab.x * ac.y - ac.x * ab.y;
    if (first >= last || std::abs(area) < 1e-4f)
        return;

    auto between = [&](Real atA, Real atB, Real atC) {
        Real toB = atB - atA, toC = atC - atA;
        return Slope{atA, (toB * ac.y - toC * ab.y) / area, (toC * ab.x - toB * ac.x) / area};
    };
    Slope textures = between(TextureOf(a), TextureOf(b), TextureOf(c));
    Slope colors = between(ColorOf(a), ColorOf(b), ColorOf(c));
    Fine textureStep = __builtin_convertvector(textures.right, Fine);
    Fine colorStep = __builtin_convertvector(colors.right, Fine);
    for (int y = first; y < last; ++y) {
        float height = float(y) + 0.5f;
        float left = Crossing(top, bottom, height);
        float right = height < middle.y ? Crossing(top, middle, height) : Crossing(middle, bottom, height);
        if (right < left)
            std::swap(left, right);
        int x = std::max(FirstPixel(left), to.clip.left), end = std::min(FirstPixel(right), to.clip.right);
        Vec2 way = Vec2{float(x) + 0.5f, height} - a.pixel;
        Fine texture = textures.At(way), color = colors.At(way);
        for (uint32_t* pixel = to.pixels + y * to.width + x; x < end; ++x, ++pixel) {
            Lanes light = Sample(to.page, texture[0], texture[1]);
            if (Longs(light)[0])
                *pixel = Over(*pixel, Rounded(light * Whole(color)));
            texture += textureStep;
            color += colorStep;
        }
    }
}

static void DrawBand(const Painter& painter, const std::vector<Atlas::Page>& pages, uint32_t* pixels,
                     int width, int top, int bottom) {
    auto& batches = painter.Batches();
    auto corners = painter.Corners();
    for (size_t i = 0; i < batches.size(); ++i) {
        Target to{pixels, width, pages[batches[i].page].pixels, batches[i].clip};
        to.clip.top = std::max(to.clip.top, top);
        to.clip.bottom = std::min(to.clip.bottom, bottom);
        size_t end = i + 1 < batches.size() ? batches[i + 1].first : corners.size();
        for (size_t k = batches[i].first; k < end; k += 4) {
            DrawTriangle(to, corners[k], corners[k + 1], corners[k + 2]);
            DrawTriangle(to, corners[k], corners[k + 2], corners[k + 3]);
        }
    }
}

void Rasterize(const Painter& painter, uint32_t* pixels, int width, int height) {
    auto& pages = Atlas::Pages();
    int bands = std::clamp(height / 200, 1, std::max(int(std::thread::hardware_concurrency()), 1));
    std::vector<std::jthread> others;
    for (int i = 1; i < bands; ++i)
        others.emplace_back([&, i] {
            DrawBand(painter, pages, pixels, width, height * i / bands, height * (i + 1) / bands);
        });
    DrawBand(painter, pages, pixels, width, 0, height / bands);
}

} // namespace engine
