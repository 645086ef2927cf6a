#pragma once
#include <string>
#include <vector>

namespace engine {

// Finds frames that take too long: a player would see the picture stand still. Measures this thread's
// processor time, because other programs hardly change it.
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
