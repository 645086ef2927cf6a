#pragma once
#include <string>
#include <vector>

namespace engine {

// Finds the frames at which a player would see the picture stand still. It paints each frame, so that pictures and
// letters are rasterised as in a window, and counts this thread's processor time, to which other programs add little.
class FrameBudget {
public:
    explicit FrameBudget(double milliseconds);
    void EndFrame(const std::string& doing);
    bool Report() const; // prints the slowest frames; returns whether all kept the budget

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
