#pragma once
// A player who does whatever a finger can, in no sensible order, to find what no script thinks of. It taps, also
// twice and into animations, drags, turns the wheel, presses the back key, takes the focus away, moves the clock
// and restarts. Of the controls that it sees it prefers those that it has pressed least, which leads it into every
// screen. In a fight it mostly steers.
//
// Between its acts it watches. The game tells it where it is (see PilotGame); it notices when touches stay off, and
// when nothing that it tries leads anywhere else.
#include "engine/object/maths.h"
#include <deque>
#include <random>
#include <string>
#include <unordered_map>

namespace engine {

class PilotGame;

class RandomPlayer {
public:
    // An odd seed plays at a person's pace, an even one acts in successive frames too.
    RandomPlayer(const PilotGame& game, uint64_t seed, int firstFrame);

    void Play();                  // one frame
    std::string Fault();          // none: empty
    std::string LastActs() const; // one a line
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
    std::mt19937 chance_; // its own: the game's chances don't depend on it
    const bool hasty_;
    int frame_, nextAct_ = 0;
    Vec2 lastTap_, dragAt_, dragStep_, steerTo_;
    int dragFramesLeft_ = 0;
    bool wantsRestart_ = false;
    std::unordered_map<std::string, int> presses_; // by the control's path
    std::deque<std::string> acts_;

    std::string situation_;
    int situationSince_, touchedLast_; // frames
};

} // namespace engine
