#include "economy/energy_data.h"
#include "combat/ship/player_stat_manager.h"
#include "economy/inventory.h"

ASSET(EnergyData);
SAVED(EnergyData, "energy");

int EnergyData::GetMaxEnergy() const { return maxEnergy + PlayerStatManager::Instance()->maxEnergy.Value(); }
bool EnergyData::CanCoundown() const {
    return Inventory::Instance()->GetItem(ItemId::Energy).a < GetMaxEnergy();
}
bool EnergyData::EnoughEnergyToPlay() {
    GiveEnergyOffline();
    return Inventory::Instance()->Enough(energyNeedToPlay);
}

void EnergyData::GiveEnergyOffline() {
    double now = Calendar::SecondsSinceYearOne();
    int room = GetMaxEnergy() - Inventory::Instance()->GetItem(ItemId::Energy).a;
    // Ignores the time since the last call if the energy is at its maximum, or if the clock was set back.
    if (room <= 0 || now < oldTimeQuit_) {
        oldTimeQuit_ = now;
        return;
    }
    auto elapsed = int64_t(now - oldTimeQuit_);
    oldTimeQuit_ += double(elapsed); // keeps the fraction of a second for the next call
    if (elapsed < startCountAt_) {
        startCountAt_ -= int(elapsed);
        return;
    }
    int64_t sinceFirst = elapsed - startCountAt_; // seconds since the first new energy point came
    startCountAt_ = int(energyNeedToReload - sinceFirst % energyNeedToReload);
    int64_t back = 1 + sinceFirst / energyNeedToReload;
    Inventory::Instance()->Add(ItemId::Energy, int(std::min<int64_t>(back, room)));
}

void EnergyData::RefillDaily() {
    if (!day_.Renew())
        return;
    gemBuy.Refill();
    adsBuy.Refill();
}

void EnergyData::Reset() {
    day_ = {};
    RefillDaily();
    startCountAt_ = 0;
    oldTimeQuit_ = Calendar::SecondsSinceYearOne();
}

void EnergyData::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    oldTimeQuit_ = std::max(oldTimeQuit_, 0.0);
    startCountAt_ = std::clamp(startCountAt_, 0, energyNeedToReload);
    std::string midnight;
    if (node.Read(JSONKey::day, midnight))
        day_ = {DayStamp::OfMoment(ReadMoment(midnight))};
}
JSONNode EnergyData::ToJSON() const {
    return JSONNode::FieldsOf(*this).Set(JSONKey::day, MomentText(day_.day.Midnight()));
}
