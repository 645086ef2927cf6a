#pragma once
// The display of a run: wave, coins, experience, the banner between two waves and the pause button. The
// displays of the other modes are derived from it.
#include "foundation/event_key.h"
#include "ui/frames/frame.h"
#include "ui/tween_animation.h"

class BossHealthBar;
class ButtonBase;
class PlayerLevelBar;
class ShowModInfoDisplay;

class CombatPanel : public Frame {
public:
    Need<Object> top;
    Need<ButtonBase> btnPause;
    Need<Text> txtChip, txtCurrentWave, nextWaveText;
    Need<Rect> nextWaveTrans; // the banner that announces a wave
    Need<Puppet> animGotoPlay;
    Need<Particles> clearEffect;
    Need<PlayerLevelBar> playerLevelBar;
    Need<BossHealthBar> bossHealthBar;
    Need<ShowModInfoDisplay> showModInfo; // shows new cards
    TweenAnimation showUI, hideUI;
    FIELDS(Frame, top, btnPause, txtChip, txtCurrentWave, nextWaveText, nextWaveTrans, animGotoPlay,
           clearEffect, playerLevelBar, bossHealthBar, showModInfo, showUI, hideUI)

    virtual Routine IEPlayGame(Action<> onComplete); // the count-down that opens a run
    virtual void EndIntroduction() {}                // TutorialIntro overrides this: an angel brings a key
    void ShowUI();
    void HideAllUI();

    void ShowNextWave(); // shows a banner such as "WAVE 2"
    void ShowClearWaveText();
    struct Banner {
        std::string text;
        float seconds = 0.5f; // how long the banner stays in full size
        Vec2 size{550, 180};
        float fontSize = 104;
        bool unscaled = false; // the banner also moves while the game is paused
        Action<> onComplete{};
    };
    void ShowContentWave(const Banner& banner);

    // Whether more than this many seconds are left. Always true in a run without a time limit.
    virtual bool HasMoreSecondsThan(int) const { return true; }

    // True while the player can still choose a card for a level that the ship has gained.
    bool CanChooseMod() const;
    // Adds `value` to the number of cards that the player can still choose. If the new number is above 0, it
    // fades in, and then `onComplete` runs.
    void SetNumberLevelUp(int value, Action<> onComplete = {});
    std::string GetLevelText() const; // "LEVEL 3!": the level whose card is chosen next

    void OnCreate() override;
    void OnBack() override;
    bool AlwaysHandlesBack() const override { return true; }

protected:
    virtual void OnStartGame();
    virtual void OnWaveStart(const EventKey::GameStartWaveParam& wave);
    int currentWave = 0; // counted from 1; 0 before the first wave

private:
    Routine PauseBehindOthers();
    void MakeRoomForResult();
    void SpawnBars(bool isSpawn, const Ref<EnemyBase>& boss);
    void OnBossRage(const EventKey::OnBossRage& rage);
};
