#pragma once
// A player that does everything a finger can, in random order, to find faults that no script would find. It
// taps (also twice, and during animations), drags, turns the wheel, presses the back key, takes the focus
// away, moves the clock and restarts. It prefers the controls that it has tapped least, which leads it into
// every screen. In a fight it mostly steers.
//
// In each frame it also looks for two faults: touches stay switched off, or PilotGame::Situation stays the
// same, whatever the player tries.
#include "engine/object/maths.h"
#include <deque>
#include <random>
#include <string>
#include <unordered_map>

namespace engine {

class PilotGame;

class RandomPlayer {
public:
    // With an odd seed it plays at a person's pace. With an even seed it often plays much faster.
    RandomPlayer(const PilotGame& game, uint64_t seed, int firstFrame);

    void Play();                  // acts for one frame; doesn't advance the game
    std::string Fault();          // empty if there is none
    std::string LastActs() const; // what it did last, one action on each line
    bool WantsRestart() const { return wantsRestart_; }

private:
    void Act();
    void Tap(Vec2 pixel, std::string what);
    void TapControl();
    void TapAnywhere();
    void TapAgain();
    void Drag();
    void TurnWheel();
    void PressBack();
    void TypeText();
    void LoseFocus();
    void MoveClock();
    void Restart();
    void Linger();
    void Note(std::string act);

    int Below(int limit) { return int(chance_() % uint32_t(limit)); }
    float Between(float least, float most) { return least + (most - least) * float(Below(1001)) / 1000; }
    Vec2 AnyPixel();
    bool Impatient() const;

    const PilotGame& game_;
    std::mt19937 chance_; // its own generator, so that it doesn't change the game's random numbers
    const bool hasty_;
    int frame_, nextAct_ = 0;
    Vec2 lastTap_, dragAt_, dragStep_, steerTo_;
    int dragFramesLeft_ = 0;
    bool wantsRestart_ = false;
    // How often it has tapped each control, by the control's path.
    std::unordered_map<std::string, int> presses_;
    std::deque<std::string> acts_;

    std::string situation_;
    int situationSince_, touchedLast_; // frame numbers
};

} // namespace engine
