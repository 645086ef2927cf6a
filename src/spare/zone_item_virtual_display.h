#pragma once
// Nothing in the game uses this file yet, because ConquerorPanel shows the next zone at once, without an
// animation.
#include "foundation/prelude.h"

// An animation from one zone to the next, with two pictures: the middle picture moves out to the left, and
// the right picture takes its place.
class ZoneItemVirtualDisplay : public Component {
public:
    Ref<CanvasGroup> backgroundCenter, backgroundRight; // each has its texts as children
    Ref<Object> leftTarget, midTarget;
    float alphaCenter = 0.5f, alphaRight = 1; // the pictures' opacity at the end of the animation
    FIELDS(Component, backgroundCenter, backgroundRight, leftTarget, midTarget, alphaCenter, alphaRight)

    void Show();

private:
    void Slide(const Ref<CanvasGroup>& zone, const Object& target, float alpha);
};
