#pragma once

namespace engine {

// Tells how many frames of 1/60 s the game must play now, from the time that has passed.
//
// A frame may come a little early, and small differences are forgotten. Otherwise a screen of 59.9 Hz would
// sometimes skip a frame or show one twice, because it doesn't refresh at exactly equal intervals.
class FrameCounter {
public:
    static constexpr int kMost = 4; // the most frames that Due returns, even after a long delay

    int Due(double seconds);
    double UntilNext() const; // seconds

private:
    static constexpr double kBorrowed = 0.2, kForgotten = 0.02;
    double owed_ = 0; // how many frames are due, with fractions
};

} // namespace engine
