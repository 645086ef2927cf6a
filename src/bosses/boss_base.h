#pragma once
// A boss is a guardian with phases. When its hit points fall to the next milestone, its skills take their next rows of
// numbers, and it flies into a rage: it is thrown back, becomes invulnerable and uses its rage attack.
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
    int bossIndex = 0; // its row in the catalogue, which holds its background colour
    std::vector<PhaseData> phases;
    FIELDS(GuardianBase, bossIndex, phases)

    Ref<BossAttack> bossAttack;
    Ref<BossMove> bossMove;
    Ref<BossHitbox> bossHitbox;
    Ref<BossEffect> bossEffect;

    bool isInRageStatus = false; // a rage is due or running
    bool isInEffectRage = false; // the push that opens a rage is still running
    size_t CurrentPhaseIndex() const { return currentPhaseIndex_; }
    void CheckPhase();
    // For a boss whose hit points are the sum of its parts'.
    void CheckPhase(int currentHp, int maxHp);
    virtual void ChangeToNextPhase();

    // ---- lists with a row for each phase, or for each rage
    enum Rows { PerPhase, PerRage };
    // For the Check of `holder`, a component on or below a boss: refuses a list that lacks a row.
    static void CheckRows(const Component& holder, std::string_view field, size_t size, Rows rows);
    // The current row of such a list. Outside the list it logs an error and answers the nearest row.
    size_t RowIndex(const Component& holder, size_t size, Rows rows) const;

    virtual void StartRage();
    virtual void EndRage();
    void EndIdle() override;

    void OnCreate() override;
    void Initialize() override;
    void Destroy() override;
    void Die() override; // its shell breaks open, then it bursts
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
