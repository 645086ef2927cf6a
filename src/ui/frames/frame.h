#pragma once
// A screen or a popup. Its layer (HUD) makes it from assets/templates/frames/<its class>.json when it is
// first wanted, and keeps it.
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

    // `onCompleted` runs when the animation has ended; `instant` plays none. A frame counts as hidden as soon
    // as it begins to go.
    void Show(Action<> onCompleted = {}, bool instant = false);
    void Hide(Action<> onCompleted = {}, bool instant = false);
    void Pause(Action<> onCompleted = {}, bool instant = false);
    void Resume(Action<> onCompleted = {}, bool instant = false);

    bool Showed() const { return showed_; }
    bool Paused() const { return paused_; }
    Ref<HUD> Hud() const { return hud_; }

    Action<> onOneShotHide; // runs once, when it is next hidden

    // Until the player can have seen it: false for a while when it has opened by itself, since a finger may be on its
    // way to what lay there before.
    bool Noticed() const { return Clock::real >= noticed_; }
    static constexpr float kTimeToNotice = 0.8f; // seconds; a popup is half a second in full view by then
    // A frame that is leaving, paused or not noticed yet is deaf: its buttons still catch a tap, and do nothing.
    virtual bool Hears(const ButtonBase&) const { return !leaving_ && !paused_ && Noticed(); }

    virtual void OnBack() { Hide(); } // the back key
    // The tutorial locks the back key, but not for these.
    virtual bool AlwaysHearsBack() const { return false; }
    // The back key leads from the other main screens to this one, and from here out of the game.
    virtual bool IsHome() const { return false; }
    // Called on the template of a popup that opens itself at home: shows the popup if it is due.
    virtual void SpecialTrigger() {}
    virtual bool AtRest() const { return Noticed(); } // no animation plays, and it hears

protected:
    // Hooks for screens, called when the animation has begun. Overrides need not call the base.
    virtual void OnShow() {}
    virtual void OnHide() {}
    virtual void OnPause() {}
    virtual void OnResume() {}

    // Hooks for base classes of screens: a set-up before the first showing, and the animations.
    virtual void OnInitialize() {}
    virtual void PlayShow(Action<> onCompleted, bool instant);
    virtual void PlayHide(Action<> onCompleted, bool instant);
    virtual void PlayPause(Action<> onCompleted, bool) { onCompleted(); }
    virtual void PlayResume(Action<> onCompleted, bool) { onCompleted(); }
    void ComeIntoView(); // for PlayShow: switches it on

private:
    friend class HUD;
    Ref<HUD> hud_;
    bool showed_ = false, leaving_ = false, paused_ = false;
    double noticed_ = 0; // in real time
};
