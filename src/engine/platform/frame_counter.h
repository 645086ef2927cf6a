#pragma once

namespace engine {

// Tells how many frames of 1/60 s are due, from the times that were measured.
//
// A display never keeps time exactly, and a game that followed its jitter would now and then skip a frame or
// show one twice. So a frame may come up to a fifth of a frame early, and the rest of the difference slowly
// fades: a screen of 59.9 Hz shows one frame at each refresh, and a screen of 75 or 144 Hz still shows 60 a
// second.
class FrameCounter {
public:
    static constexpr int kMost = 4; // frames that can be due at once; after a long delay, the rest is dropped

    int Due(double seconds);
    double UntilNext() const; // seconds

private:
    static constexpr double kBorrowed = 0.2, kForgotten = 0.02;
    double owed_ = 0; // frames
};

} // namespace engine
