#pragma once
#include "hangar/gear_inventory.h"

// The lesson on equipping gear. It leads through several screens. Each of them calls Assign with the control
// that the player must press there.
struct EquipmentLesson {
    enum Step { GearsTab, KindTab, Piece, Equip, CampaignTab, Play };

    // Starts the lesson if the lesson on chests is finished and the player has unequipped gear. The screen
    // goes dark after `delay` seconds.
    static void StartIfDue(float delay);
    // Tells the lesson which control the player must press in `step`. Does nothing when the lesson is over.
    static void Assign(Step step, Object& control);
    static Gear Subject(); // the piece to equip: the first unequipped one that is not a drone
};
