#pragma once
// Small tasks, new ones every day. What the game tells by events counts for the first one of its type. A finished one
// gives points when it is claimed, and at some points there are rewards.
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
    int missionID = 1; // its place in the list
    Picture icon;
    std::string nameMission, missionDescription;
    MissionType type = MissionType::Login;
    int pointTarget = 1;
    ItemClaim reward;           // so many points
    Ref<GameAction> gotoSource; // leads to where it is done
    RECORD(missionID, icon, nameMission, missionDescription, type, pointTarget, reward, gotoSource)

    int pointProgress = 0;
    bool isComplete = false; // claimed
    bool CanApply() const { return !isComplete && pointProgress >= pointTarget; }
};

struct DailyMissionProgressItemData {
    int id = 0, target = 0; // points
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
    void StartDay(); // new ones, when there's a new day
    void AddPointProgress(MissionType type, int value = 1);
    std::vector<ItemClaim> Apply(size_t mission); // what its points have brought, if anything

    void OnLoad() override;
    void Reset() override;
    void FromJSON(const JSONNode& node) override;
    JSONNode ToJSON() const override;

private:
    DayStamp day_; // that these missions are for
    int pointProgress_ = 0;
};
