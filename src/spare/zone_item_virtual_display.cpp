/*
 * Slides two pictures to their targets together, in unscaled time, then switches them off and puts
 * them back for the next Show.
 */
#include "spare/zone_item_virtual_display.h"

COMPONENT(ZoneItemVirtualDisplay);

void ZoneItemVirtualDisplay::Show() {
    // A second start would take the halfway position as the picture's origin and return it there
    // afterwards.
    if (backgroundCenter->object.ActiveSelf()) // the last animation is still running
        return;
    Slide(backgroundCenter, *leftTarget, alphaCenter);
    Slide(backgroundRight, *midTarget, alphaRight);
}

void ZoneItemVirtualDisplay::Slide(const Ref<CanvasGroup>& zone, const Object& target, float alpha) {
    constexpr float seconds = 1;
    const Vec2 from = zone->transform.Position(), to = target.transform.Position();
    const float alphaBefore = zone->alpha;
    // Moves and fades by the same share: halfway from alpha 1 to 0.5, the alpha is 0.75.
    auto place = [=](float share) {
        zone->transform.SetPosition(from + (to - from) * share);
        zone->alpha = std::lerp(alphaBefore, alpha, share);
    };
    zone->object.SetActive(true);
    Tween::Value(*this, 0.0f, 1.0f, seconds, place).Ease(Ease::Linear).Unscaled().OnComplete(this, [=] {
        zone->object.SetActive(false);
        place(0);
    });
}
