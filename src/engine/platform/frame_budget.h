#pragma once
#include <string>
#include <vector>

namespace engine {

// Finds frames that take so long that a player would see the picture stand still. It paints each frame, so
// that pictures and letters are rasterised as in a window. It measures this thread's processor time, which
// other programs hardly change.
class FrameBudget {
public:
    explicit FrameBudget(double milliseconds);
    void EndFrame(const std::string& doing);
    bool Report() const; // prints the slowest frames; returns whether every frame was fast enough

private:
    struct Cost {
        std::string doing;
        double game, painting; // milliseconds
        double Sum() const { return game + painting; }
    };
    double allowed_, lastEnd_;
    size_t pages_;
    std::vector<Cost> costs_;
};

} // namespace engine
