#pragma once
#include "foundation/range_value.h"

// Two bars in one: the first shows the new value at once, and the second follows slowly, so that the player
// sees how much was lost. Values are shares of the full bar.
class ProgressBarBase : public Component {
public:
    Need<Image> imgCurrentValueLerp, imgCurrentValueReal;
    // The speed of the slow bar, in full bars a second. It grows with the change: `startValue` is for a tiny
    // change, and `endValue` for a change from empty to full.
    RangeFloatValue updateSpeedSecondRange{0.5f, 2};
    float maxWidth = 0;    // the width of the full bar; 0 means the width in the template
    bool fillMode = false; // the pictures keep their width, and only their filled part changes
    FIELDS(Component, imgCurrentValueLerp, imgCurrentValueReal, updateSpeedSecondRange, maxWidth, fillMode)

    virtual void HandleBarChanged(float pct);
    void ForceFillBar(float pct); // sets both bars at once
    // Adds `modifier` to the width. With `reset`, the width becomes `modifier`.
    void ChangeMaxWidth(float modifier, bool reset = false);
    // `action` runs once, when the bar has reached its value.
    void AddOnComplete(Action<> action) { onComplete_ = std::move(action); }

protected:
    virtual void Completed();

private:
    void Follow(float pct);
    void Fill(const Ref<Image>& image, float pct);
    float shown_ = 1;
    Action<> onComplete_;
    Tween moving_;
};
