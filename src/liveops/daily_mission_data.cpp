/*
 * Counts game events for the daily missions, turns claimed missions into points and gives the
 * rewards of the milestones that these points reach. OnLoad() registers one listener for each
 * counted event, AddPointProgress() passes the event to the one mission of its type, and Apply()
 * claims a finished mission. The progress lives in the asset's own mission entries, so Reset() has
 * to clear it there, and FromJSON() calls Reset() before it reads the save.
 */
#include "liveops/daily_mission_data.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"
#include "liveops/home_badges.h"
#include <set>

ASSET(DailyMissionData);
SAVED(DailyMissionData, "dailyMission");

// True if the missions button shows its badge. This button also leads to the challenges.
class MissionClaimableCondition : public GameCondition {
public:
    Need<GameCondition> newChallengeCondition, challengeClaimableCondition;
    FIELDS(GameCondition, newChallengeCondition, challengeClaimableCondition)
    bool CheckCondition() const override {
        // One badge stands for three reasons. The first that holds is enough, and the conditions
        // after it aren't checked then.
        return DailyMissionData::Instance()->Claimable() || newChallengeCondition->CheckCondition() ||
               challengeClaimableCondition->CheckCondition();
    }
};
ASSET(MissionClaimableCondition);

void DailyMissionData::OnLoad() {
    Reset();
    using enum MissionType;
    // CompleteChallenge isn't in this list, because ChallengeData counts it itself.
    static constexpr std::pair<MissionType, int> counted[] = {
        {Login, EventKey::OnLogin},
        {PlayConquerorMode, EventKey::OnPlayConquerorMode},
        {BuyEnergy, EventKey::OnBuyMoreEnergy},
        {ClaimAFKReward, EventKey::OnClaimMaxAfk},
        {ClaimDailyFreePack, EventKey::OnClaimDailyFree},
        {UpgradeGearSlot, EventKey::OnUpgradeGear},
        {UpgradeShip, EventKey::OnUpgradeShip},
        {FuseGear, EventKey::OnFuseGear},
        {UpgradeAbility, EventKey::OnUpgradeAbility},
        {PurchaseDailyPack, EventKey::OnPurchaseDailyPacks},
        {OpenNormalChest, EventKey::OnOpenNormalChest},
        {OpenEliteChest, EventKey::OnOpenEliteChest},
        {PurchaseGemChipPack, EventKey::OnPurchaseGemChipPack},
        {DefeatEnemy, EventKey::OnDefeatEnemy},
        {DefeatBoss, EventKey::OnDefeatBoss}};
    // The types that no mission has yet. Each type can have only one mission, because an event counts for
    // only one mission.
    std::set<MissionType> open{CompleteChallenge};
    for (const auto& [type, event] : counted)
        open.insert(type);
    // Each mission takes its type out of the set. A second mission of the same type, or one whose
    // type has no event, finds nothing to erase, so loading fails here instead of leaving a
    // mission that nobody can finish.
    for (const DailyMissionItemData& mission : datas)
        if (!open.erase(mission.type))
            throw BadData(Format("\"{0}\" can't be finished: its type needs an event in "
                                 "daily_mission_data.cpp, and only one mission may have it",
                                 mission.nameMission));
    // The handler keeps its own copy of the type and passes no value, so each event counts as 1.
    for (const auto& site : counted)
        EventDispatcher::AddListener(site.second, this,
                                     [this, type = site.first] { AddPointProgress(type); });
}

void DailyMissionData::AddPointProgress(MissionType type, int value) {
    // Finds the first mission of this type, which is also the only one, because OnLoad() rejects
    // duplicates.
    auto mission = std::ranges::find(datas, type, &DailyMissionItemData::type);
    if (mission == datas.end() || mission->pointProgress >= mission->pointTarget)
        return;
    // Progress stops at the target: at 8 of 10, a value of 5 gives 10.
    mission->pointProgress = std::min(mission->pointProgress + value, mission->pointTarget);
    // Full missions have returned above, so the badges are updated only by the step that reaches
    // the target, not by every event. This matters because each update hides the badge for new
    // challenges.
    if (mission->CanApply())
        HomeBadges::Missions().onUpdate();
}

// Claims a mission. If the clock was wrong, the date of the missions can be in the future. The first claim
// changes this date to today.
std::vector<ItemClaim> DailyMissionData::Apply(size_t index) {
    DailyMissionItemData& mission = datas[index];
    if (!mission.CanApply())
        return {};
    // Must run before `isComplete` is set below, or the first claim would no longer be recognised
    // as the first.
    if (std::ranges::none_of(datas, &DailyMissionItemData::isComplete))
        day_ = std::min(day_, DayStamp::Today());
    mission.isComplete = true;
    const int before = pointProgress_;
    pointProgress_ = std::min(before + mission.reward.amount, pointTarget);
    HomeBadges::Missions().onUpdate();
    std::vector<ItemClaim> reached;
    // Gives only the milestones that this claim has passed. Going from 40 to 70 points gives those
    // at 50 and 70, but not the one at 40, which an earlier claim gave. One claim can reach
    // several milestones, and none above `pointTarget` can be reached.
    for (const DailyMissionProgressItemData& milestone : progressDatas)
        if (milestone.target > before && milestone.target <= pointProgress_)
            reached.insert(reached.end(), milestone.rewards.begin(), milestone.rewards.end());
    return ItemExtension::Claim(reached);
}

// Sets the amount of random materials to an hour's idle income.
void DailyMissionData::AssignProgressRewards() {
    // The amount is written into the asset's own milestones and stays until the next Reset(), even
    // if the account advances meanwhile. The id remains RandomMaterial, so that Reset() finds the
    // reward again.
    for (DailyMissionProgressItemData& milestone : progressDatas)
        for (ItemClaim& reward : milestone.rewards)
            if (reward.id == ItemId::RandomMaterial)
                reward.amount = LevelProgressData::Instance()->MaterialsIn(1);
}

// ---- saving -----------------------------------------------------------------------------------------------

void DailyMissionData::Reset() {
    day_ = DayStamp::Today();
    pointProgress_ = 0;
    for (DailyMissionItemData& mission : datas) {
        mission.pointProgress = 0;
        mission.isComplete = false;
    }
    AssignProgressRewards();
}
void DailyMissionData::FromJSON(const JSONNode& node) {
    Reset();
    node.ReadFields(*this);
    // The date is checked before the missions' states are read. If the day is over, Reset() also
    // drops the points that were just read.
    if (day_.IsOver())
        return Reset();
    pointProgress_ = std::clamp(pointProgress_, 0, pointTarget);
    // Saved states belong to missions by their position in `datas`, not by `missionID`, so a new
    // order of the list would give them to other missions. The clamp handles a target that has
    // become smaller: a saved 12 with a target of 10 becomes 10.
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
    // Keep() covers only the date and the points, so the lists for the missions are added here, in
    // the order of `datas`. The `completed` entry is derived from the points, and FromJSON()
    // doesn't read it.
    return JSONNode::FieldsOf(*this)
        .Set(JSONKey::completed, pointProgress_ >= pointTarget)
        .Set(JSONKey::missionState, claimed)
        .Set(JSONKey::missionProgress, counts);
}
