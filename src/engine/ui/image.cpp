// Paints an image in pieces: up to nine if its picture has borders, or one for each tile. The pieces form
// columns and rows, and a Slice is one column or row.
#include "engine/ui/graphic.h"
#include "engine/ui/sheet.h"

namespace engine {

COMPONENT(Image);

namespace {

struct Slice {
    float from, to;       // the two ends of the column or row, in canvas units
    float inside, beyond; // the column or row shows the picture from `inside` to `beyond`, both 0..1
};
using Slices = std::vector<Slice>;

void Cut(Slices& slices, float length, float picture, float firstBorder, float lastBorder, bool tiled) {
    slices.clear();
    if (tiled && picture > 0) {
        for (float at = 0; at < length; at += picture)
            slices.push_back(
                {at, std::min(at + picture, length), 0, std::min((length - at) / picture, 1.0f)});
    } else if (firstBorder + lastBorder > 0) {
        const float squeeze = std::min(1.0f, length / (firstBorder + lastBorder));
        const float first = firstBorder * squeeze, last = length - lastBorder * squeeze;
        slices = {{0, first, 0, firstBorder / picture},
                  {first, last, firstBorder / picture, 1 - lastBorder / picture},
                  {last, length, 1 - lastBorder / picture, 1}};
    } else {
        slices.push_back({0, length, 0, 1});
    }
}

void Crop(Slices& slices, float end) {
    for (Slice& slice : slices)
        if (slice.to > end) {
            float share = std::max(end - slice.from, 0.0f) / (slice.to - slice.from);
            slice.to = std::max(end, slice.from);
            slice.beyond = slice.inside + (slice.beyond - slice.inside) * share;
        }
}

// Divides the visible part of a Radial image into triangles that meet in its middle. Calls `triangle` with
// the corners of each.
template <class F> void EachOfFan(Vec2 size, float share, F triangle) {
    const float corner = std::atan2(size.x, size.y) / (2 * kPi);
    auto edge = [&](float at) {
        Vec2 way{std::sin(at * 2 * kPi), std::cos(at * 2 * kPi)}, half = size / 2;
        float far =
            std::min(half.x / std::max(std::abs(way.x), 1e-6f), half.y / std::max(std::abs(way.y), 1e-6f));
        return half + way * far;
    };
    float from = 0;
    for (float stop : {corner, 0.5f - corner, 0.5f + corner, 1 - corner, 1.0f}) {
        float to = std::min(stop, share);
        if (to > from)
            triangle(edge(from), size / 2, edge(to));
        from = to;
    }
}

// A slanted band of light across the image, brightest along its middle. The band adds the picture's own
// colours, so transparent parts stay transparent.
class Shine {
public:
    Shine(Vec2 size, float progress) : half_(size.y * 0.45f) {
        middle_ = -half_ + progress * (size.x + kSlant * size.y + 2 * half_);
    }

    // Finds the part of the band of light that lies in this column and row. Divides it into triangles, and
    // calls `triangle` with the corners of each.
    template <class F> void EachTriangle(const Slice& column, const Slice& row, F triangle) const {
        for (float side : {-1.0f, 1.0f}) {
            Outline part{
                {{column.from, row.from}, {column.to, row.from}, {column.to, row.to}, {column.from, row.to}},
                4};
            part = Keep(Keep(part, side, 0), -side, -half_);
            for (int i = 2; i < part.count; ++i)
                triangle(part.points[0], part.points[i - 1], part.points[i]);
        }
    }
    float Brightness(Vec2 at) const { return 0.8f * Clamp01(1 - std::abs(Offset(at)) / half_); }

private:
    struct Outline {
        Vec2 points[8];
        int count = 0;
    };
    static constexpr float kSlant = 0.5f;
    float Offset(Vec2 at) const { return at.x + kSlant * at.y - middle_; }

    // Returns the part of the outline where `side * Offset` is at least `least`. Offset tells how far a point
    // is to the right of the band's middle line, so Keep(whole, 1, 0) returns what is right of that line.
    Outline Keep(const Outline& whole, float side, float least) const {
        Outline kept;
        for (int i = 0; i < whole.count; ++i) {
            const Vec2 a = whole.points[i], b = whole.points[(i + 1) % whole.count];
            const float inA = side * Offset(a) - least, inB = side * Offset(b) - least;
            if (inA >= 0)
                kept.points[kept.count++] = a;
            if ((inA >= 0) != (inB >= 0))
                kept.points[kept.count++] = a + (b - a) * (inA / (inA - inB));
        }
        return kept;
    }

    float half_, middle_;
};

float InPicture(const Slice& slice, float at) {
    return slice.inside + (slice.beyond - slice.inside) * (at - slice.from) / (slice.to - slice.from);
}

void PaintShine(Painter& painter, const Image& image, const Sheet& sheet, Vec2 size, const Slices& columns,
                const Slices& rows) {
    const Shine band(size, image.shine);
    for (const Slice& row : rows)
        for (const Slice& column : columns) {
            auto corner = [&](Vec2 at) {
                return Vertex{sheet.At(at.x, at.y),
                              {InPicture(column, at.x), 1 - InPicture(row, at.y)},
                              Color{}.WithAlpha(image.color.a * band.Brightness(at))};
            };
            if (row.to > row.from && column.to > column.from)
                band.EachTriangle(column, row, [&](Vec2 a, Vec2 b, Vec2 c) {
                    painter.Quad(image.picture, {corner(a), corner(b), corner(c), corner(c)}, Blend::Add);
                });
        }
}

} // namespace

void Image::Paint(Painter& painter, const Rect& rect) {
    Rect::Box box = rect.LocalBox();
    Vec2 size = box.Size(), drawn = picture ? picture.Size() : Vec2{};
    if (color.a <= 0 || size.x <= 0 || size.y <= 0)
        return;
    if (preserveAspect && picture) {
        Vec2 fitting = drawn * std::min(size.x / drawn.x, size.y / drawn.y);
        box.min += (size - fitting) / 2;
        size = fitting;
    }
    const Sheet sheet(transform, box.min);
    const engine::Picture shown = grey && picture ? Greyed(picture) : picture;
    const Color tint = Tint();
    if (type == Radial) {
        auto corner = [&](Vec2 at) {
            return Vertex{sheet.At(at.x, at.y), {at.x / size.x, 1 - at.y / size.y}, tint};
        };
        return EachOfFan(size, Clamp01(fillAmount), [&](Vec2 a, Vec2 b, Vec2 c) {
            painter.Quad(shown, {corner(a), corner(b), corner(c), corner(c)}, blend);
        });
    }

    static auto &columns = *new Slices, &rows = *new Slices;
    Picture::Border border = picture ? picture.NineSlice() : Picture::Border{};
    Cut(columns, size.x, drawn.x, border.left, border.right, type == Tiled);
    Cut(rows, size.y, drawn.y, border.bottom, border.top, type == Tiled);
    const float end = type == Horizontal ? size.x * Clamp01(fillAmount) : size.x;
    Crop(columns, end);
    if (type == Vertical)
        Crop(rows, size.y * Clamp01(fillAmount));
    for (const Slice& row : rows)
        for (const Slice& column : columns)
            if (row.to > row.from && column.to > column.from)
                painter.Quad(shown,
                             {{sheet.At(column.from, row.from), {column.inside, 1 - row.inside}, tint},
                              {sheet.At(column.to, row.from), {column.beyond, 1 - row.inside}, tint},
                              {sheet.At(column.to, row.to), {column.beyond, 1 - row.beyond}, tint},
                              {sheet.At(column.from, row.to), {column.inside, 1 - row.beyond}, tint}},
                             blend);
    if (shine > 0 && shine < 1)
        PaintShine(painter, *this, sheet, size, columns, rows);
    if (const float width = tip && type == Horizontal && fillAmount < 1 ? std::min(tip.Size().x, end) : 0;
        width > 0)
        painter.Quad(tip, {{sheet.At(end - width, 0), {0, 1}, color},
                           {sheet.At(end, 0), {1, 1}, color},
                           {sheet.At(end, size.y), {1, 0}, color},
                           {sheet.At(end - width, size.y), {0, 0}, color}});
}

} // namespace engine
