#include "engine/platform/frame_counter.h"
#include <cmath>

namespace engine {

int FrameCounter::Due(double seconds) {
    owed_ += seconds * 60;
    // With 0.8 frames owed, 0.8 + 0.2 makes 1 due, and (0.8 - 1) * 0.98 = -0.196 stays owed. The
    // 1e-9 makes up for rounding errors.
    double due = std::floor(owed_ + kBorrowed + 1e-9);
    if (due <= 0)
        return 0;
    if (due > kMost) {
        owed_ = 0;
        return kMost;
    }
    owed_ = (owed_ - due) * (1 - kForgotten);
    return int(due);
}

double FrameCounter::UntilNext() const { return (1 - owed_) / 60; }

} // namespace engine
