#pragma once
#include "hangar/gear_inventory.h"

// The lesson on putting gear on. It leads through four screens, and each hands in its own control.
struct EquipmentLesson {
    enum Step { GearsTab, KindTab, Piece, Equip, CampaignTab, Play };

    // After the crate's lesson, when the player owns gear. `delay`: seconds until the screen goes dark.
    static void StartIfDue(float delay);
    static void Assign(Step step, Object& control); // does nothing once the lesson is finished
    static Gear Subject(); // the piece that it teaches with: one that isn't worn, and needs no choice of side
};
