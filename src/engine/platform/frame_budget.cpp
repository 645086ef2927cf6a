#include "engine/platform/frame_budget.h"
#include "engine/draw/atlas.h"
#include "engine/draw/painter.h"
#include <algorithm>
#include <cstdio>
#include <ctime>

namespace engine {

static double ThreadMilliseconds() {
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

FrameBudget::FrameBudget(double milliseconds) : allowed_(milliseconds) {
    Painter::PaintAll(); // rasterises the pictures on the screen before the first measurement
    Atlas::WorkInBackground(true);
    pages_ = Atlas::Pages().size();
    lastEnd_ = ThreadMilliseconds();
}

void FrameBudget::EndFrame(const std::string& doing) {
    const double played = ThreadMilliseconds();
    Painter::PaintAll();
    const double painted = ThreadMilliseconds();
    // ThreadMilliseconds doesn't count the time that painting waits for other threads, so this adds the
    // longest possible wait.
    costs_.push_back({doing, played - lastEnd_, painted - played + Atlas::kPatience * 1000});
    lastEnd_ = painted;
}

bool FrameBudget::Report() const {
    constexpr size_t kListed = 8;
    std::vector<Cost> slowest = costs_;
    std::ranges::sort(slowest, std::greater(), &Cost::Sum);
    slowest.resize(std::min(slowest.size(), kListed));
    const size_t newPages = Atlas::Pages().size() - pages_; // each new page may stall a graphics driver
    std::printf("The slowest of %zu frames, with %zu new pages of pictures:\n", costs_.size(), newPages);
    for (const Cost& cost : slowest)
        std::printf("%6.1f ms (%5.1f painting)  %s\n", cost.Sum(), cost.painting, cost.doing.c_str());
    return newPages == 0 && (slowest.empty() || slowest[0].Sum() <= allowed_);
}

} // namespace engine
