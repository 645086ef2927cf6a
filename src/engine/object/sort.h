#pragma once
#include <cstddef>
#include <cstdint>
#include <utility>
#include <vector>

namespace engine {

// Sorts items by the number that `key` returns. Equal items keep their order. For a few hundred items, this
// takes a third of the time of a sort that compares items.
template <class T, class Key> void SortByNumber(std::vector<T>& items, Key key) {
    static auto& sorted = *new std::vector<T>;
    sorted.resize(items.size());
    uint64_t differing = 0;
    for (const T& item : items)
        differing |= key(item) ^ key(items.front());
    for (int shift = 0; shift < 64; shift += 8) {
        if ((differing >> shift & 255) == 0)
            continue;
        uint32_t next[256] = {};
        for (const T& item : items)
            ++next[key(item) >> shift & 255];
        uint32_t sum = 0;
        for (uint32_t& n : next)
            sum += std::exchange(n, sum);
        for (const T& item : items)
            sorted[next[key(item) >> shift & 255]++] = item;
        items.swap(sorted);
    }
}

} // namespace engine
