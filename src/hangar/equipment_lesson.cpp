/*
 * Runs the lesson on equipping gear and records its end. StartIfDue checks the conditions, assigns
 * the two toolbar tabs and shows the tutorial; screens supply further controls through Assign. The
 * flag finishTutorialEquipment, set by FinishEquipmentLesson, stops both functions.
 */
#include "hangar/equipment_lesson.h"
#include "economy/new_tutorial_sytem_data.h"
#include "economy/toolbar_scaler.h"
#include "ui/tutorial_system.h"

static void FinishEquipmentLesson() { NewTutorialSytemData::Instance()->finishTutorialEquipment = true; }

void EquipmentLesson::StartIfDue(float delay) {
    auto lessons = NewTutorialSytemData::Instance();
    if (!lessons->finishTutorialOpenChest || lessons->finishTutorialEquipment ||
        GearInventory::Instance()->GearItems().empty())
        return;
    if (!ToolbarScaler::Initialized() || !ToolbarScaler::Instance()->object.Active())
        return;     // the tab bar is hidden: the campaign screen starts the lesson later
    if (!Subject()) // the player has equipped all his gear without the lesson
        return FinishEquipmentLesson();
    // The toolbar already exists here, so its two tabs can be assigned before the tutorial is
    // shown.
    Assign(GearsTab, *ToolbarScaler::Instance()->GetTabObject(ToolBarType::Gears));
    Assign(CampaignTab, *ToolbarScaler::Instance()->GetTabObject(ToolBarType::Conqueror));
    TutorialSystem::Instance()
        .SetTimeActiveCanvas(delay)
        .GetData(TutorialKey::TutorialEquipment)
        .ShowTutorial([] { FinishEquipmentLesson(); });
}

void EquipmentLesson::Assign(Step step, Object& control) {
    if (NewTutorialSytemData::Instance()->finishTutorialEquipment)
        return;
    // For these two steps, 0.1 seconds replaces the delay that StartIfDue set.
    if (step == KindTab || step == Piece)
        TutorialSystem::Instance().SetTimeActiveCanvas(0.1f);
    TutorialSystem::Instance().AssignTarget(TutorialKey::TutorialEquipment, step, &control);
}

Gear EquipmentLesson::Subject() {
    // The order matters: an unequipped weapon is chosen before a shield. An empty result tells
    // StartIfDue that nothing is left to teach.
    for (GearType type : {GearType::Weapon, GearType::Shield, GearType::Reactor, GearType::Propulsion})
        for (const Gear& gear : GearInventory::Instance()->GetGears(type))
            if (!gear->isEquiped)
                return gear;
    return {};
}
