#pragma once
// Ranges in data files. A random value can also be one of the two ends.
#include "foundation/prelude.h"

struct RangeIntValue {
    int startValue = 0, endValue = 0;
    RECORD(startValue, endValue)

    int GetRandomValue() const { return Random::Range(startValue, endValue + 1); }
};

struct RangeFloatValue {
    float startValue = 0, endValue = 0;
    RECORD(startValue, endValue)

    float GetRandomValue() const { return Random::Range(startValue, endValue); }
    float GetRatioValue(float ratio) const { return Lerp(startValue, endValue, ratio); }
};
