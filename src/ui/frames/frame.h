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

    // `onCompleted` runs when the animation has ended; with `instant` there is none. A frame counts as hidden
    // as soon as its closing animation starts.
    void Show(Action<> onCompleted = {}, bool instant = false);
    void Hide(Action<> onCompleted = {}, bool instant = false);
    void Pause(Action<> onCompleted = {}, bool instant = false);
    void Resume(Action<> onCompleted = {}, bool instant = false);

    bool Showed() const { return showed_; }
    bool Paused() const { return paused_; }
    Ref<HUD> Hud() const { return hud_; }

    Action<> onOneShotHide; // runs once, when it is next hidden

    // Whether the player has had time to see it. False for a moment after it has opened by itself: his finger
    // may already be on its way to a button that was there before.
    bool Noticed() const { return Clock::real >= noticed_; }
    // Seconds; by then, a popup has been fully visible for half a second.
    static constexpr float kTimeToNotice = 0.8f;
    // While a frame is closing, paused or not noticed yet, its buttons still catch taps, but do nothing.
    virtual bool AcceptsTap(const ButtonBase&) const { return !leaving_ && !paused_ && Noticed(); }

    virtual void OnBack() { Hide(); } // called when the back key is pressed
    // Whether the back key works here even while a lesson has locked it.
    virtual bool AlwaysHandlesBack() const { return false; }
    // Whether the back key leads from the other main screens to this one, and from here out of the game.
    virtual bool IsHome() const { return false; }
    // For popups that open by themselves at home: shows the popup if it is due. Called on its template.
    virtual void SpecialTrigger() {}
    virtual bool AtRest() const { return Noticed(); } // whether no animation plays and its buttons work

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
