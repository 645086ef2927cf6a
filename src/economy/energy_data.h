#pragma once
// Runs cost energy. The player gets one energy point every ten minutes, up to the maximum, and can buy more.
#include "app/dates.h"
#include "app/game_data.h"
#include "economy/item.h"

struct BuyEnergyData {
    ItemStack item, price; // what one purchase gives, and its price
    int remainADay = 0;
    RECORD(item, price, remainADay)

    int currentRemain = 0; // purchases left today; those for gems have no limit
    bool HasRemain() const { return currentRemain > 0; }
    void Refill() { currentRemain = remainADay; }
    void Keep(auto& fields) { fields(JSONKey::amount, currentRemain); }
};

class EnergyData : public SingletonAsset<EnergyData>, public IJSONData {
public:
    BuyEnergyData gemBuy, adsBuy;
    int maxEnergy = 30;
    ItemStack energyNeedToPlay; // the price of a campaign run
    FIELDS(SingletonAsset<EnergyData>, gemBuy, adsBuy, maxEnergy, energyNeedToPlay)

    static constexpr int energyNeedToReload = 600; // one energy point regenerates in this many seconds

    int GetMaxEnergy() const; // includes the bonus of gear and abilities
    bool CanCoundown() const; // the player has less energy than the maximum
    bool EnoughEnergyToPlay();

    // Grants the energy that has regenerated since the last call. The energy counter calls it once a second.
    void GiveEnergyOffline();
    int StartCountAt() const { return startCountAt_; } // seconds until the player gets the next energy point

    void OnLoad() override { Reset(); }
    void Reset() override;
    void Keep(auto& fields) {
        fields(JSONKey::gem, gemBuy, JSONKey::ads, adsBuy, JSONKey::quitTime, oldTimeQuit_,
               JSONKey::startCount, startCountAt_);
    }
    void FromJSON(const JSONNode& node) override;
    void RefillDaily() override;
    void AfterLoad() override { GiveEnergyOffline(); }
    void BeforeSave() override { GiveEnergyOffline(); }
    JSONNode ToJSON() const override;

private:
    CountedDay day_; // the day for which `currentRemain` counts
    int startCountAt_ = 0;
    double oldTimeQuit_ = 0; // when GiveEnergyOffline last counted the time
};
