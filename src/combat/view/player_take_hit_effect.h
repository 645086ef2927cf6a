#pragma once
#include "foundation/event_dispatcher.h"

// The edge of the screen turns red at every hit on the ship, and glows when few hit points are left for the
// first time.
class PlayerTakeHitEffect : public Component {
public:
    Ref<Image> imgDamageSign, imgDamageSignConfig; // the flash, the glow
    float fadeDuration = 0.12f, fadeDurationOnWeak = 0.7f;
    float hpWeak = 0.2f, hpWeakAlphaUnit = 0.6f; // below this share of them; how bright it gets
    FIELDS(Component, imgDamageSign, imgDamageSignConfig, fadeDuration, fadeDurationOnWeak, hpWeak,
           hpWeakAlphaUnit)

    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    void ShowFade();
    void HpChanged(int hp, float share);

    Tween flash_, glow_;
    bool hasWeak_ = false;
};
