/*
 * Implements gear, from the catalogue definition to the owned piece. A definition creates pieces
 * through AddNewGear, which puts them in the inventory. A piece stores ids, a level and a rank,
 * and looks up its definition and stat rows when they are needed. Its stats reach the player as
 * add and remove events, so a removal must be sent with the same ids and rank as the addition it
 * undoes.
 */
#include "hangar/gear_data.h"
#include "economy/inventory.h"
#include "economy/item_view.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include "hangar/gear_inventory.h"
#include "services/rate_us_data.h"

ASSET(StatHardData);
ASSET(GearData);
ASSET(GearHardData);
ASSET(DroneGearHardData);

void StatHardData::Send(const StatModifier& value, bool isAdd) const {
    EventDispatcher::Dispatch(statEvent, {value, isAdd});
}

bool LevelGear::Enhanceable() const {
    auto enough = [](const ItemStack& price) { return Inventory::Instance()->Enough(price); };
    // An empty material list passes, and then priceUpgrade alone decides.
    return enough(priceUpgrade) && std::ranges::all_of(enhanceRequire, enough);
}

// ---- the shared tables

const RaretyData& GearData::GetRarety(int rank) const {
    if (rank >= 0 && rank <= MaxRank())
        return gearRaretyData[size_t(rank)];
    LogError("Out of range array: GearData");
    return gearRaretyData.back();
}
const RankStat* GearData::GetRankStats(int stat) const {
    auto found =
        std::ranges::find_if(rankStatData, [&](const RankStat& one) { return one.statData->id == stat; });
    return found == rankStatData.end() ? nullptr : &*found;
}
int GearData::RandomRankStat() const {
    // Draws are independent, so a piece can get the same stat twice. SendStats goes through the
    // ids one by one, so both entries count.
    return rankStatData[size_t(Random::Range(0, int(rankStatData.size())))].statData->id;
}
// SendStats uses the rank as an index into statValues without a range check, and relies on this
// equal length.
static void CheckRanks(const std::vector<RankStat>& stats, size_t ranks) {
    for (const RankStat& stat : stats)
        if (stat.statValues.size() != ranks)
            throw BadData("a stat needs a value for each rank");
}
void GearData::Check() const { CheckRanks(rankStatData, gearRaretyData.size()); }
void GearHardData::Check() const { // drones override this, because they need no 'firstRankStatData'
    if (!firstRankStatData)
        throw AbsentReference("needs a 'firstRankStatData'");
}
void DroneGearHardData::Check() const {
    CheckRanks(secondStats, GearData::Instance()->gearRaretyData.size());
}

// ---- a piece that the player owns

GearSoftData::GearSoftData(int id, int rank) : id(id), currentRank(rank) {
    Ref<GearHardData> hard = GetHardData();
    // The type must be set before IsDrone is called, because IsDrone reads it. A drone then keeps
    // an empty id list, as its stats stand in its definition. Another piece of rank 2 gets three
    // ids: the fixed one and two random ones.
    gearTypeSoft = hard->gearType;
    if (IsDrone())
        return;
    secondStatIds.push_back(hard->firstRankStatData->id);
    for (int i = 0; i < rank; ++i)
        AddNewSecondStat();
}

template <class T> static Ref<T> Definition(int id) {
    // The cast gives null for an item of another class, so GetDroneData also serves as a test for
    // drone gear.
    return Ref<T>(dynamic_cast<T*>(ItemDatabase::TryGetItem(id).Find()));
}
Ref<GearHardData> GearSoftData::GetHardData() const { return Definition<GearHardData>(id); }
Ref<DroneGearHardData> GearSoftData::GetDroneData() const { return Definition<DroneGearHardData>(id); }
Picture GearSoftData::GetIcon() const { return GetHardData()->GetIcon(currentRank); }

std::vector<const RankStat*> GearSoftData::GetStats() const {
    std::vector<const RankStat*> stats;
    if (Ref<DroneGearHardData> drone = GetDroneData())
        for (const RankStat& stat : drone->secondStats)
            stats.push_back(&stat);
    for (int id : secondStatIds)
        if (const RankStat* stat = GearData::Instance()->GetRankStats(id))
            stats.push_back(stat);
    return stats;
}

void GearSoftData::SendStats(bool isAdd) const {
    for (int id : secondStatIds)
        if (const RankStat* stat = GearData::Instance()->GetRankStats(id))
            isAdd ? stat->statData->AddStat(stat->statValues[size_t(currentRank)])
                  : stat->statData->RemoveStat(stat->statValues[size_t(currentRank)]);
}
void GearSoftData::AddAllStat() const { SendStats(true); }
void GearSoftData::RemoveAllStat() const { SendStats(false); }

void GearSoftData::Rankup() {
    if (IsMaxRank())
        return;
    // The old stats must go before the rank changes, because SendStats reads the values at
    // currentRank. A worn piece going from rank 1 to 2 removes two stats at their rank 1 values,
    // gains a third, and adds three at rank 2. Drones send nothing here; LaunchDrones sets their
    // stats.
    bool worn = isEquiped && !IsDrone();
    if (worn)
        RemoveAllStat();
    ++currentRank;
    if (!IsDrone())
        AddNewSecondStat();
    if (worn)
        AddAllStat();
}

// Gives the piece the type of its definition. A drone keeps its type, because that says in which of the two
// drone slots the drone is.
void GearSoftData::RepairType() {
    const Ref<GearHardData> hard = GetHardData();
    // A piece without a definition is left as it is.
    if (hard && !(hard->IsDrone() && IsDrone()))
        gearTypeSoft = hard->gearType;
}

// ---- a definition in the item catalogue

Picture GearHardData::GetIcon(int rank) const {
    // Without a special picture, high ranks fall back to the normal icon.
    return rank >= int(Rarety::Elite) && !IsDrone() && iconSpecial ? iconSpecial : icon;
}

void GearHardData::ShowOn(const ItemView& tile, int rank) const {
    tile.Get<Image>()->picture = GearData::Instance()->GetRarety(rank).frame;
    tile.icon->picture = GetIcon(rank);
}

Gear GearHardData::AddNewGear(int rank) {
    // The caller and the inventory share this one object, so later changes are seen by both.
    auto gear = std::make_shared<GearSoftData>(id, rank);
    GearInventory::Instance()->Add(gear);
    if (rank >= int(Rarety::Elite))
        RateUsData::Instance()->isItemEpic = true;
    return gear;
}
void GearHardData::Claim(int amount, std::string_view) {
    for (int i = 0; i < amount; ++i)
        AddNewGear(int(Rarety::Basic));
}
void DroneGearHardData::Claim(int, std::string_view) { AddNewGear(int(Rarety::Elite)); }

int DroneGearHardData::Primary(int statEvent, int level, int otherwise) const {
    for (const LevelStatData& stat : primaryStatDatas)
        if (stat.statData->statEvent == statEvent)
            return int(stat.values[std::min(size_t(level), stat.values.size() - 1)].Value);
    return otherwise;
}
