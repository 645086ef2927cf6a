#pragma once
// A boss is a guardian with phases. When its hit points fall to the next milestone, its skills use their next
// rows of numbers and a rage begins: the boss is thrown back, becomes invulnerable and uses its rage attack.
#include "combat/character_hitbox.h"
#include "enemies/guardians/guardian_base.h"

class BossAttack;
class BossEffect;
class BossHitbox;
class BossMove;

class BossBase : public GuardianBase {
public:
    struct PhaseData {
        float hpPercentMilestone = 100; // the phase begins at this percentage of the hit points
        RECORD(hpPercentMilestone)
    };
    int bossIndex = 0; // the boss's row in EnemyData; the row sets the colour of the background
    std::vector<PhaseData> phases;
    FIELDS(GuardianBase, bossIndex, phases)

    Ref<BossAttack> bossAttack;
    Ref<BossMove> bossMove;
    Ref<BossHitbox> bossHitbox;
    Ref<BossEffect> bossEffect;

    bool isInRageStatus = false; // a rage is due or running
    bool isInEffectRage = false; // the boss is still being thrown back at the start of a rage
    size_t CurrentPhaseIndex() const { return currentPhaseIndex_; }
    void CheckPhase();
    // Begins the next phase if these hit points are low enough. A boss of several parts passes the sum of all
    // parts.
    void CheckPhase(int currentHp, int maxHp);
    virtual void ChangeToNextPhase();

    // ---- lists with a row for each phase, or for each rage
    enum Rows { PerPhase, PerRage };
    // Throws if the list `field` has too few rows. A component of a boss calls this in its Check, with itself
    // as `holder`.
    static void CheckRows(const Component& holder, std::string_view field, size_t size, Rows rows);
    // The index of the row for the current phase or rage. If the list has no such row, logs an error and
    // returns the nearest index.
    size_t RowIndex(const Component& holder, size_t size, Rows rows) const;

    virtual void StartRage();
    virtual void EndRage();
    void EndIdle() override;

    void OnCreate() override;
    void Initialize() override;
    void Destroy() override;
    void Die() override; // the boss breaks apart, then it explodes
    void RemoveMe() override;
    void DispatchOnDie() override;

    void Check() const override;

private:
    void Burst();
    void Announce(bool isSpawn);
    size_t currentPhaseIndex_ = 0;
    int preHp_ = 0; // the hit points at the last phase check
};

class BossHealth : public CharacterHealth {
public:
    FIELDS(CharacterHealth)
    void HPReduce(int hp) override;
};
