#pragma once
#include "foundation/prelude.h"

// A wait by the device's clock, which goes on while the game is closed.
class Cooldown {
public:
    void Start(double seconds) { readyAt_ = Calendar::SecondsSinceYearOne() + seconds; }

    // A wait that began while the clock was wrongly in the future would last for years, so it is cut to `longest`.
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
