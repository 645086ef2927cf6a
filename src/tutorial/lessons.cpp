/*
 * Decides which lessons a player still needs and leads him through them one press at a time. Each
 * lesson is a routine that awaits one press before it asks for the next. The lessons at home set a
 * finished flag in NewTutorialSytemData and are skipped from then on. The lessons in the
 * introduction keep no flag and follow the ship's upgrade level instead.
 */
#include "tutorial/lessons.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/new_tutorial_sytem_data.h"
#include "hangar/gear_inventory.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/cards/choose_mod_popup.h"
#include "runs/game_controller.h"
#include "ui/frames/layers.h"

COMPONENT(HomeLessons);
COMPONENT(CardLessons);

// The zone index must be exactly 2: at 3 the lesson no longer comes, even if it was never
// finished.
static bool CanShowTutorialPlayInfinity() {
    auto lessons = NewTutorialSytemData::Instance();
    auto campaign = ConquerorData::Instance();
    return lessons->firstConditonInfinity && !lessons->finishInfinityTutorial &&
           campaign->unlockZoneIndex == 2 && campaign->CurrentZone().IsCompleted();
}

// ---- at home ------------------------------------------------------------------------------------------------

static bool ShopOpens() {
    auto account = LevelProgressData::Instance();
    // If levelUnlockShop is 3, the shop counts as open from GetCurrentLevel() 2 on.
    return account->unlockFeature.levelUnlockShop <= account->GetCurrentLevel() + 1;
}

Routine HomeLessons::Lessons() {
    static int homes = 0; // since the program's start
    // False on the first visit since the start, so the chest lesson comes on the second visit at
    // the earliest.
    bool hasPlayed = ++homes > 1;
    auto data = NewTutorialSytemData::Instance();
    if (!data->finishTutorialOpenChest && hasPlayed && ShopOpens())
        co_await OpenChest();
    // Reads the flag anew, so this lesson can follow the chest lesson in the same visit.
    // Equipment() takes the first gear item, so the list must not be empty.
    if (data->finishTutorialOpenChest && !data->finishTutorialEquipment &&
        !GearInventory::Instance()->GearItems().empty())
        co_await Equipment();
    if (CanShowTutorialPlayInfinity())
        co_await PlayInfinity();
}

Routine HomeLessons::OpenChest() {
    static constexpr int key = 111;
    // A lesson that was left halfway starts over; this check keeps it from adding a key each time.
    if (Inventory::Instance()->GetItem(key).a == 0)
        Inventory::Instance()->Add(key, 1);
    co_await Press("shop");
    co_await Press("btnKey");
    co_await Press("closeButton"); // when the chest was opened and the gear seen
    NewTutorialSytemData::Instance()->finishTutorialOpenChest = true;
}

// In which list the gear panel shows it.
static std::string TabOf(GearType type) {
    switch (type) {
    case GearType::Weapon:
        return "tab-weapon";
    case GearType::Shield:
        return "tab-shield";
    case GearType::Reactor:
        return "tab-core";
    case GearType::Propulsion:
        return "tab-engine";
    default:
        return "tab-drone";
    }
}

Routine HomeLessons::Equipment() {
    co_await Press("gears");
    co_await Press(TabOf(GearInventory::Instance()->GearItems().front()->GetHardData()->gearType));
    co_await Press("item");
    co_await Press("equipButton");
    // Set before the last two presses, so a player who leaves here doesn't repeat the lesson.
    NewTutorialSytemData::Instance()->finishTutorialEquipment = true;
    co_await Press("campaign");
    co_await Press("playGameButton");
}

Routine HomeLessons::PlayInfinity() {
    co_await Press("playInfinityButton");
    NewTutorialSytemData::Instance()->finishInfinityTutorial = true;
}

// ---- in the introduction ------------------------------------------------------------------------------------

Routine CardLessons::Lessons() {
    co_await PressMiddleCard(2, "Choose bullet pattern");
    co_await PressMiddleCard(4, "Not strong enough?\nUpgrade your bullet now!");
}

Routine CardLessons::PressMiddleCard(int level, std::string caption) {
    auto choice = PopupHUD::Instance()->GetFrame<ChooseModPopup>();
    auto canPress = [&] {
        Ref<ShipBase> ship = GameController::Instance()->Ship();
        Ref<ButtonBase> card = choice->displayers[1]->btnChoose;
        return ship && ship->shipLevel->currentUpgradeLevel + 1 == level && card->object.Active() &&
               card->Interactable();
    };
    // Looks again in each frame, because the ship or the card may not be ready yet. For level 2,
    // the card counts only while currentUpgradeLevel is 1.
    while (!canPress())
        co_await NextFrame();
    co_await Press(choice->displayers[1]->btnChoose, std::move(caption));
}
