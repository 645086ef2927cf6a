#pragma once
#include <vector>

namespace engine {

// Finds places for rectangles on a square page. The page is cut into shelves, which are as high as the
// rectangles on them. A rectangle that is given back leaves a gap for others, and neighbouring empty shelves
// are joined.
class Shelves {
public:
    explicit Shelves(int side) : side_(side), shelves_{{0, side, {{0, side}}}} {}

    struct Place {
        int x, y;
    };
    static constexpr Place kNowhere{-1, -1};
    Place Take(int width, int height);
    void Give(Place place, int width);

private:
    struct Gap {
        int x, width;
    };
    struct Shelf {
        int y, height;
        std::vector<Gap> gaps; // from left to right
    };
    bool Empty(const Shelf& shelf) const { return !shelf.gaps.empty() && shelf.gaps[0].width == side_; }

    int side_;
    std::vector<Shelf> shelves_; // from top to bottom
};

} // namespace engine
