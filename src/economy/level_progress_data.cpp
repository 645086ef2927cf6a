/*
 * Turns experience into levels and pays out a reward for each one. AddExp adds to the stock, lets
 * UpgradeLevel spend it level by level, then announces the change. Rows of `expProgress` are
 * indexed by level, a rule that Check enforces. Milestones are independent of levels: the first
 * unclaimed one counts as the current one.
 */
#include "economy/level_progress_data.h"
#include "economy/inventory.h"
#include "foundation/event_dispatcher.h"

ASSET(LevelProgressData);
SAVED(LevelProgressData, "levelProgress");

// If two rows name the same level, only the first one counts.
std::vector<int> UnlockFeature::GetUnlockMods(int level) const {
    auto row = std::ranges::find(unlockMode, level, &UnlockMods::levelUnlock);
    return row == unlockMode.end() ? std::vector<int>() : row->modIDs;
}

// ---- levels

int LevelProgressData::GetMaxExpInLevel() const {
    // Row n holds the cost of reaching level n, hence the + 1; the cap keeps the highest level
    // inside the table.
    return expProgress[std::min(size_t(currentLv_) + 1, expProgress.size() - 1)].exp;
}

void LevelProgressData::AddExp(int amount) {
    newLevelUnlock = false;
    // The sum is taken in 64 bits, so a huge gain stops at the int limit instead of overflowing.
    ownedExp_ = int(std::clamp<int64_t>(int64_t(ownedExp_) + amount, 0, std::numeric_limits<int>::max()));
    if (Upgradeable())
        UpgradeLevel();
    EventDispatcher::Dispatch<EventKey::OnExpChange>();
}

void LevelProgressData::UpgradeLevel() {
    do {
        // The cost must be taken before the level rises, because GetMaxExpInLevel reads the level.
        // With 250 experience at level 0 and costs of 100, 120 and 150, the loop ends at level 2
        // with 30 left, after two rewards.
        ownedExp_ -= GetMaxExpInLevel();
        ++currentLv_;
        Inventory::Instance()->Add(LevelReward(currentLv_), "exp_progress");
        if (currentLv_ + 1 >= unlockFeature.levelUnlockAbility)
            onAbilityPoint();
    } while (Upgradeable());
    newLevelUnlock = true;
    EventDispatcher::Dispatch(EventKey::OnLevelSystemUp);
}

std::vector<ItemStack> LevelProgressData::LevelReward(int level) const {
    if (level < 0 || level >= int(expProgress.size()))
        return {};
    const ExpProgressInfor& row = expProgress[size_t(level)];
    std::vector<ItemStack> reward = row.rewards;
    // Coins ignore the amount in the row: at level 4 the income is 100 an hour, so a
    // `chipAfkPoint` of 4 makes about 400.
    for (ItemStack& stack : reward)
        if (stack.i == ItemId::Coin)
            stack.a = int(ChipPerSecond(level) * float(row.chipAfkPoint) * 3600);
    return reward;
}

// ---- milestones

int LevelProgressData::GetMinLevelClaimable() const {
    auto first = std::ranges::find(rewards, false, &LevelProcessReward::claimed);
    return first == rewards.end() ? -1 : int(first - rewards.begin());
}
LevelProgressData::Point LevelProgressData::Milestone(int offset) const {
    int last = int(rewards.size()) - 1, current = GetMinLevelClaimable();
    // When all are claimed, the last milestone counts as current. With 10 milestones, an offset of
    // 1 then wants index 10, which gives wave -1 and the last zone.
    int wanted = (current < 0 ? last : current) + offset;
    const LevelProcessReward& reward = rewards[size_t(std::clamp(wanted, 0, last))];
    return {wanted < 0 || wanted > last ? -1 : reward.wave, reward.zone};
}

// ---- saving

void LevelProgressData::Check() const {
    if (expProgress.empty() || rewards.empty())
        throw BadData("'expProgress' needs a level, and 'rewards' needs a milestone");
    for (size_t i = 0; i < expProgress.size(); ++i)
        if (expProgress[i].level != std::to_string(i))
            throw BadData("in row " + std::to_string(i) +
                          " of 'expProgress', 'level' must be the row's number, not '" +
                          expProgress[i].level + "'");
}
void LevelProgressData::Reset() {
    currentLv_ = ownedExp_ = 0;
    pointLevelup = 1;
    for (LevelProcessReward& reward : rewards)
        reward.claimed = false;
}
void LevelProgressData::FromJSON(const JSONNode& node) {
    JSONNode data = node[JSONKey::data];
    data.Read(JSONKey::level, currentLv_);
    data.Read(JSONKey::exp, ownedExp_);
    // Keeps a saved level inside the table. SkipNewLevels must come after this, since it copies
    // the level.
    currentLv_ = std::clamp(currentLv_, 0, int(expProgress.size()) - 1);
    ownedExp_ = std::max(ownedExp_, 0);
    SkipNewLevels();
    JSONNode claimed = data[JSONKey::progress];
    for (size_t i = 0; i < rewards.size(); ++i)
        claimed[i].Read(rewards[i].claimed);
}
JSONNode LevelProgressData::ToJSON() const {
    std::vector<bool> claimed;
    for (const LevelProcessReward& reward : rewards)
        claimed.push_back(reward.claimed);
    return JSONNode().Set(JSONKey::data, JSONNode()
                                             .Set(JSONKey::level, currentLv_)
                                             .Set(JSONKey::exp, ownedExp_)
                                             .Set(JSONKey::progress, claimed));
}
