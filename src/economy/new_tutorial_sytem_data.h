#pragma once
// Which lessons the player has had, and two gifts that belong to them.
#include "app/game_data.h"
#include "app/player_facts.h"
#include "economy/item.h"

class NewTutorialSytemData : public SingletonAsset<NewTutorialSytemData>, public IJSONData, public Schooling {
public:
    ItemStack rewardKey, rewardEnergy;
    bool firstConditonInfinity = true; // allows the endless mode's lesson; each won zone sets it anew
    FIELDS(SingletonAsset<NewTutorialSytemData>, rewardKey, rewardEnergy, firstConditonInfinity)

    bool finishTutorialIntroduce = false, finishTutorialOpenChest = false, finishTutorialEquipment = false,
         finishTutorialPlayGame = false, finishInfinityTutorial = false;
    int showTime = 0;               // home scenes since the launch; not saved
    bool FinishAllTutorial() const; // without the endless mode's lesson
    void FinishIntroduction();      // also hands out the two gifts
    void FinishTutorials();         // marks every lesson as done

    bool IsNewPlayer() const override { return !finishTutorialIntroduce; }
    bool BackKeyWorks() const override { return finishTutorialEquipment; }
    bool PopupsOpenThemselves() const override { return FinishAllTutorial(); }

    // Each gift is given only once.
    void GetRewardKey(); // unless the player has one
    void GetRewardEnergy();

    void OnLoad() override;
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::introduce, finishTutorialIntroduce, JSONKey::chest, finishTutorialOpenChest,
               JSONKey::equipment, finishTutorialEquipment, JSONKey::gameplay, finishTutorialPlayGame,
               JSONKey::infinity, finishInfinityTutorial, JSONKey::key, gaveKey_, "energy", gaveEnergy_);
    }
    void FromJSON(const JSONNode& node) override { node.ReadFields(*this); }
    JSONNode ToJSON() const override { return JSONNode::FieldsOf(*this); }

private:
    bool gaveKey_ = false, gaveEnergy_ = false;
};
