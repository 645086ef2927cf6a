#pragma once
#include "engine/object/maths.h"
#include <vector>

namespace engine {

// A smooth path through points, measured so that it can be followed at a constant speed.
class Spline {
public:
    void Clear() { points_.clear(); }
    void Add(Vec2 point); // a repeat of the previous point is ignored
    // Call it after the last Add.
    void Measure(bool closed);

    float Length() const { return lengths_.back(); }
    Vec2 At(float distance) const; // never beyond the path's ends

private:
    size_t Stretches() const { return closed_ ? points_.size() : points_.size() - 1; }
    Vec2 Point(int i) const;
    Vec2 Bend(size_t stretch, float t) const;

    std::vector<Vec2> points_;
    std::vector<float> lengths_; // from the start to each sample
    bool closed_ = false;
};

} // namespace engine
