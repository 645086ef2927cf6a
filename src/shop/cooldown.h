#pragma once
#include "foundation/prelude.h"

// A waiting time that also passes while the game is closed, because it uses the device's clock.
class Cooldown {
public:
    void Start(double seconds) { readyAt_ = Calendar::SecondsSinceYearOne() + seconds; }

    // Returns `longest` at most. Otherwise a wait that began while the clock was wrong could last for years.
    double SecondsLeft(double longest) const {
        const double now = Calendar::SecondsSinceYearOne();
        readyAt_ = std::min(readyAt_, now + longest);
        return std::max(readyAt_ - now, 0.0);
    }

    // For the save: seconds as Calendar::SecondsSinceYearOne counts them.
    double ReadyAt() const { return readyAt_; }
    void Load(double readyAt, double longest) {
        readyAt_ = std::min(readyAt, Calendar::SecondsSinceYearOne() + longest);
    }

private:
    mutable double readyAt_ = 0;
};
