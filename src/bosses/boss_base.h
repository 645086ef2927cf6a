#pragma once
// A boss is a guardian with phases. When its hit points fall to the next milestone, its skills take their next rows of
// numbers, and it flies into a rage: it is thrown back, nothing hurts it any more, and it strikes with an attack
// that it has for nothing else.
#include "combat/character_hitbox.h"
#include "enemies/guardians/guardian_base.h"

class BossAttack;
class BossEffect;
class BossHitbox;
class BossMove;

class BossBase : public GuardianBase {
public:
    struct PhaseData {
        float hpPercentMilestone = 100; // of its hit points: there it begins. The first one begins at once.
        RECORD(hpPercentMilestone)
    };
    int bossIndex = 0; // its row in the catalogue, which has the light that it brings
    std::vector<PhaseData> phases;
    FIELDS(GuardianBase, bossIndex, phases)

    Ref<BossAttack> bossAttack;
    Ref<BossMove> bossMove;
    Ref<BossHitbox> bossHitbox;
    Ref<BossEffect> bossEffect;

    bool isInRageStatus = false; // a rage is due or running
    bool isInEffectRage = false; // still being thrown back
    size_t CurrentPhaseIndex() const { return currentPhaseIndex_; }
    void CheckPhase();
    // Of a boss whose hit points are made of parts.
    void CheckPhase(int currentHp, int maxHp);
    virtual void ChangeToNextPhase();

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
};

class BossHealth : public CharacterHealth {
public:
    FIELDS(CharacterHealth)
    void HPReduce(int hp) override;
};
