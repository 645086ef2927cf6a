/*
 * Paints pictures that stand in the world, where kDrawingUnits drawing units make one world unit.
 * A Sprite is one picture, painted a second time as added light while it flashes. A
 * ScrollingPicture fills its area with tiles and cuts them off at the edges.
 */
#include "engine/draw/sprite.h"
#include "engine/draw/painter.h"

namespace engine {

COMPONENT(Sprite);
COMPONENT(ScrollingPicture);

// Canvas units are so small that a sprite in the interface would be invisible.
void Sprite::Check() const {
    for (const Object* around = &object; around; around = around->Parent())
        if (around->transform.GetPlacement())
            throw BadData("the interface doesn't show a Sprite: use an Image");
}

// Only a size of 0 in both directions stands for the picture's own: 200 drawing units then give 2
// world units.
Vec2 Sprite::Size() const { return size == Vec2{} ? picture.Size() / kDrawingUnits : size; }

void Sprite::Paint(Painter& painter) {
    Vec2 mirrored{flipX ? -1.0f : 1.0f, flipY ? -1.0f : 1.0f};
    painter.Picture(picture, transform.World(), Size() * mirrored, color, blend);
    if (flash > 0)
        painter.Picture(picture, transform.World(), Size() * mirrored, color.WithAlpha(color.a * flash),
                        Blend::Add);
}

void ScrollingPicture::Paint(Painter& painter) {
    const Place& place = transform.World();
    Vec2 tile = picture.Size() / kDrawingUnits * place.scale, half = size * place.scale / 2;
    Vec2 lower = place.position - half, upper = place.position + half;
    if (size == Vec2{})
        painter.Seen(lower, upper);

    // From here on, positions are measured in tiles from `zero`, so that every tile begins at a whole number.
    Vec2 zero = place.position - (offset + Vec2{0.5f, 0.5f}) * tile;
    // With tiles 2 wide, an area from -2.5 to 2.5 and no offset, `zero` is -1, and the area
    // reaches from -0.75 to 1.75. That takes columns -1, 0 and 1, of which the first and last are
    // cut.
    Vec2 from = (lower - zero) / tile, to = (upper - zero) / tile;
    for (float row = std::floor(from.y); row < to.y; ++row)
        for (float column = std::floor(from.x); column < to.x; ++column) {
            Vec2 a{std::max(from.x, column), std::max(from.y, row)};
            Vec2 b{std::min(to.x, column + 1), std::min(to.y, row + 1)};
            // The picture's vertical coordinate runs downwards, from 0 at the tile's upper edge to
            // 1 at its lower one, so y is turned round.
            auto corner = [&](float x, float y) {
                return Vertex{zero + Vec2{x, y} * tile, {x - column, row + 1 - y}, color};
            };
            painter.Quad(picture, {corner(a.x, a.y), corner(b.x, a.y), corner(b.x, b.y), corner(a.x, b.y)});
        }
}

} // namespace engine
