#pragma once
// No screen uses this yet: ConquerorPanel itself changes from one zone to the next.
#include "foundation/prelude.h"

// A slide from one zone to the next, played by two stand-ins: the middle one leaves to the left while the right one
// takes its place.
class ZoneItemVirtualDisplay : public Component {
public:
    Ref<CanvasGroup> backgroundCenter, backgroundRight; // each with its texts below it
    Ref<Object> leftTarget, midTarget;
    float alphaCenter = 0.5f, alphaRight = 1; // at the end of the slide
    FIELDS(Component, backgroundCenter, backgroundRight, leftTarget, midTarget, alphaCenter, alphaRight)

    void Show();

private:
    void Slide(const Ref<CanvasGroup>& zone, const Object& target, float alpha);
};
