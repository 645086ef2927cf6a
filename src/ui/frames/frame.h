#pragma once
// A screen or a popup. Its layer (HUD) makes it from assets/templates/frames/<its class>.json at its first
// use, and keeps it.
//
//     class SmartOfferPopup : public BasePopup {
//     public:
//         Need<ButtonExplorer> buyButton;
//         FIELDS(BasePopup, buyButton)
//
//         void OnCreate() override { buyButton->onClick.Add(this, &SmartOfferPopup::Take); }
//         void OnShow() override { StartRoutine(CountDown()); }
//     };
//
//     PopupHUD::Instance()->Show<SmartOfferPopup>();
#include "foundation/prelude.h"

class ButtonBase;
class HUD;

class Frame : public Component {
public:
    FIELDS(Component)

    // `onCompleted` runs at the end of the animation. With `instant`, the animation jumps to its end.
    // Showed() is false as soon as the closing animation starts.
    void Show(Action<> onCompleted = {}, bool instant = false);
    void Hide(Action<> onCompleted = {}, bool instant = false);
    void Pause(Action<> onCompleted = {}, bool instant = false);
    void Resume(Action<> onCompleted = {}, bool instant = false);

    bool Showed() const { return showed_; }
    bool Paused() const { return paused_; }
    Ref<HUD> Hud() const { return hud_; }

    Action<> onOneShotHide; // runs only the next time that the frame is hidden

    // False for a moment after the game itself has opened the frame, so that the player doesn't tap on it by
    // mistake.
    bool Noticed() const { return Clock::real >= noticed_; }
    // In seconds: the opening animation, and about half a second to see the popup.
    static constexpr float kTimeToNotice = 0.8f;
    // False while the frame is closing, paused or not noticed yet. Taps on its buttons then do nothing.
    virtual bool AcceptsTap(const ButtonBase&) const { return !leaving_ && !paused_ && Noticed(); }

    virtual void OnBack() { Hide(); } // called when the back key is pressed
    // True if the back key works on this screen even while a lesson locks it.
    virtual bool AlwaysHandlesBack() const { return false; }
    // True for the screen to which the back key leads from the other main screens.
    virtual bool IsHome() const { return false; }
    // Shows the popup if it should open by itself at home now. Called on the popup's template.
    virtual void SpecialTrigger() {}
    // True when the animations have ended and the buttons work.
    virtual bool AtRest() const { return Noticed(); }

protected:
    // Screens can override these functions. They are called when the animation has started.
    virtual void OnShow() {}
    virtual void OnHide() {}
    virtual void OnPause() {}
    virtual void OnResume() {}

    // Base classes of screens override these. OnInitialize is called before the first Show, and the others
    // play the animations.
    virtual void OnInitialize() {}
    virtual void PlayShow(Action<> onCompleted, bool instant);
    virtual void PlayHide(Action<> onCompleted, bool instant);
    virtual void PlayPause(Action<> onCompleted, bool) { onCompleted(); }
    virtual void PlayResume(Action<> onCompleted, bool) { onCompleted(); }
    void ComeIntoView(); // switches the frame on; PlayShow must call it

private:
    friend class HUD;
    Ref<HUD> hud_;
    bool showed_ = false, leaving_ = false, paused_ = false;
    double noticed_ = 0; // when Noticed becomes true, in real time
};
