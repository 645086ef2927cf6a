#pragma once
#include "foundation/prelude.h"

// Random decisions, picks and shuffles. For plain random numbers use Random.
struct RandomHelper {
    static bool RandomWithProbability(int percent) { return percent >= Random::Range(1, 101); }
    static bool RandomWithPercent(float percent) { return percent >= Random::Range(0.0f, 100.0f); }

    // Picks an index at random. The chances are plain percents, or rows with a `GetPercent()`. If they sum to
    // less than 100, it can also return -1.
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

    // Returns a random entry, or a default value if the list is empty.
    template <class T> static T RandomInCollection(const std::vector<T>& from) {
        return RandomInCollection(from.size(), from);
    }
    // One of the first `maxLength` entries.
    template <class T> static T RandomInCollection(size_t maxLength, const std::vector<T>& from) {
        const size_t count = std::min(maxLength, from.size());
        return count ? from[IndexBelow(count)] : T();
    }
    // Picks `number` entries at random; with `duplicate`, it can pick an entry several times. If the list has
    // too few entries, logs an error and returns an empty list.
    template <class T>
    static std::vector<T> RandomInCollection(std::vector<T> from, size_t number, bool duplicate) {
        if (number > from.size() && (!duplicate || from.empty())) {
            LogError("Can't Random Collection because out of range");
            return {};
        }
        std::vector<T> drawn;
        while (drawn.size() < number) {
            const auto pick = from.begin() + std::ptrdiff_t(IndexBelow(from.size()));
            drawn.push_back(*pick);
            if (!duplicate)
                from.erase(pick);
        }
        return drawn;
    }

    // Shuffles the list. Further lists get the same swaps, so that entries with the same index stay together.
    template <class T, class... U> static void Shuffle(std::vector<T>& list, std::vector<U>&... paired) {
        for (size_t n = list.size(); n > 1; --n) {
            const size_t k = IndexBelow(n);
            std::swap(list[k], list[n - 1]);
            (std::swap(paired.at(k), paired.at(n - 1)), ...);
        }
    }

private:
    static size_t IndexBelow(size_t count) { return size_t(Random::Range(0, int(count))); }
};
