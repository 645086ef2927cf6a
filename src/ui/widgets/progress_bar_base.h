#pragma once
#include "foundation/range_value.h"

// Two bars in one: one shows the new value at once, the other follows, so that one sees how much was lost.
// Values are shares of the full bar.
class ProgressBarBase : public Component {
public:
    Need<Image> imgCurrentValueLerp, imgCurrentValueReal;
    // Full bars a second: after a small change, and after one of the whole bar.
    RangeFloatValue updateSpeedSecondRange{0.5f, 2};
    float maxWidth = 0;    // of the full bar; 0: the width in the template
    bool fillMode = false; // the pictures keep their width and are filled by the share
    FIELDS(Component, imgCurrentValueLerp, imgCurrentValueReal, updateSpeedSecondRange, maxWidth, fillMode)

    virtual void HandleBarChanged(float pct);
    void ForceFillBar(float pct);                            // both at once
    void ChangeMaxWidth(float modifier, bool reset = false); // adds to the width; `reset` sets it
    // `action` runs once, when the bar has reached its value.
    void AddOnComplete(Action<> action) { onComplete = std::move(action); }

protected:
    virtual void Completed();

private:
    void Follow(float pct);
    void Fill(const Ref<Image>& image, float pct);
    float shown = 1;
    Action<> onComplete;
    Tween moving;
};
