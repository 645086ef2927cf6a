/*
 * Keeps the lesson flags and hands out the two gifts. FinishIntroduction runs each time home
 * loads; the saved flags `gaveKey_` and `gaveEnergy_` keep the repeats from giving anything twice.
 */
#include "economy/new_tutorial_sytem_data.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"

ASSET(NewTutorialSytemData);
SAVED(NewTutorialSytemData, "tutorial");

void NewTutorialSytemData::OnLoad() {
    Reset();
    Schooling::Provide(*this);
    // The introduction is over as soon as the player is at home, however he got there.
    EventDispatcher::AddListener(EventKey::OnLoadHomeScene, this, &NewTutorialSytemData::FinishIntroduction);
}

void NewTutorialSytemData::FinishIntroduction() {
    finishTutorialIntroduce = true;
    GetRewardKey();
    GetRewardEnergy();
}

bool NewTutorialSytemData::FinishAllTutorial() const {
    return finishTutorialIntroduce && finishTutorialOpenChest && finishTutorialEquipment &&
           finishTutorialPlayGame;
}
// Leaves the gift flags alone, so gifts not yet given still come when home loads next.
void NewTutorialSytemData::FinishTutorials() {
    finishTutorialIntroduce = finishTutorialOpenChest = finishTutorialEquipment = finishTutorialPlayGame =
        finishInfinityTutorial = true;
}

void NewTutorialSytemData::GetRewardKey() {
    if (gaveKey_)
        return;
    // Set even when the player already owns a key, so spending that one later doesn't bring the
    // gift. The gift is one key, whatever amount `rewardKey` holds.
    gaveKey_ = true;
    if (Inventory::Instance()->GetItem(rewardKey.i).a == 0)
        Inventory::Instance()->Add(rewardKey.i, 1, "tutorial");
}
void NewTutorialSytemData::GetRewardEnergy() {
    if (gaveEnergy_)
        return;
    gaveEnergy_ = true;
    Inventory::Instance()->Add(rewardEnergy);
}

void NewTutorialSytemData::Reset() {
    finishTutorialIntroduce = finishTutorialOpenChest = finishTutorialEquipment = finishTutorialPlayGame =
        finishInfinityTutorial = gaveKey_ = gaveEnergy_ = false;
}
