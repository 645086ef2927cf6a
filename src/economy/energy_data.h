#pragma once
// Runs cost energy. One comes back every ten minutes until there is a full store; more can be bought.
#include "app/game_data.h"
#include "economy/item.h"

struct BuyEnergyData {
    ItemStack item, price; // what one buy gives and costs
    int remainADay = 0;
    RECORD(item, price, remainADay)

    int currentRemain = 0; // today
    bool HasRemain() const { return currentRemain > 0; }
    void Reset() { currentRemain = remainADay; }
    void Keep(auto& fields) { fields(JSONKey::amount, currentRemain); }
};

class EnergyData : public SingletonAsset<EnergyData>, public IJSONData {
public:
    BuyEnergyData gemBuy, adsBuy;
    int maxEnergy = 30;
    ItemStack energyNeedToPlay; // a campaign run
    FIELDS(SingletonAsset<EnergyData>, gemBuy, adsBuy, maxEnergy, energyNeedToPlay)

    static constexpr int energyNeedToReload = 600; // seconds

    int GetMaxEnergy() const; // gear and abilities make the store larger
    bool CanCoundown() const; // there is room for more
    bool EnoughEnergyToPlay();

    // Gives what has come back since the last call, however long ago that was. A clock on the screen calls it
    // once a second.
    void GiveEnergyOffline();
    int StartCountAt() const { return startCountAt_; } // seconds until the next one

    void OnLoad() override { Reset(); }
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::gem, gemBuy, JSONKey::ads, adsBuy, JSONKey::quitTime, oldTimeQuit_,
               JSONKey::startCount, startCountAt_);
    }
    void FromJSON(const JSONNode& node) override;
    void AfterLoad() override { GiveEnergyOffline(); }
    void BeforeSave() override { GiveEnergyOffline(); }
    JSONNode ToJSON() const override;

private:
    int startCountAt_ = 0;
    double oldTimeQuit_ = 0; // when energy was last given
};
