#pragma once
// A new player's first run. It tells a short story and waits for a tap; then the fight begins. Whether he
// wins or loses, an angel comes at the end, and he gets a key.
#include "runs/hud/combat_panel.h"
#include "ui/frames/ui_tween_frame.h"

// The combat panel of the introduction.
class TutorialIntro : public CombatPanel {
public:
    std::vector<std::string> textIntroOnLoad; // the story: one line after another, each in a box that grows
    std::vector<float> borderSize;            // the box's width for each line
    Need<Text> introOnLoadText;
    Need<Rect> introOnLoadRect;
    Need<Object> background; // the story's background; disappears behind the white flash
    Need<ButtonBase> tabToPlayButton;
    Need<CanvasGroup> tabToPlayText;
    Need<Image> whiteBackground;
    float timeShowState2 = 1; // half the length of the white flash, in seconds

    std::vector<std::string> textIntroPlayGame; // the first text is the hint on how to steer
    Need<Text> introOnPlayGameText;
    Need<Rect> introOnPlayGameTrans;
    Vec2 startPos, midPos; // the hint slides from `startPos` to `midPos`
    Curve moveCurve;

    Need<ButtonBase> skipTut; // hidden unless the template switches it on
    Need<class AngelBoss> angelBoss;
    FIELDS(CombatPanel, textIntroOnLoad, borderSize, introOnLoadText, introOnLoadRect, background,
           tabToPlayButton, tabToPlayText, whiteBackground, timeShowState2, textIntroPlayGame,
           introOnPlayGameText, introOnPlayGameTrans, startPos, midPos, moveCurve, skipTut, angelBoss)

    void Check() const override;
    void OnCreate() override;
    Routine IEPlayGame(Action<> onStartGame) override;
    void EndIntroduction() override { StartRoutine(Farewell()); }
    void FlashAndGoHome() { StartRoutine(GoHome()); }

private:
    Routine Tell(size_t line);
    Routine WaitForTap();
    Routine Flash();
    Routine Hint();
    void HideIntroPlayGame(); // fades the hint
    Routine Farewell();
    Routine GoHome();
    void SkipTutorial();
    bool ended_ = false;
};

// Shows the key for the first chest. With a tap, the player takes the key and goes home.
class TutorialIntroducePopup : public UITweenFrame {
public:
    Need<ButtonBase> tabToHideButton;
    Need<CanvasGroup> descriptionText;
    Need<Object> iconKey, tabToHideText;
    Ref<Particles> effect; // optional; plays when the key appears
    // The text grows first, then the picture of the key. Each of them takes this many seconds.
    float timeScale = 1;
    float timeShowTabToHide = 1.5f; // when the key has grown, taps are still ignored for this many seconds
    FIELDS(UITweenFrame, tabToHideButton, descriptionText, iconKey, tabToHideText, effect, timeScale,
           timeShowTabToHide)

    void OnCreate() override;
    void OnBack() override {}

private:
    void OnShow() override;
    Routine Present();
    void TakeKey();
    Hold standstill_;
};
