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
    const size_t level = size_t(Progress());
    return level < datas.size()
               ? float(Inventory::Instance()->GetItem(ItemId::PassExp).a) / float(datas[level].pointTarget)
               : 1;
}

// What is beyond the level's points is lost.
void BattlePassData::Upgrade() {
    const size_t level = size_t(Progress());
    if (level >= datas.size() || Ratio() <= 1)
        return;
    datas[level].isComplete = true;
    Inventory::Instance()->Remove(Inventory::Instance()->GetItem(ItemId::PassExp));
}

bool BattlePassData::Claimable(size_t level, bool isFree) const {
    const BattlePassItemData& data = datas[level];
    return data.isComplete && !(isFree ? data.freeClaimed : data.purchaseClaimed);
}
bool BattlePassData::Claimable() const {
    return std::ranges::any_of(datas, [](const BattlePassItemData& level) {
        return level.isComplete && !(level.freeClaimed && level.purchaseClaimed);
    });
}

std::vector<ItemClaim> BattlePassData::Claim(size_t level, bool isFree) {
    if (!Claimable(level, isFree))
        return {};
    BattlePassItemData& data = datas[level];
    (isFree ? data.freeClaimed : data.purchaseClaimed) = true;
    return ItemExtension::Claim({isFree ? data.freeReward : data.purchaseReward});
}
std::vector<ItemClaim> BattlePassData::ClaimAvailable() {
    std::vector<ItemClaim> given;
    for (size_t level = 0; level < datas.size(); ++level)
        for (bool isFree : {true, false})
            for (const ItemClaim& reward : Claim(level, isFree)) {
                auto same = std::ranges::find(given, reward.id, &ItemClaim::id);
                if (same == given.end())
                    given.push_back(reward);
                else
                    same->amount += reward.amount;
            }
    return given;
}

std::vector<ItemClaim> BattlePassData::StartSeason() {
    if (TimeLeft() > 0)
        return {};
    std::vector<ItemClaim> left = ClaimAvailable();
    Reset();
    return left;
}

// ---- saving -----------------------------------------------------------------------------------------------

void BattlePassData::Reset() {
    end_ = DayStamp::Today();
    end_.day += timePerSeason; // maybe beyond the year's last
    for (BattlePassItemData& level : datas)
        level.isComplete = level.freeClaimed = level.purchaseClaimed = false;
}
void BattlePassData::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    end_ = end_.AtMost(timePerSeason);
}
