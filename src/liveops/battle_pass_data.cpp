/*
 * Keeps the state of the battle pass: which levels are complete, and which of their rewards were
 * taken. A change of experience calls Upgrade, which completes at most one level for each call.
 * Claims go through Take, which sets the flag that makes Claimable refuse the same reward later.
 * At the end of a season, IsReset grants what is left before it clears the flags.
 */
#include "liveops/battle_pass_data.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"

ASSET(BattlePassData);
SAVED(BattlePassData, "battlePass");

void BattlePassData::OnLoad() {
    Reset();
    EventDispatcher::AddListener(EventKey::OnPassExpChanged, this, &BattlePassData::Upgrade);
}

float BattlePassData::Ratio() const {
    // Progress is also the index of the first incomplete level. It equals the list's size when no
    // such level is left, so it must be checked before it is used as an index.
    const size_t level = size_t(Progress());
    return level < datas.size()
               ? float(Inventory::Instance()->GetItem(ItemId::PassExp).a) / float(datas[level].pointTarget)
               : 1;
}

// Completes a level if there is enough experience. Experience beyond the level's target is lost.
void BattlePassData::Upgrade() {
    const size_t level = size_t(Progress());
    // The ratio has to exceed 1: with a target of 100, 100 points leave the level open and 101
    // complete it.
    if (level >= datas.size() || Ratio() <= 1)
        return;
    datas[level].isComplete = true;
    Inventory::Instance()->ClearQuietly(ItemId::PassExp);
}

// `level` must be a valid index; it isn't checked here.
bool BattlePassData::Claimable(size_t level, bool isFree) const {
    const BattlePassItemData& data = datas[level];
    return data.isComplete && !(isFree ? data.freeClamed : data.purchaseClamed);
}
bool BattlePassData::Claimable() const {
    return std::ranges::any_of(datas, [](const BattlePassItemData& level) {
        return level.isComplete && !(level.freeClamed && level.purchaseClamed);
    });
}

ItemClaim BattlePassItemData::Take(bool isFree) {
    (isFree ? freeClamed : purchaseClamed) = true;
    return isFree ? freeReward : purchaseReward;
}

std::vector<ItemClaim> BattlePassData::Claim(size_t level, bool isFree) {
    if (!Claimable(level, isFree))
        return {};
    return ItemExtension::Claim({datas[level].Take(isFree)});
}
std::vector<ItemClaim> BattlePassData::ClaimAvailable() {
    std::vector<ItemClaim> taken;
    for (size_t level = 0; level < datas.size(); ++level)
        for (bool isFree : {true, false})
            if (Claimable(level, isFree))
                taken.push_back(datas[level].Take(isFree));
    return ItemExtension::Claim(taken);
}

// ---- the season -------------------------------------------------------------------------------------------

bool BattlePassData::IsReset() {
    end_.CutTo(EndFromToday());
    if (end_.day > DayStamp::Today())
        return false;
    // This must come before Reset, because without the completion flags nothing is claimable. The
    // rewards are appended, so earlier ones that weren't shown yet stay in the list.
    for (const ItemClaim& reward : ClaimAvailable())
        leftOver.push_back(reward);
    Reset();
    Upgrade(); // the player keeps his experience, which can complete the new season's first level
    return true;
}

void BattlePassData::Reset() {
    end_ = {EndFromToday()};
    isComplete_ = false;
    for (BattlePassItemData& level : datas)
        level.isComplete = level.freeClamed = level.purchaseClamed = false;
}
