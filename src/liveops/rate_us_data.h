#pragma once

// Whether to ask for a rating. What it hears of is kept until it asks.
struct RateUsData {
    static inline bool isItemEpic = false; // the player has got gear of a high rank
};
