/*
 * Keeps how far the player has come through the zones and decides when the next one opens.
 * Progress is a best wave for each zone plus two indexes, the zone in play and the newest open
 * zone, which SetNextUnlockZone moves together. Indexes read from a save are clamped because
 * CurrentZone() uses them without a check.
 */
#include "runs/campaign/conqueror_data.h"
#include "economy/inventory.h"
#include "runs/field_keeper.h"

ASSET(ConquerorData);
SAVED(ConquerorData, "conqueror");

// ---- a zone -----------------------------------------------------------------------------------------------

void ZoneData::SetHighestWave(int wave, bool isTutorial) {
    // The maximum keeps the best run: with highestWave at 4, a run that reaches 3 changes nothing.
    highestWave = std::max(highestWave, isTutorial ? wave - 1 : wave);
}

void ZoneData::PreloadIngame() const {
    PreloadEnemies(enemyIds, enemyNumberPreload);
    PreloadBosses(bossIds, bossNumberPreload);
    PreloadMinibosses(minibossIds, minibossNumberPreload);
    PreloadTraps(trapIds, trapNumberPreload);
    PreloadChests(chestIds, chestNumberPreload);
}

// ---- the campaign -----------------------------------------------------------------------------------------

ZoneData& ConquerorData::ZoneOfRun(bool isTrial) {
    // The trial is tested first, so it gets trialZone even while IsTut is true.
    return isTrial ? trialZone : IsTut ? tutorialZone : CurrentZone();
}

bool ConquerorData::SetCurrentZone(int zone) {
    if (zone < 0 || zone >= TotalZone)
        return false;
    currentZoneIndex = zone;
    return true;
}

bool ConquerorData::SetNextUnlockZone() {
    // Has to come before the indexes move, because CurrentZone() is the new zone afterwards.
    CurrentZone().SetHighestWave(CurrentZone().MaxWave(), IsTut);
    if (unlockZoneIndex + 1 >= TotalZone)
        return false;
    // With unlockZoneIndex at 2, both indexes become 3, so the line below marks the zone that has
    // just opened.
    currentZoneIndex = ++unlockZoneIndex;
    CurrentZone().firstUnlock = true;
    return true;
}

void ConquerorData::Check() const {
    if (zoneDatas.size() != TotalZone)
        throw BadData(Format("zoneDatas needs {0} zones", TotalZone));
}

void ConquerorData::Reset() {
    firstTime_ = firstLose_ = false;
    currentZoneIndex = unlockZoneIndex = giveRewards_ = 0;
    for (ZoneData& zone : zoneDatas) {
        zone.highestWave = 0;
        zone.firstUnlock = false;
    }
}

void ConquerorData::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    unlockZoneIndex = std::clamp(unlockZoneIndex, 0, TotalZone - 1);
    currentZoneIndex = std::clamp(currentZoneIndex, 0, TotalZone - 1);
}

void ConquerorData::AfterLoad() {
    for (ZoneData& zone : zoneDatas) // an old save can mark a played zone as new
        if (zone.highestWave > 0)
            zone.firstUnlock = false;
    // An update of the game can add a zone. Opens it if the player has won the zone before it.
    if (unlockZoneIndex + 1 < TotalZone && zoneDatas[size_t(unlockZoneIndex)].IsWon())
        SetNextUnlockZone();
    // giveRewards_ is saved, so the rerolls come once, and again only after Reset has put it back
    // to 0.
    if (giveRewards_ > 0)
        return;
    giveRewards_ = 1;
    Inventory::Instance()->Add(ItemId::Reroll, 10);
}
