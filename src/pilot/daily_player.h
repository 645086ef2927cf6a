#pragma once
#include "foundation/prelude.h"
#include <functional>

class AutoPilot;

// Plays one day of a player's life through the real screens, without a cheat: the lessons that come up, the
// errands at home, three campaign runs, and each daily mode once.
class DailyPlayer {
public:
    explicit DailyPlayer(AutoPilot& pilot) : pilot_(pilot) {}

    void PlayDay(); // prints the player's progress before his runs and in the evening, as lines of JSON
    static bool HasWon();

private:
    void GoHome(); // returns to the home screen; first plays a run to its end
    void Do(const std::function<void()>& errand);
    void RunErrands();

    AutoPilot& pilot_;
};
