/*
 * Spawns at most `most` pictures and gives each two moves in a row, a short burst in a random
 * direction and then the flight to `to`.
 */
#include "ui/widgets/flying_items.h"

void FlyingItems::Fly(Picture picture, int count, Object& parent, Vec2 from, Vec2 to,
                      const Action<>& onArrive) {
    static const Template<Image> original = LoadTemplate<Image>("ui/flying-item");
    for (int i = 0; i < std::min(count, most); ++i) {
        Ref<Image> item = Spawn(original, &parent, from);
        item->picture = picture;
        float angle = Random::Range(0.0f, 360.0f), away = Random::Range(0.8f, 2.2f);
        Tween::Position(item->transform, from + DirectionOf(angle) * away, 0.3f).Ease(Ease::OutCubic);
        // The delay outlasts the burst of 0.3 s, so the two moves never overlap. Each picture
        // leaves 0.05 s after the one before: the third waits 0.45 s.
        Tween::Position(item->transform, to, 0.4f)
            .Delay(0.35f + 0.05f * float(i))
            .Ease(Ease::InCubic)
            .OnComplete(item.Find(), [item, onArrive] {
                Recycle(item);
                onArrive();
            });
    }
}
