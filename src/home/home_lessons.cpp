/*
 * Decides which lesson the campaign screen starts, from the saved lesson flags and the campaign's
 * progress. ShowTutorial tries the lesson on chests, then the one on gear, and leaves the one on
 * the endless mode for later. The chest and endless lessons set their finished flag only in the
 * callback given to the tutorial, so until then they can start again.
 */
#include "home/home_lessons.h"
#include "economy/inventory.h"
#include "economy/new_tutorial_sytem_data.h"
#include "economy/toolbar_scaler.h"
#include "hangar/equipment_lesson.h"
#include "home/conqueror_panel.h"
#include "runs/campaign/conqueror_data.h"
#include "ui/frames/special_trigger_system.h"
#include "ui/tutorial_system.h"

void HomeLessons::CountArrival() { ++NewTutorialSytemData::Instance()->showTime; }

// Starts the lesson on chests after the first run from home.
static void TeachCrateIfDue() {
    auto lessons = NewTutorialSytemData::Instance();
    // CountArrival runs before the panel is first shown, so the count is 1 on the first visit and
    // above 1 from the second.
    const bool hasFlown = lessons->showTime > 1 || lessons->finishTutorialPlayGame;
    if (lessons->finishTutorialOpenChest || !hasFlown || ToolbarScaler::IsLocked(ToolBarType::Shop))
        return;
    // The lesson can start more than once, so a key is added only when the player has none.
    if (Inventory::Instance()->GetItem(lessons->rewardKey.i).a == 0)
        Inventory::Instance()->Add(lessons->rewardKey.i, 1);
    TutorialSystem::Instance()
        .SetTimeActiveCanvas(0.5f)
        .InitPointer({})
        .GetData(TutorialKey::TutorialOpenChest)
        .AssignTarget(TutorialKey::TutorialOpenChest, 0,
                      ToolbarScaler::Instance()->GetTabObject(ToolBarType::Shop))
        .ShowTutorial([lessons] { lessons->finishTutorialOpenChest = true; });
}

static bool CanShowTutorialPlayInfinity() {
    auto lessons = NewTutorialSytemData::Instance();
    auto campaign = ConquerorData::Instance();
    // Index 2 is zone 3, the one that opens the endless mode. Once a further zone is unlocked,
    // this lesson is no longer offered.
    return lessons->firstConditonInfinity && !lessons->finishInfinityTutorial &&
           campaign->unlockZoneIndex == 2 && campaign->CurrentZone().IsCompleted();
}

static void TeachEndless(ConquerorPanel& panel) {
    if (!PanelHUD::Instance()->IsFrameOnTop(&panel)) // a popup has led the player to another screen
        return;
    TutorialSystem::Instance()
        .SetTimeActiveCanvas(1.5f)
        .GetData(TutorialKey::TutorialPlayInfinity)
        .AssignTarget(TutorialKey::TutorialPlayInfinity, 0, &panel.playInfinityButton->object)
        .ShowTutorial([] { NewTutorialSytemData::Instance()->finishInfinityTutorial = true; });
}

void HomeLessons::ShowTutorial(ConquerorPanel& panel) {
    TeachCrateIfDue();
    EquipmentLesson::Assign(EquipmentLesson::Play, panel.playGameButton->object);
    EquipmentLesson::StartIfDue(1.5f);
    // By the time this callback runs, another frame may be on top, so TeachEndless checks the
    // panel again.
    if (CanShowTutorialPlayInfinity() && SpecialTriggerSystem::Initialized())
        SpecialTriggerSystem::Instance()->AddOnEnd({&panel, [&panel] { TeachEndless(panel); }});
}
