/*
 * Hands out places on a square page and takes them back. Take chooses the shelf that wastes the
 * least height and cuts an empty one to fit; Give puts the width back and joins what has become
 * free. Between calls, the shelves cover the page from top to bottom, and neither two gaps nor two
 * empty shelves touch.
 */
#include "engine/draw/shelves.h"
#include <algorithm>

namespace engine {

Shelves::Place Shelves::Take(int width, int height) {
    size_t best = shelves_.size(), bestGap = 0;
    int bestWaste = side_ + 1;
    for (size_t i = 0; i < shelves_.size(); ++i) {
        const Shelf& shelf = shelves_[i];
        // The height that would stay unused. An empty shelf can be cut to fit, so it wastes nothing. But it
        // counts as a small waste, so that a partly filled shelf is preferred if it fits well.
        int waste = Empty(shelf) ? height / 4 + 8 : shelf.height - height;
        // For a height of 40, an empty shelf counts as 40 / 4 + 8 = 18. A used shelf 57 high
        // wastes 17 and is preferred; one 60 high isn't.
        if (shelf.height < height || waste >= bestWaste)
            continue;
        for (size_t gap = 0; gap < shelf.gaps.size(); ++gap)
            if (shelf.gaps[gap].width >= width) {
                best = i;
                bestGap = gap;
                bestWaste = waste;
                break;
            }
    }
    if (best == shelves_.size())
        return kNowhere;
    // The rest becomes an empty shelf below. Inserting it can move all shelves in memory, so
    // references are taken only afterwards.
    if (Empty(shelves_[best]) && shelves_[best].height > height) {
        Shelf rest{shelves_[best].y + height, shelves_[best].height - height, {{0, side_}}};
        shelves_[best].height = height;
        shelves_.insert(shelves_.begin() + long(best) + 1, std::move(rest));
    }
    Shelf& shelf = shelves_[best];
    Gap& gap = shelf.gaps[bestGap];
    Place place{gap.x, shelf.y};
    gap.x += width;
    gap.width -= width;
    if (!gap.width)
        shelf.gaps.erase(shelf.gaps.begin() + long(bestGap));
    return place;
}

void Shelves::Give(Place place, int width) {
    auto shelf =
        std::find_if(shelves_.begin(), shelves_.end(), [&](const Shelf& s) { return s.y == place.y; });
    auto& gaps = shelf->gaps;
    auto next = std::find_if(gaps.begin(), gaps.end(), [&](const Gap& g) { return g.x > place.x; });
    next = gaps.insert(next, {place.x, width});
    // Gaps 0-10 and 30-50 with 10-30 given back become 10-50 here, then 0-50 below. Empty looks
    // only at the first gap's width, so it depends on this joining.
    if (next + 1 != gaps.end() && next->x + next->width == next[1].x) {
        next->width += next[1].width;
        gaps.erase(next + 1);
    }
    if (next != gaps.begin() && next[-1].x + next[-1].width == next->x) {
        next[-1].width += next->width;
        gaps.erase(next);
    }
    if (!Empty(*shelf))
        return;
    if (shelf + 1 != shelves_.end() && Empty(shelf[1])) {
        shelf->height += shelf[1].height;
        shelves_.erase(shelf + 1);
    }
    // Comes last, because erasing `shelf` makes the iterator invalid.
    if (shelf != shelves_.begin() && Empty(shelf[-1])) {
        shelf[-1].height += shelf->height;
        shelves_.erase(shelf);
    }
}

} // namespace engine
