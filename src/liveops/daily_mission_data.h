#pragma once
// Small daily tasks. Each claimed mission gives points, and the points bring rewards. New missions come when
// the save is loaded on a new day. They don't come at midnight, so that the player can claim the missions
// that he has finished.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"
#include "foundation/game_action.h"

enum class MissionType {
    Login,
    CompleteChallenge,
    PlayConquerorMode,
    BuyEnergy,
    ClaimAFKReward,
    ClaimDailyFreePack,
    UpgradeGearSlot,
    UpgradeShip,
    FuseGear,
    UpgradeAbility,
    PurchaseDailyPack,
    OpenNormalChest,
    OpenEliteChest,
    PurchaseGemChipPack,
    DefeatEnemy,
    DefeatBoss
};

struct DailyMissionItemData {
    int missionID = 1; // the mission's number in the list
    Picture icon;
    std::string nameMission, missionDescription;
    MissionType type = MissionType::Login;
    int pointTarget = 1;
    ItemClaim reward;           // the amount is the number of points that the mission gives
    Ref<GameAction> gotoSource; // opens the screen where the player can do the mission
    RECORD(missionID, icon, nameMission, missionDescription, type, pointTarget, reward, gotoSource)

    int pointProgress = 0;
    bool isComplete = false; // the player has claimed the mission's reward
    bool CanApply() const { return !isComplete && pointProgress >= pointTarget; }
};

struct DailyMissionProgressItemData {
    int id = 0, target = 0; // `target`: the points needed for this milestone
    std::string progressName, progressDescription;
    std::vector<ItemClaim> rewards;
    RECORD(id, target, progressName, progressDescription, rewards)
};

class DailyMissionData : public SingletonAsset<DailyMissionData>, public IJSONData {
public:
    std::string nameEvent;
    int pointTarget = 100;
    std::vector<DailyMissionItemData> datas;
    std::vector<DailyMissionProgressItemData> progressDatas;
    FIELDS(SingletonAsset<DailyMissionData>, nameEvent, pointTarget, datas, progressDatas)

    int PointProgress() const { return pointProgress_; }
    bool Claimable() const { return std::ranges::any_of(datas, &DailyMissionItemData::CanApply); }
    void AddPointProgress(MissionType type, int value = 1);
    // Claims a mission. Returns the rewards of the milestones that its points have reached.
    std::vector<ItemClaim> Apply(size_t mission);

    void OnLoad() override;
    void Reset() override;
    void Keep(auto& fields) {
        // The save contains the day before `day_`, because earlier versions saved it like this.
        DayStamp before = day_ - 1;
        before.Keep(fields, JSONKey::checkinDay, JSONKey::checkinYear);
        day_ = before + 1;
        fields(JSONKey::progress, pointProgress_);
    }
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;

private:
    void AssignProgressRewards();
    DayStamp day_; // the day of these missions
    int pointProgress_ = 0;
};
