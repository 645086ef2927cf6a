#pragma once

namespace engine {

// Tells how many frames of 1/60 s the game must play now, from the time that has passed.
//
// A screen never refreshes at exactly equal intervals. Therefore a frame may come a little early, and small
// differences are forgotten. Otherwise the game would sometimes skip a frame or show one twice. A screen of
// 59.9 Hz shows one frame at each refresh, and a screen of 75 or 144 Hz shows 60 frames a second.
class FrameCounter {
public:
    static constexpr int kMost = 4; // frames that can be due at once; after a long delay, the rest is dropped

    int Due(double seconds);
    double UntilNext() const; // seconds

private:
    static constexpr double kBorrowed = 0.2, kForgotten = 0.02;
    double owed_ = 0; // how many frames are due, with fractions
};

} // namespace engine
