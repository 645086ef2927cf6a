#pragma once
// B08, the mother: she never shoots. Her young circle round her, and fly at the ship one by one; others she sends out when she
// attacks. In her rage those that heal her must fall before anything can hurt her.
#include "bosses/boss_attack.h"
#include "minibosses/minions/merageb08.h"
#include "minibosses/minions/mespecialb08.h"

class B08Base : public BossBase {
public:
    Template<MESpecialB08Base> minion;
    int numberEnemy = 5;                        // in the ring
    float radius = 4, rotateSpeed = 50;         // degrees a second, clockwise
    float hpPercent = 0.01f, atkPercent = 0.8f; // shares of her own
    std::vector<float> delaySpawn{4, 3.5f, 3};  // seconds until a lost one is back, for each phase
    float delayMove = 3;                        // between two that fly off
    FIELDS(BossBase, minion, numberEnemy, radius, rotateSpeed, hpPercent, atkPercent, delaySpawn, delayMove)

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Destroy() override;
    void StartRage() override;
    void EndRage() override;

private:
    void SpawnMiniEnemy(size_t slot);
    void Respawn(); // one of them; all when none is left
    void ChooseMove();
    void RemoveAllEnemy();
    bool Waits(size_t slot) const { return enemies_[slot] && !enemies_[slot]->isMoveToTarget; }

    std::vector<Ref<MESpecialB08Base>> enemies_; // by slot; none: it is lost
    float angle_ = 0;
    Countdowner delaySpawn_, delayMove_;
};

struct B08Minions {
    float damagePercent = 0.6f, hpPercent = 0.05f; // shares of her own
    float duration = 3;                            // of their attack
    RECORD(damagePercent, hpPercent, duration)
};
// Sends out one minion for each place, and waits until all are done.
class B08SkillAttackComponent : public BossSkill<ChargedSkill, B08Minions> {
public:
    Template<BossMinion> minion;
    std::vector<Area> areas;
    FIELDS(BossSkill, minion, areas)

    void PreloadIngame() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void Send(const Area& area, bool mirrored);
    std::vector<Ref<BossMinion>> minions_; // still at work
};

class B08RageAttackComponent : public Skill {
public:
    Template<MERageB08Base> minion;
    int numberEnemy = 4;
    float hpPercent = 0.02f, healPercent = 0.005f; // shares of her own
    float radius = 5.5f, rotateSpeed = 30;         // degrees a second, clockwise
    FIELDS(Skill, minion, numberEnemy, hpPercent, healPercent, radius, rotateSpeed)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    std::vector<Ref<MERageB08Base>> enemies_; // none: it has fallen
    float angle_ = 0;
};
