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
    Need<Rect> nextWaveTrans; // the banner
    Need<Puppet> animGotoPlay;
    Need<Particles> clearEffect;
    Need<PlayerLevelBar> playerLevelBar;
    Need<BossHealthBar> bossHealthBar;
    Need<ShowModInfoDisplay> showModInfo; // shows new cards
    TweenAnimation showUI, hideUI;
    FIELDS(Frame, top, btnPause, txtChip, txtCurrentWave, nextWaveText, nextWaveTrans, animGotoPlay,
           clearEffect, playerLevelBar, bossHealthBar, showModInfo, showUI, hideUI)

    virtual Routine IEPlayGame(Action<> onComplete); // the count-down that opens a run
    virtual void HideIntroPlayGame() {}              // fades the introduction's hint on how to steer
    virtual void EndIntroduction() {}                // the angel ends the introduction
    void ShowUI();
    void HideAllUI();

    void ShowNextWave(); // "WAVE 2"
    void ShowClearWaveText();
    struct Banner {
        std::string text;
        float seconds = 0.5f; // in full size, between growing and shrinking
        Vec2 size{550, 180};
        float fontSize = 104;
        bool unscaled = false; // it also moves while the game is paused
        Action<> onComplete{};
    };
    void ShowContentWave(const Banner& banner);

    // The number of levels for which the player can still choose a card. SetNumberLevelUp adds `value` to it;
    // when it has risen, `onComplete` runs after the new number has faded in.
    bool CanChooseMod() const;
    void SetNumberLevelUp(int value, Action<> onComplete = {});
    std::string GetLevelText() const; // "LEVEL 3!": the level whose card is chosen next

    void OnCreate() override;
    void OnBack() override;
    bool AlwaysHandlesBack() const override { return true; }

protected:
    virtual void OnStartGame();
    virtual void OnWaveStart(const EventKey::GameStartWaveParam& wave);
    int currentWave = 0; // from 1; 0 before the first

private:
    Routine PauseBehindOthers();
    void MakeRoomForResult();
    void SpawnBars(bool isSpawn, const Ref<EnemyBase>& boss);
    void OnBossRage(const EventKey::OnBossRage& rage);
};
