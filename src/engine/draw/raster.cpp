#include "raster.h"
#include "atlas.h"
#include <bit>

namespace engine {

// The four bytes of a pixel as four wider numbers, so that one instruction computes them all.
using Bytes = uint8_t __attribute__((vector_size(4)));
using Lanes = uint16_t __attribute__((vector_size(8)));
using Fine = int32_t __attribute__((vector_size(16))); // in 1/65536
using Real = float __attribute__((vector_size(16)));
static Lanes Spread(uint32_t pixel) { return __builtin_convertvector(std::bit_cast<Bytes>(pixel), Lanes); }
static uint32_t Joined(Lanes lanes) { return std::bit_cast<uint32_t>(__builtin_convertvector(lanes, Bytes)); }
static Lanes Shared(Lanes of256) { return (of256 + 128) >> 8; }
static Lanes Mix(Lanes a, Lanes b, uint16_t share) { return Shared(a * uint16_t(256 - share) + b * share); }

// Between four neighbours of the page. `u` and `v` are its pixels in 1/65536.
static Lanes Sample(const uint32_t* page, int u, int v) {
    const uint32_t* at = page + (v >> 16) * Atlas::kSide + (u >> 16);
    uint16_t right = uint16_t(u >> 8 & 255), down = uint16_t(v >> 8 & 255);
    return Mix(Mix(Spread(at[0]), Spread(at[1]), right),
               Mix(Spread(at[Atlas::kSide]), Spread(at[Atlas::kSide + 1]), right), down);
}

static uint32_t Over(uint32_t below, Lanes light) {
    uint16_t alpha = light[3];
    Lanes sum = light + Shared(Spread(below) * uint16_t(256 - alpha - (alpha >> 7)));
    return Joined(sum > 255 ? Lanes{255, 255, 255, 255} : sum) | 0xFF000000;
}

struct Target {
    uint32_t* pixels;
    int width;
    const uint32_t* page;
    Painter::Box clip;
};

// A pixel belongs to the triangle that holds its middle.
static int FirstPixel(float edge) { return int(std::ceil(edge - 0.5f)); }

// Where the line from `top` down to `bottom` crosses a height. Neighbours get the same answer for the edge
// that they share, so no pixel between them is drawn twice or left out.
static float Crossing(Vec2 top, Vec2 bottom, float height) {
    return top.x + (bottom.x - top.x) * ((height - top.y) / (bottom.y - top.y));
}

// What changes evenly over a triangle: its value at one corner, a pixel further right and a pixel further
// down.
struct Slope {
    Real start, right, down;
    Fine At(Vec2 way) const { return __builtin_convertvector(start + right * way.x + down * way.y, Fine); }
};

static Real TextureOf(const Painter::Corner& corner) {
    constexpr float side = Atlas::kSide * 65536.0f, half = 32768; // a pixel's colour lies in its middle
    return Real{corner.texture.x * side - half, corner.texture.y * side - half, 0, 0};
}

static Real ColorOf(const Painter::Corner& corner) {
    auto share = [&](int shift) { // 255 is all of it
        uint32_t byte = corner.color >> shift & 255;
        return float((byte + (byte >> 7)) << 16);
    };
    return Real{share(16), share(8), share(0), share(24)};
}

static void DrawTriangle(const Target& to, const Painter::Corner& a, const Painter::Corner& b,
                         const Painter::Corner& c) {
    Vec2 ab = b.pixel - a.pixel, ac = c.pixel - a.pixel;
    float area = ab.x * ac.y - ac.x * ab.y;
    if (std::abs(area) < 1e-4f)
        return;
    auto between = [&](Real atA, Real atB, Real atC) {
        Real toB = atB - atA, toC = atC - atA;
        return Slope{atA, (toB * ac.y - toC * ab.y) / area, (toC * ab.x - toB * ac.x) / area};
    };
    Slope textures = between(TextureOf(a), TextureOf(b), TextureOf(c));
    Slope colors = between(ColorOf(a), ColorOf(b), ColorOf(c));
    Fine textureStep = __builtin_convertvector(textures.right, Fine);
    Fine colorStep = __builtin_convertvector(colors.right, Fine);

    Vec2 top = a.pixel, middle = b.pixel, bottom = c.pixel;
    if (middle.y < top.y)
        std::swap(top, middle);
    if (bottom.y < middle.y)
        std::swap(middle, bottom);
    if (middle.y < top.y)
        std::swap(top, middle);
    int last = std::min(FirstPixel(bottom.y), to.clip.bottom);
    for (int y = std::max(FirstPixel(top.y), to.clip.top); y < last; ++y) {
        float height = float(y) + 0.5f;
        float left = Crossing(top, bottom, height);
        float right = height < middle.y ? Crossing(top, middle, height) : Crossing(middle, bottom, height);
        if (right < left)
            std::swap(left, right);
        int x = std::max(FirstPixel(left), to.clip.left), end = std::min(FirstPixel(right), to.clip.right);
        Vec2 way = Vec2{float(x) + 0.5f, height} - a.pixel;
        Fine texture = textures.At(way), color = colors.At(way);
        for (uint32_t* pixel = to.pixels + y * to.width + x; x < end; ++x, ++pixel) {
            Lanes tint = __builtin_convertvector(color >> 16, Lanes);
            *pixel = Over(*pixel, Shared(Sample(to.page, texture[0], texture[1]) * tint));
            texture += textureStep;
            color += colorStep;
        }
    }
}

void Rasterize(const Painter& painter, uint32_t* pixels, int width) {
    auto& batches = painter.Batches();
    auto& corners = painter.Corners();
    for (size_t i = 0; i < batches.size(); ++i) {
        Target to{pixels, width, Atlas::Pages()[batches[i].page].pixels, batches[i].clip};
        size_t end = i + 1 < batches.size() ? batches[i + 1].first : corners.size();
        for (size_t k = batches[i].first; k < end; k += 4) {
            DrawTriangle(to, corners[k], corners[k + 1], corners[k + 2]);
            DrawTriangle(to, corners[k], corners[k + 2], corners[k + 3]);
        }
    }
}

} // namespace engine
