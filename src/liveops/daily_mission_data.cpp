#include "liveops/daily_mission_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

ASSET(DailyMissionData);
SAVED(DailyMissionData, "dailyMission");

CONDITION(MissionClaimableCondition) { return DailyMissionData::Instance()->Claimable(); }

void DailyMissionData::OnLoad() {
    Reset();
    static constexpr int events[] = {
        // by type
        EventKey::OnLogin,          EventKey::OnCompleteChallenge,   EventKey::OnPlayConquerorMode,
        EventKey::OnBuyMoreEnergy,  EventKey::OnClaimMaxAfk,         EventKey::OnClaimDailyFree,
        EventKey::OnUpgradeGear,    EventKey::OnUpgradeShip,         EventKey::OnFuseGear,
        EventKey::OnUpgradeAbility, EventKey::OnPurchaseDailyPacks,  EventKey::OnOpenNormalChest,
        EventKey::OnOpenEliteChest, EventKey::OnPurchaseGemChipPack, EventKey::OnDefeatEnemy,
        EventKey::OnDefeatBoss};
    for (size_t type = 0; type < std::size(events); ++type)
        EventDispatcher::AddListener(events[type], this,
                                     [this, type] { AddPointProgress(MissionType(type)); });
}

void DailyMissionData::StartDay() {
    if (!day_.IsOver())
        return;
    Reset();
    AddPointProgress(MissionType::Login); // who plays past midnight is here, too
}

void DailyMissionData::AddPointProgress(MissionType type, int value) {
    StartDay();
    auto mission = std::ranges::find(datas, type, &DailyMissionItemData::type);
    if (mission != datas.end() && mission->pointProgress < mission->pointTarget)
        mission->pointProgress = std::min(mission->pointProgress + value, mission->pointTarget);
}

std::vector<ItemClaim> DailyMissionData::Apply(size_t index) {
    DailyMissionItemData& mission = datas[index];
    if (!mission.CanApply())
        return {};
    mission.isComplete = true;
    const int before = pointProgress_;
    pointProgress_ = std::min(before + mission.reward.amount, pointTarget);
    EventDispatcher::Dispatch(EventKey::OnInventoryChanged); // points are owned, too
    std::vector<ItemClaim> reached;
    for (const DailyMissionProgressItemData& milestone : progressDatas)
        if (milestone.target > before && milestone.target <= pointProgress_)
            for (ItemClaim reward : milestone.rewards) {
                if (reward.id == ItemId::RandomMaterial) // an hour's worth
                    reward.amount = std::max(
                        int(std::lround(LevelProgressData::Instance()->MaterialPerSecond() * 3600)), 1);
                reached.push_back(reward);
            }
    return ItemExtension::Claim(reached);
}

// ---- saving -----------------------------------------------------------------------------------------------

void DailyMissionData::Reset() {
    day_ = DayStamp::Today();
    pointProgress_ = 0;
    for (DailyMissionItemData& mission : datas) {
        mission.pointProgress = 0;
        mission.isComplete = false;
    }
}
void DailyMissionData::FromJSON(const JSONNode& node) {
    DayStamp before; // the save says the day before
    node.Read(JSONKey::checkinDay, before.day);
    node.Read(JSONKey::checkinYear, before.year);
    const DayStamp saved{std::clamp(before.day, 0, 366) + 1, before.year};
    if (saved.IsOver())
        return;
    day_ = saved;
    node.Read(JSONKey::progress, pointProgress_);
    pointProgress_ = std::clamp(pointProgress_, 0, pointTarget);
    for (size_t i = 0; i < datas.size(); ++i) {
        node[JSONKey::missionState][i].Read(datas[i].isComplete);
        node[JSONKey::missionProgress][i].Read(datas[i].pointProgress);
        datas[i].pointProgress = std::clamp(datas[i].pointProgress, 0, datas[i].pointTarget);
    }
}
JSONNode DailyMissionData::ToJSON() const {
    std::vector<bool> claimed;
    std::vector<int> counts;
    for (const DailyMissionItemData& mission : datas) {
        claimed.push_back(mission.isComplete);
        counts.push_back(mission.pointProgress);
    }
    return JSONNode()
        .Set(JSONKey::checkinDay, day_.day - 1)
        .Set(JSONKey::checkinYear, day_.year)
        .Set(JSONKey::progress, pointProgress_)
        .Set(JSONKey::completed, pointProgress_ >= pointTarget)
        .Set(JSONKey::missionState, claimed)
        .Set(JSONKey::missionProgress, counts);
}
