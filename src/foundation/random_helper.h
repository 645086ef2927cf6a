#pragma once
#include "prelude.h"

// Chances and picks; Random has the plain draws.
struct RandomHelper {
    static bool RandomWithProbability(int percent) { return percent >= Random::Range(1, 101); }
    static bool RandomWithPercent(float percent) { return percent >= Random::Range(0.0f, 100.0f); }

    // Draws an index by weight, from plain percents or rows with a `GetPercent()`. Returns -1 when the weights
    // sum to less than the roll.
    template <class Row> static int RandomWithPercent(const std::vector<Row>& rows) {
        int roll = Random::Range(1, 101), sum = 0;
        for (size_t i = 0; i < rows.size(); ++i) {
            if constexpr (std::is_integral_v<Row>)
                sum += rows[i];
            else
                sum += rows[i].GetPercent();
            if (sum >= roll)
                return int(i);
        }
        return -1;
    }

    // An empty list gives a default value.
    template <class T> static T RandomInCollection(const std::vector<T>& from) {
        return from.empty() ? T() : from[size_t(Random::Range(0, int(from.size())))];
    }
};
