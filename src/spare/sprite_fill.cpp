/*
 * Scales the sprite once, at the start, and leaves it alone if there is no main camera.
 */
#include "spare/sprite_fill.h"
#include "combat/play_field.h"

COMPONENT(SpriteFill);

void SpriteFill::OnStart() {
    Ref<Camera> camera = Camera::Main();
    if (!camera)
        return;
    const float height = std::max(2 * camera->orthographicSize, ConfigIngameData::borderH + 2 * expand.y);
    const float width = std::max(height * camera->Aspect(), ConfigIngameData::borderW + 2 * expand.x);
    const Vec2 size = spriteRenderer->Size();
    // The larger ratio covers both sides: a 5 x 5 sprite for an area of 10 x 20 gets max(2, 4) =
    // 4.
    spriteRenderer->transform.SetLocalScale(std::max(width / size.x, height / size.y));
}
