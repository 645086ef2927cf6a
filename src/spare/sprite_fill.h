#pragma once
// Nothing in the game uses this file yet, because the templates of the backgrounds set their scale.
#include "foundation/prelude.h"

// Scales a background, in proportion, until it covers both the view and the field with a margin.
class SpriteFill : public Component {
public:
    Ref<Sprite> spriteRenderer;
    Vec2 expand; // the margin around the field, in world units
    FIELDS(Component, spriteRenderer, expand)

    void OnStart() override;
};
