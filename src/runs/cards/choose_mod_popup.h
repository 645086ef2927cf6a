#pragma once
#include "mods/mod_generator.h"
#include "mods/mod_item_displayer.h"
#include "ui/frames/ui_tween_frame.h"

class CombatPanel;

// Pauses the run and lets the player choose one card for each level that the ship has gained. The popup can't
// be closed without a choice.
class ChooseModPopup : public UITweenFrame {
public:
    std::vector<Ref<ModItemDisplayer>> displayers; // one for each card slot of ModGenerator
    Need<Text> levelUpText, chooseModText, rerollCount;
    Need<ButtonExplorer> rerollButton;
    TweenAnimation headerAnimation;
    FIELDS(UITweenFrame, displayers, levelUpText, chooseModText, rerollCount, rerollButton, headerAnimation)

    // Calls `onComplete` when the player has chosen all cards. If no run is being played, calls it
    // immediately.
    static void Open(Action<> onComplete = {});
    // Called when the ship has died; after its revival, the player can still choose his cards.
    static void Close();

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
    int answer_ = Nothing; // the index of the chosen card, or a value of the enum above
    bool waiting_ = false; // true while the player can choose
    ModGenerator::Offer mods_;
    Ref<ShipBase> ship_;
    Ref<CombatPanel> panel_;
    int cRerollCount_ = 0; // rerolls in this run
    Action<> onComplete_;
};
