#pragma once
// The ship's hit points, what heals them, and what its health bar shows.
#include "combat/character_base.h"
#include "foundation/countdowner.h"

class ShipHealth : public CharacterHealth {
public:
    FIELDS(CharacterHealth)
    static constexpr float kWeak = 0.2f; // with less than this share of its hit points, the ship is in danger

    // Raised with the healed hit points. Both events make green signs rise from the ship. After onHpUp, the
    // screen's edge also turns green.
    Event<int> onHpUp, onBloodSucking;
    Event<> onMaxHpUp;      // a card raised the maximum
    Event<bool> onShowBar;  // whether to show the health bar
    Event<> onRegeneration; // regeneration has started

    enum class Healed { Quietly, BloodSucking, HpUp };
    void AddHpWithHealingEffect(int hp, Healed how = Healed::Quietly);
    void AddHp_ModHPMax(int hp);
    void AddFullHP() override;
    // Call it when the maximum falls: hit points above the maximum are lost.
    void ResetHpAttachMaxHp() { SetCurrentHp(CurrentHp()); }

    // Starts the regeneration: it heals a share of the maximum at once and then every `timeDuration` seconds.
    // After a hit, it pauses for `timeCountdown` seconds. Each further call makes the regeneration stronger.
    void StartHealHPByPercentLoop(float timeDuration, float timeCountdown, float percent);
    void ResetHealHPByPercentLoop();
    bool canHeal = true; // false pauses the regeneration

    // Does nothing while the ship is dead. Only Revive can heal a dead ship.
    void SetCurrentHp(int hp) override;
    void Revive();

    void Initialize() override;
    void Updating() override;

private:
    Countdowner healingCowndowner_;
    float timeDurationLoop_ = 0, timeCountdown_ = 0, percentHealingLoop_ = 0;
    int count_ = 0; // how often the regeneration was started
};
