#pragma once
// The screen's edge shows the ship's state to a player who is watching the enemies: red when it is hurt,
// green when it is healed, cyan while a shield or zone protects it.
#include "foundation/event_dispatcher.h"

// The screen's edge flashes red at every hit. It also glows while few hit points are left, but only the first
// time in a run.
class PlayerTakeHitEffect : public Component {
public:
    Need<Image> imgDamageSign, imgDamageSignConfig; // the flash at each hit, and the glow at low health
    float fadeDuration = 0.12f, fadeDurationOnWeak = 0.7f;
    float hpWeakAlphaUnit = 0.6f; // the glow's brightness
    FIELDS(Component, imgDamageSign, imgDamageSignConfig, fadeDuration, fadeDurationOnWeak, hpWeakAlphaUnit)

    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    void ShowFade();
    void HpChanged(int hp, float share);
    Tween flash_, glow_;
    bool hasWeak_ = false;
};

// When a repair kit heals the ship or a card raises its maximum hit points, the screen's edge turns green,
// and green plus signs rise from the ship. Other healing shows only the plus signs, or nothing.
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
    double nextFlash_ = 0; // until this real time, heals cause no new flash
};

class PlayerInvunerableEffect : public Component {
public:
    Need<Image> imgHealthSignConfig;
    float startValue = 0.12f, endValue = 0.4f; // lowest and highest brightness
    float timeDuration = 1;                    // seconds in which the glow brightens and fades once
    FIELDS(Component, imgHealthSignConfig, startValue, endValue, timeDuration)

    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    void ShowFade(); // the screen's edge pulses until StopShowFadeConfig
    void StopShowFadeConfig();
    Tween pulse_;
};

// Light around the ship when it gains a level, and when it is revived.
class ShipTriumphEffect : public Component {
public:
    Need<Particles> levelup, revive;
    FIELDS(Component, levelup, revive)
    void OnCreate() override;

private:
    void Watch(const EventKey::OnShipInitilized& come);
    bool fallen_ = false;
};
