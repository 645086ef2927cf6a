#pragma once

// What the interface asks about the player. Whoever knows sets its answer when the game is loaded.
struct PlayerFacts {
    // The tutorial: the back key leads nowhere before the player has learnt to equip gear, and popups don't
    // open by themselves before all lessons are done.
    static inline bool (*backKeyWorks)() = [] { return true; };
    static inline bool (*popupsOpenThemselves)() = [] { return true; };
    // The inventory: how many of an item there are.
    static inline int (*owned)(int item) = [](int) { return 0; };
};
