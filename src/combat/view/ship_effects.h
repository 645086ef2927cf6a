#pragma once
// The screen's edge shows the ship's state to a player who is watching the enemies: red when it is hurt,
// green when it is healed, and a cyan pulse while nothing can hurt it.
#include "foundation/event_dispatcher.h"

// Turns red at every hit, and glows when few hit points are left for the first time.
class PlayerTakeHitEffect : public Component {
public:
    Need<Image> imgDamageSign, imgDamageSignConfig; // the flash, the glow
    float fadeDuration = 0.12f, fadeDurationOnWeak = 0.7f;
    float hpWeakAlphaUnit = 0.6f; // how bright it gets
    FIELDS(Component, imgDamageSign, imgDamageSignConfig, fadeDuration, fadeDurationOnWeak, hpWeakAlphaUnit)

    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    void ShowFade();
    void HpChanged(int hp, float share);
    Tween flash_, glow_;
    bool hasWeak_ = false;
};

// Turns green when the ship is healed, and signs rise from it. A hit or pickup that heals shows only signs.
class PlayerHealthEffect : public Component {
public:
    Need<Image> imgHealthSign;
    float fadeDuration = 0.6f;
    Need<Particles> effect, bloodSuckingEffects;
    FIELDS(Component, imgHealthSign, fadeDuration, effect, bloodSuckingEffects)

    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    void ShowFade();
    void BloodSuking();
    Ref<ShipBase> ship_;
    double nextFlash_ = 0; // in real time
};

class PlayerInvunerableEffect : public Component {
public:
    Need<Image> imgHealthSignConfig;
    float startValue = 0.12f, endValue = 0.4f; // how bright: between pulses, at their height
    float timeDuration = 1;                    // seconds of one pulse
    FIELDS(Component, imgHealthSignConfig, startValue, endValue, timeDuration)

    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    void ShowFade(); // until it is stopped
    void StopShowFadeConfig();
    Tween pulse_;
};

// Light around the ship when it has gained a level, and when it comes back.
class ShipTriumphEffect : public Component {
public:
    Need<Particles> levelup, revive;
    FIELDS(Component, levelup, revive)
    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    bool fallen_ = false;
};
