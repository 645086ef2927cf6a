#pragma once
#include "hangar/gear_inventory.h"

// The lesson on equipping gear. It crosses several screens, and each assigns its own control as a step's target.
struct EquipmentLesson {
    enum Step { GearsTab, KindTab, Piece, Equip, CampaignTab, Play };

    // After the crate's lesson, when the player owns gear. `delay`: seconds until the screen goes dark.
    static void StartIfDue(float delay);
    static void Assign(Step step, Object& control); // does nothing once the lesson is finished
    static Gear Subject(); // the piece to equip: the first unequipped one that is not a drone
};
