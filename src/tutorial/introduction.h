#pragma once
// A new player's first run: some words, a tap, and a fight that ends with the angel and a key, won or lost.
#include "runs/hud/combat_panel.h"
#include "ui/frames/ui_tween_frame.h"

// The display of that run.
class TutorialIntro : public CombatPanel {
public:
    std::vector<std::string> textIntroOnLoad; // shown one after another
    std::vector<float> borderSize;            // the width that each needs
    Ref<Text> textIntroPlayGame;              // how to steer: until the player does
    Ref<ButtonBase> tabToPlayButton;
    Ref<Image> whiteBackground;
    float timeShowState2 = 1; // of the white flash
    Template<class AngelBoss> angelBoss;
    FIELDS(CombatPanel, textIntroOnLoad, borderSize, textIntroPlayGame, tabToPlayButton, whiteBackground,
           timeShowState2, angelBoss)

    void OnCreate() override;
    Routine IEPlayGame(Action<> onComplete) override;
    void EndIntroduction() override { StartRoutine(Farewell()); }

private:
    Routine Flash();
    Routine Hint();
    Routine Farewell();
    bool tapped_ = false, ended_ = false;
};

// The key that opens the first crate. A tap takes it home.
class TutorialIntroducePopup : public UITweenFrame {
public:
    Ref<ButtonBase> tabToHideButton;
    Ref<Object> tabToHideText;
    float timeShowTabToHide = 3.5f; // before, the tap does nothing
    FIELDS(UITweenFrame, tabToHideButton, tabToHideText, timeShowTabToHide)

    void OnCreate() override;
    void OnBack() override {}

private:
    void OnShow() override;
    void GoHome();
};
