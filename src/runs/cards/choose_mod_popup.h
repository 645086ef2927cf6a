#pragma once
#include "mods/mod_generator.h"
#include "mods/mod_item_displayer.h"
#include "ui/frames/ui_tween_frame.h"

class CombatPanel;

// The cards of the levels that the ship has gained: one is chosen for each, while the run stands still. It can't be
// closed, only answered.
class ChooseModPopup : public UITweenFrame {
public:
    std::vector<Ref<ModItemDisplayer>> displayers; // a card for each slot of the generator
    Need<Text> levelUpText, chooseModText, rerollCount;
    Need<ButtonExplorer> rerollButton;
    TweenAnimation headerAnimation;
    FIELDS(UITweenFrame, displayers, levelUpText, chooseModText, rerollCount, rerollButton, headerAnimation)

    // `onComplete` runs once: when all is chosen, or now if the run isn't being played.
    static void Open(Action<> onComplete = {});
    static void Close(); // the ship is gone; its cards wait for the next time

    void OnCreate() override;
    void OnBack() override {}
    bool AtRest() const override { return UITweenFrame::AtRest() && (waiting_ || !Showed()); }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    Routine Choices();
    Routine Deal();
    Routine Answer();
    Routine Take(size_t card);
    Routine Reroll();
    ModGenerator::Offer Draw() const;
    void SetWaiting(bool waiting);
    void ShowTutorial();
    void LightMiddleCard(bool lit);

    enum : int { Nothing = -1, AnotherOffer = -2 };
    int answer_ = Nothing; // or a card
    bool waiting_ = false; // for an answer
    ModGenerator::Offer mods_;
    Ref<ShipBase> ship_;
    Ref<CombatPanel> panel_;
    int cRerollCount_ = 0; // in this run
    Action<> onComplete_;
};
