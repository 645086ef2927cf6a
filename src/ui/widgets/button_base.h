#pragma once
#include "foundation/prelude.h"

// A button that shrinks under the finger. To react to a click: button->onClick.Add(this, &Shop::Buy).
class ButtonBase : public PointerTarget {
public:
    float clickScale = 0.95f;
    bool invokeOnce = false; // accepts only one click each time that it is switched on
    bool interactable = true;
    FIELDS(PointerTarget, clickScale, invokeOnce, interactable)

    Event<> onClick;

    virtual void SetState(bool enable) { interactable = enable; }
    void ResetInvokeState() { invoked_ = false; }
    void Rest(float seconds) { restsUntil_ = Clock::real + seconds; } // ignores taps, but looks as usual

    bool Interactable() const override;
    void OnPointerDown(Vec2) override;
    void OnPointerUp(Vec2) override { Restore(); }
    void OnPointerClick() override;
    void OnCreate() override;
    void OnEnable() override { ResetInvokeState(); }
    void OnDisable() override { Restore(); }

protected:
    virtual void InvokeOnClick() { onClick(); }

private:
    void Restore();
    Vec2 originScale_{1, 1};
    Tween shrinking_;
    bool pointerDown_ = false, invoked_ = false;
    double restsUntil_ = 0;
};
