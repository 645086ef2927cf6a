#pragma once
// Records which lessons the player has finished, and gives him the introduction's two gifts: a key and
// energy.
#include "app/game_data.h"
#include "app/player_facts.h"
#include "economy/item.h"

class NewTutorialSytemData : public SingletonAsset<NewTutorialSytemData>, public IJSONData, public Schooling {
public:
    ItemStack rewardKey, rewardEnergy;
    // Allows the endless mode's lesson. A win in zones 1 to 4 forbids it until the game starts again.
    bool firstConditonInfinity = true;
    FIELDS(SingletonAsset<NewTutorialSytemData>, rewardKey, rewardEnergy, firstConditonInfinity)

    bool finishTutorialIntroduce = false, finishTutorialOpenChest = false, finishTutorialEquipment = false,
         finishTutorialPlayGame = false, finishInfinityTutorial = false;
    int showTime = 0;               // how often home was opened since the game started; not saved
    bool FinishAllTutorial() const; // ignores the lesson on the endless mode
    void FinishIntroduction();      // also gives the player the key and the energy
    void FinishTutorials();         // marks every lesson as done

    bool IsNewPlayer() const override { return !finishTutorialIntroduce; }
    bool BackKeyWorks() const override { return finishTutorialEquipment; }
    bool PopupsOpenThemselves() const override { return FinishAllTutorial(); }

    // Each gift is given only once.
    void GetRewardKey(); // gives no key if the player already has one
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
