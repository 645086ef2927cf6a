/*
 * Turns places in the world into one frame's list of textured, coloured quads in pixels. PaintAll
 * empties the list, works out the scale from the main camera, and hands the painter to the
 * renderers. Their calls of Picture and Quad end in Add, which drops quads outside the clip box
 * and groups the others into batches. Through changes the clip box and alpha for what is painted
 * after it.
 */
#include "engine/draw/painter.h"
#include "engine/draw/atlas.h"
#include "engine/draw/camera.h"

namespace engine {

// Premultiplies the colour by alpha. With Blend::Add, the result has alpha 0, so that it doesn't darken the
// pixels behind it.
static uint32_t Packed(Color color, float alpha, Blend blend) {
    alpha *= color.a;
    auto byte = [](float share) { return uint32_t(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    uint32_t cover = blend == Blend::Add ? 0 : byte(alpha);
    // Red 1 at alpha 0.5 gives 0x80000080, and with Blend::Add 0x00000080.
    return cover << 24 | byte(color.b * alpha) << 16 | byte(color.g * alpha) << 8 | byte(color.r * alpha);
}

// The returned pointer holds only until the next Add, because a resize may move the corners.
// Callers must fill in `color` and `texture` of all four: they still hold values of earlier quads.
Painter::Corner* Painter::Add(int page, const Vec2 (&p)[4]) {
    auto least = [](float a, float b, float c, float d) { return std::min(std::min(a, b), std::min(c, d)); };
    auto most = [](float a, float b, float c, float d) { return std::max(std::max(a, b), std::max(c, d)); };
    // Compares bounding boxes, so a rotated quad near a corner of the clip box may pass without a
    // visible pixel.
    bool seen = least(p[0].x, p[1].x, p[2].x, p[3].x) < float(clip_.right) &&
                most(p[0].x, p[1].x, p[2].x, p[3].x) > float(clip_.left) &&
                least(p[0].y, p[1].y, p[2].y, p[3].y) < float(clip_.bottom) &&
                most(p[0].y, p[1].y, p[2].y, p[3].y) > float(clip_.top);
    if (!seen)
        return nullptr;
    // Only the last batch is continued, even if an earlier one has the same page: joining that one
    // would change the order from back to front.
    if (batches_.empty() || batches_.back().page != page || batches_.back().clip != clip_)
        batches_.push_back({page, clip_, count_});
    // The sizes 1024, 3072, 7168 and so on are multiples of 4, as is `count_`, so this test can't
    // be skipped over.
    if (count_ == corners_.size())
        corners_.resize(count_ * 2 + 1024);
    Corner* corners = &corners_[count_];
    count_ += 4;
    for (int i = 0; i < 4; ++i)
        corners[i].pixel = p[i];
    return corners;
}

void Painter::Picture(engine::Picture picture, const Place& where, Vec2 size, Color color, Blend blend) {
    if (!picture)
        return;
    const Drawing& drawing = Atlas::Of(picture);
    size = size * where.scale;
    // The larger stretch decides the resolution, so neither side is rasterised too small. The
    // sizes may be negative, for mirroring.
    float scale = std::max(std::abs(size.x / drawing.size.x), std::abs(size.y / drawing.size.y));
    const Patch* found = Atlas::Find(picture, scale * natural_);
    if (!found)
        return;
    const Patch& patch = *found;

    // Pixels count downwards and the world upwards, hence the negated y parts.
    Vec2 right = Vec2{where.cos, -where.sin} * (size.x * unit_);
    Vec2 up = Vec2{-where.sin, -where.cos} * (size.y * unit_);
    Vec2 corner = ToPixel(where.position) - right * drawing.pivot.x - up * drawing.pivot.y;
    Corner* corners = Add(patch.page, {corner, corner + right, corner + right + up, corner + up});
    if (!corners)
        return;
    uint32_t packed = Packed(color, alpha_, blend);
    // The quad begins at the lower left, but `patch.from` is the upper left, so the y values are
    // crossed.
    corners[0].texture = {patch.from.x, patch.to.y};
    corners[1].texture = patch.to;
    corners[2].texture = {patch.to.x, patch.from.y};
    corners[3].texture = patch.from;
    for (int i = 0; i < 4; ++i)
        corners[i].color = packed;
}

// Returns the length of a drawing unit, in world units. Returns 0 if only a part of the picture is painted:
// the picture is then rasterised at its natural size.
static float ScaleOf(Vec2 size, const Vertex (&corners)[4]) {
    // Corners 0 and 2 lie opposite each other. Mirrored pictures also differ by 1 here.
    Vec2 inside = corners[2].inside - corners[0].inside;
    if (std::abs(inside.x) != 1 || std::abs(inside.y) != 1)
        return 0;
    return std::min(Distance(corners[0].place, corners[1].place) / size.x,
                    Distance(corners[0].place, corners[3].place) / size.y);
}

void Painter::Quad(engine::Picture picture, const Vertex (&corners)[4], Blend blend) {
    Vec2 pixels[4];
    for (int i = 0; i < 4; ++i)
        pixels[i] = ToPixel(corners[i].place);
    const Patch* patch = nullptr;
    if (picture) {
        float scale = ScaleOf(Atlas::Of(picture).size, corners);
        patch = Atlas::Find(picture, scale ? scale * natural_ : 1);
        if (!patch)
            return;
    }
    // A plain quad stays on the current page, so that it doesn't start a batch of its own.
    int page = patch ? patch->page : batches_.empty() ? 0 : batches_.back().page;
    Corner* to = Add(page, pixels);
    if (!to)
        return;
    for (int i = 0; i < 4; ++i) {
        to[i].color = Packed(corners[i].color, alpha_, blend);
        to[i].texture = patch ? patch->from + (patch->to - patch->from) * corners[i].inside
                              : Vec2{Atlas::kWhite, Atlas::kWhite};
    }
}

void Painter::Through(const Window& window) {
    alpha_ = window.alpha;
    // Clamping comes before rounding, because the default window of 1e9 world units would overflow
    // an int.
    auto pixel = [](float at, int most) { return int(std::lround(std::clamp(at, 0.0f, float(most)))); };
    Vec2 upperLeft = ToPixel({window.min.x, window.max.y}),
         lowerRight = ToPixel({window.max.x, window.min.y});
    int width = Screen::Width(), height = Screen::Height();
    clip_ = {pixel(upperLeft.x, width), pixel(upperLeft.y, height), pixel(lowerRight.x, width),
             pixel(lowerRight.y, height)};
}

// Reverses ToPixel for the screen's corners. With 1000 x 2000 pixels, `zero_` at 500 1000 and 100
// pixels a unit, they are -5 -10 and 5 10.
void Painter::Seen(Vec2& lowerLeft, Vec2& upperRight) const {
    lowerLeft = Vec2{-zero_.x, zero_.y - float(Screen::Height())} / unit_;
    upperRight = Vec2{float(Screen::Width()) - zero_.x, zero_.y} / unit_;
}

const Painter& Painter::PaintAll() {
    static auto& painter = *new Painter;
    Atlas::BeginFrame();
    // `corners_` keeps its size, so later frames reuse its memory.
    painter.count_ = 0;
    painter.batches_.clear();
    Vec2 size{float(Screen::Width()), float(Screen::Height())};
    Ref<Camera> camera = Camera::Main();
    painter.zero_ = camera ? camera->WorldToScreen({}) : size / 2;
    // orthographicSize is half the visible height. Without a camera, 20.5 world units fill the
    // screen's width.
    painter.unit_ = camera ? size.y / (2 * camera->orthographicSize) : size.x / 20.5f;
    painter.natural_ = painter.unit_ * 1080 / size.x;
    // Must follow `zero_` and `unit_`, which ToPixel uses. It also undoes the last window of the
    // previous frame.
    painter.Through({});
    Renderers::Paint(painter);
    return painter;
}

} // namespace engine
