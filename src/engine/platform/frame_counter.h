#pragma once

namespace engine {

// Says how many frames of 1/60 s are due, from the times that the machine really took.
//
// A display never keeps time exactly, and a game that followed its jitter would now and then skip a
// frame or show one twice. So up to a fifth of a frame is borrowed when a frame is nearly due, and what the
// clock is off after a frame is slowly forgotten: a screen of 59.9 Hz shows one frame at each refresh, one of
// 75 or 144 Hz still 60 a second.
class FrameCounter {
public:
    static constexpr int kMost = 4; // what a late machine catches up with at once; the rest is dropped

    int Due(double seconds);
    double UntilNext() const; // seconds

private:
    static constexpr double kBorrowed = 0.2, kForgotten = 0.02;
    double owed_ = 0; // frames
};

} // namespace engine
