#pragma once
// The display of a run: wave, coins, experience, the banner between two waves and the pause button. Other modes build
// theirs on it.
#include "foundation/event_key.h"
#include "ui/frames/frame.h"

class ButtonBase;
class PlayerHealthBar;
class PlayerLevelBar;

class CombatPanel : public Frame {
public:
    Ref<Object> top;
    Ref<ButtonBase> btnPause;
    Ref<Text> txtChip, txtCurrentWave, nextWaveText;
    Ref<Rect> nextWaveTrans; // the banner
    Ref<Puppet> animGotoPlay;
    Ref<Particles> clearEffect;
    Ref<PlayerLevelBar> playerLevelBar;
    Ref<PlayerHealthBar> playerHealthBar;
    FIELDS(Frame, top, btnPause, txtChip, txtCurrentWave, nextWaveText, nextWaveTrans, animGotoPlay,
           clearEffect, playerLevelBar, playerHealthBar)

    virtual Routine IEPlayGame(Action<> onComplete); // the count-down that opens a run
    void ShowNextWave();                             // "WAVE 2"
    void ShowClearWaveText();
    void ShowUI(bool show);

    // Levels gained whose cards are still to be chosen. Raising their number calls back when it has been seen.
    bool CanChooseMod() const;
    void SetNumberLevelUp(int value, Action<> onComplete);

    void OnCreate() override;
    void OnBack() override;
    bool AlwaysHearsBack() const override { return true; }

private:
    void OnStartGame();
    void OnWaveStart(const EventKey::GameStartWaveParam& wave);
    int currentWave_ = 0;
};
