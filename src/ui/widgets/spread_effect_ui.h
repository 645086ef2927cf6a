#pragma once
#include "foundation/countdowner.h"
#include "foundation/prelude.h"

// Rings that grow and fade, one after another. They show that the player can claim something here.
class SpreadEffectUI : public Component {
public:
    Need<Image> effect;       // the template of a ring
    Ref<Object> parrent;      // the object on which the rings appear; if it isn't set: its own object
    float duration = 1.2f;    // how long a ring is visible, in seconds
    float deltaTime = 0.6f;   // seconds from one ring to the next
    float multiSpread = 1.6f; // the scale of a ring when it disappears
    float maxAlpha = 1, minAlpha = 0;
    bool autoPlay = false; // starts without waiting for UpdateUI
    bool active = false;
    FIELDS(Component, effect, parrent, duration, deltaTime, multiSpread, maxAlpha, minAlpha, autoPlay, active)

    void UpdateUI(bool status);

    void OnCreate() override;
    void OnFrame() override;

private:
    void Spread();
    Countdowner cd_;
};
