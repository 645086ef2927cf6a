#pragma once
// The campaign: six zones, each a list of waves, and how far the player has come. The first unfinished zone is
// the newest open one; winning it opens the next.
#include "app/game_data.h"
#include "combat/view/background_manager.h"
#include "runs/campaign/wave.h"

struct ZoneData {
    std::string nameZone;
    float difficultMultiplier = 1; // scales the stats of everything in the zone
    std::vector<Ref<ConquerorWaveData>> waveDatas;
    ZoneBackground background;
    // The ids in EnemyData (from 1) of everything that can be spawned, and how many copies of each are made
    // in advance.
    std::vector<int> enemyIds, bossIds, minibossIds, trapIds, chestIds;
    int enemyNumberPreload = 0, bossNumberPreload = 0, minibossNumberPreload = 0, trapNumberPreload = 0,
        chestNumberPreload = 0;
    RECORD(nameZone, difficultMultiplier, waveDatas, background, enemyIds, bossIds, minibossIds, trapIds,
           chestIds, enemyNumberPreload, bossNumberPreload, minibossNumberPreload, trapNumberPreload,
           chestNumberPreload)

    bool firstUnlock = false; // the arrow to this zone says "New" until the player taps it or plays the zone
    int highestWave = 0;      // waves done in the best run
    int currentWave = 0;      // the wave that is being played, from 1

    int MaxWave() const { return int(waveDatas.size()); }
    // highestWave is greater than MaxWave() if the zone had more waves in an earlier version of the game.
    bool IsWon() const { return highestWave >= MaxWave(); }
    // Despite its name, also true when only the last wave is missing.
    bool IsCompleted() const { return highestWave >= MaxWave() - 1; }
    float GetRate(bool win) const { return win ? 1 : float(currentWave) / float(MaxWave()); }
    // Raises highestWave to `wave`, or to `wave` - 1 if `isTutorial` is true.
    void SetHighestWave(int wave, bool isTutorial);
    void PreloadIngame() const;

    void Keep(auto& fields) { fields(JSONKey::highestWave, highestWave, JSONKey::firstUnlock, firstUnlock); }
};

class ConquerorData : public SingletonAsset<ConquerorData>, public IJSONData {
public:
    static constexpr int TotalZone = 6;

    std::vector<ZoneData> zoneDatas;
    ZoneData tutorialZone, trialZone;
    FIELDS(SingletonAsset<ConquerorData>, zoneDatas, tutorialZone, trialZone)

    int currentZoneIndex = 0; // the zone that is being played, or that home shows when it opens; from 0
    int unlockZoneIndex = 0;  // the newest open zone, from 0
    // These two flags describe the current run, or the last one.
    bool IsTut = false;         // the run is the introduction
    bool IsTutPlayGame = false; // the run is the introduction or the first run after it

    bool IsNewestZone() const { return currentZoneIndex >= unlockZoneIndex; }
    ZoneData& CurrentZone() { return zoneDatas[size_t(currentZoneIndex)]; }
    // The zone whose waves a run plays. A trial and the introduction have zones of their own.
    ZoneData& ZoneOfRun(bool isTrial);

    bool IsCurrentZoneHasPass(int index) const { return index < unlockZoneIndex; }
    bool SetCurrentZone(int zone); // returns false if there is no such zone
    // Counts the current zone as won, and opens the next zone; returns false if there is no next zone.
    bool SetNextUnlockZone();
    void SetFirstTimePlay() { firstTime_ = !firstTime_; }
    void SetFirstLoseStatus() { firstLose_ = !firstLose_; }

    void Check() const override;
    void OnLoad() override { Reset(); }
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::firstTime, firstTime_, JSONKey::firstLose, firstLose_, JSONKey::unlockZone,
               unlockZoneIndex, JSONKey::currentZone, currentZoneIndex, JSONKey::rewards, giveRewards_);
        fields.Entries(JSONKey::data, zoneDatas);
    }
    void FromJSON(const JSONNode& node) override;
    void AfterLoad() override;
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    bool firstTime_ = false, firstLose_ = false;
    int giveRewards_ = 0;
};
