#pragma once
#include "engine/object/data.h"
#include <vector>

namespace engine {

enum class Ease : uint8_t {
    Default, // the same as OutQuad
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
};
double Eased(Ease ease, double t); // exactly 0 and 1 at the ends

// A designer's own curve through keys with tangents. Without keys it is 3t^2 - 2t^3, flat at both ends.
class Curve {
public:
    struct Key {
        float time = 0, value = 0, in = 0, out = 0; // the slopes before and after the key
    };
    Curve() = default;
    explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {} // the keys must be sorted by time
    // Before the first key and after the last one, returns the value of that key.
    float At(float time) const;
    float End() const { return keys_.empty() ? 1 : keys_.back().time; }

private:
    friend void Read(const Data& from, Curve& to);
    std::vector<Key> keys_;
};
// [[time, value], [time, value, in, out], ...]. At a key without tangents, the curve is flat.
void Read(const Data& from, Curve& to);

} // namespace engine
