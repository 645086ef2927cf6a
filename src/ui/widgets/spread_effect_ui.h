#pragma once
#include "foundation/countdowner.h"
#include "foundation/prelude.h"

// Rings that grow and fade, one after another: something here can be claimed.
class SpreadEffectUI : public Component {
public:
    Need<Image> effect;       // one ring
    Ref<Object> parrent;      // where the rings appear; not set: on its own object
    float duration = 1.2f;    // seconds that a ring lives
    float deltaTime = 0.6f;   // seconds from one ring to the next
    float multiSpread = 1.6f; // a ring's scale at its end
    float maxAlpha = 1, minAlpha = 0;
    bool autoPlay = false; // without waiting for UpdateUI
    bool active = false;
    FIELDS(Component, effect, parrent, duration, deltaTime, multiSpread, maxAlpha, minAlpha, autoPlay, active)

    void UpdateUI(bool status);

    void OnCreate() override;
    void OnFrame() override;

private:
    void Spread();
    Countdowner cd_;
};
