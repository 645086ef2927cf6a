/*
 * Decides what an opening yields, and keeps the state that outlasts it: the count to the next
 * special opening and the wait for the free one. OpenChest rolls a rank, then an item, and
 * announces the gear. Missions hear of the opening only through CountOpening.
 */
#include "shop/chest_item.h"
#include "app/dates.h"
#include "economy/inventory.h"
#include "economy/new_tutorial_sytem_data.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include "hangar/gear_data.h"

ASSET(ChestItem);

std::shared_ptr<GearSoftData> ChestItem::OpenChest() {
    const bool special = IsSpecialOpen();
    // With `numberSpecialOpen` at 10, the count falls from 10 to 1 over nine normal openings; the
    // tenth is special and sets it back to 10.
    currentNumberSpectialOpen_ = special ? numberSpecialOpen : CurrentNumberSpectialOpen() - 1;
    const auto& table = special ? specialData : normalData;
    int row = RandomHelper::RandomWithPercent(table);
    int rank = row < 0 ? table.back().rank : table[size_t(row)].rank;

    std::vector<Ref<Item>> pool = gearCollector->items;
    // Until the lesson on gear is over, chests give common gear and no drones.
    if (!NewTutorialSytemData::Instance()->finishTutorialEquipment) {
        // This is a position in `gearCollector`: only its first 20 items stay, so their order
        // matters.
        constexpr size_t withoutDrones = 20;
        if (!special) // special openings keep their rank: the shop has promised "Rare or better"
            rank = int(Rarety::Common);
        pool.resize(std::min(pool.size(), withoutDrones));
    }
    Ref<Item> picked = RandomHelper::RandomInCollection(pool);
    auto* gear = dynamic_cast<GearHardData*>(picked.Find());
    Gear fresh = gear ? gear->AddNewGear(rank) : nullptr;
    EventDispatcher::Dispatch(EventKey::OnOpenChest{fresh.get()});
    return fresh;
}

void ChestItem::CountOpening() const {
    EventDispatcher::Dispatch(keyOpen.i == ItemId::NormalKey ? EventKey::OnOpenNormalChest
                                                             : EventKey::OnOpenEliteChest);
}

std::string ChestItem::GetSpecialDescription() const {
    return Format("{0} <b><size=30><color=yellow>{1}</color></size></b> times", specialDescription,
                  CurrentNumberSpectialOpen());
}

void ChestItem::GiveFreeKey() {
    if (isOpenFreeWithAds || !IsGetFreeReady())
        return;
    // Restarts the wait first, so that the next call gives no second key.
    ResetFreeOpen();
    Inventory::Instance()->Add(keyOpen.i, 1);
}

// ---- saving

void ChestItem::Check() const {
    for (const auto* table : {&normalData, &specialData}) {
        // An empty table adds up to 0 and is rejected too. OpenChest relies on this when it reads
        // the last row.
        int sum = 0;
        for (const RankGearProbability& row : *table)
            sum += row.probability;
        if (sum != 100)
            throw BadData("the percents of a table must add up to 100");
    }
}
void ChestItem::Reset() {
    currentNumberSpectialOpen_ = numberSpecialOpen;
    ResetFreeOpen();
}
void ChestItem::FromJSON(const JSONNode& node) {
    node.Read(JSONKey::specialNumber, currentNumberSpectialOpen_);
    if (std::string ready; node.Read(JSONKey::readyTime, ready))
        free_.Load(ReadMoment(ready), FreeSeconds());
}
JSONNode ChestItem::ToJSON() const {
    return JSONNode()
        .Set(JSONKey::specialNumber, CurrentNumberSpectialOpen())
        .Set(JSONKey::readyTime, MomentText(free_.ReadyAt()));
}
