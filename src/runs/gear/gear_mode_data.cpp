#include "runs/gear/gear_mode_data.h"

ASSET(GearModeData);
SAVED(GearModeData, "gearMode");

std::vector<Gear> GearModeData::ClaimReward() const {
    const GearModeInfo& info = GetInfo();
    std::vector<Gear> won;
    for (int rank = 0; rank < int(info.rewardCount.size()); ++rank)
        for (int i = 0; i < info.rewardCount[size_t(rank)]; ++i)
            won.push_back(ClaimGear(rank));
    for (int rank = 0; rank < int(info.bonusCount.size()); ++rank)
        for (int i = 0; i < info.bonusCount[size_t(rank)]; ++i)
            if (RandomHelper::RandomWithProbability(info.percentChance))
                won.push_back(ClaimGear(rank));
    return won;
}

Gear GearModeData::ClaimGear(int rank) const {
    Ref<Item> gear = RandomHelper::RandomInCollection(gearCollector->items);
    return static_cast<GearHardData&>(*gear).AddNewGear(rank);
}
