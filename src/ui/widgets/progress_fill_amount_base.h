#pragma once
#include "foundation/prelude.h"

// Fills a picture at a constant speed, also while the game is paused. It can show the percentage as a text.
class ProgressFillAmountBase : public Component {
public:
    Need<Image> processImage;
    Ref<Text> processText; // "23%"
    float speed = 1;       // full bars a second
    FIELDS(Component, processImage, processText, speed)

    virtual void HandleBarChanged(float pct); // ignored while the bar is switched off
    void FillBar(float startPct, float endPct);
    void ForceFillAmountBar(float pct);
    // ProcessUp raises the bar by a random value from 10% to 50%, and ProcessDown lowers it. ProcessUp starts
    // at 0% if the bar is full, and ProcessDown at 100% if the bar is empty.
    void ProcessUp();
    void ProcessDown();
    // `action` runs once, when the bar has reached its value.
    void AddOnComplete(Action<> action) { onComplete_ = std::move(action); }

protected:
    virtual void Completed();

private:
    void Fill(float pct);
    Action<> onComplete_;
    Tween moving_;
};
