/*
 * Draws the gear for a win from one pool, and rejects data that the mode can't run with.
 */
#include "runs/gear/gear_mode_data.h"
#include "runs/gear_pool.h"

ASSET(GearModeData);
SAVED(GearModeData, "gearMode");

std::vector<Gear> GearModeData::ClaimReward() const {
    const GearModeInfo& info = GetInfo();
    std::vector<Gear> won;
    // The position in the list is the rank: {2, 1} gives two pieces of rank 0 and one of rank 1.
    for (int rank = 0; rank < int(info.rewardCount.size()); ++rank)
        for (int i = 0; i < info.rewardCount[size_t(rank)]; ++i)
            won.push_back(DrawGear(*gearCollector)->AddNewGear(rank));
    // Each bonus piece rolls for itself.
    for (int rank = 0; rank < int(info.bonusCount.size()); ++rank)
        for (int i = 0; i < info.bonusCount[size_t(rank)]; ++i)
            if (RandomHelper::RandomWithProbability(info.percentChance))
                won.push_back(DrawGear(*gearCollector)->AddNewGear(rank));
    return won;
}

void GearModeData::Check() const {
    // ClaimReward() uses the drawn piece without a test for null.
    CheckGearPool(gearCollector);
    gearWaveData.Check();
    auto lacksTurns = [](const GearModeInfo& tier) {
        return tier.enemyNeed.size() < 5 || tier.timeLimit < 1;
    };
    // A currentGearInfo without a timeLimit isn't in use, so it isn't checked.
    if (GearModeInfos.empty() || std::ranges::any_of(GearModeInfos, lacksTurns) ||
        (currentGearInfo.timeLimit && lacksTurns(currentGearInfo)))
        throw BadData("there must be a tier, and each needs a timeLimit and five numbers in enemyNeed");
}
