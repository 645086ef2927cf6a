#pragma once
// B08, the mother, never shoots. A ring of her young circles her, and they fly at the ship one by one; her skills send
// out other minions. In her rage healers surround her, and nothing hurts her until they have all fallen.
// She alone owns her minions: none of them is in the run's list of enemies.
#include "bosses/boss_attack.h"
#include "bosses/minions/merageb08.h"
#include "bosses/minions/mespecialb08.h"
#include "enemies/skills/sent_out.h"

class B08Base : public BossBase {
public:
    Need<MESpecialB08Base> minion;
    int numberEnemy = 5;                        // slots in the ring
    float radius = 4, rotateSpeed = 50;         // degrees a second, clockwise
    float hpPercent = 0.01f, atkPercent = 0.8f; // a ring minion's shares of her hit points and attack
    std::vector<float> delaySpawn{4, 3.5f, 3};  // seconds until a lost minion is back, for each phase
    float delayMove = 3;                        // seconds between two launches at the ship
    FIELDS(BossBase, minion, numberEnemy, radius, rotateSpeed, hpPercent, atkPercent, delaySpawn, delayMove)

    std::vector<Ref<MESpecialB08Base>> enemies; // the ring by slot; a lost minion stays in it, hidden

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;
    void Die() override;
    void Destroy() override;
    void StartRage() override;
    void EndRage() override;
    void Check() const override;

private:
    void PlaceRing();
    void Revive(MESpecialB08Base& enemy);
    void SpawnMiniEnemy(); // revives the first lost minion, or all when none is left
    void StartRespawnTimer();
    void ChooseMove();
    void BlowUpRing();

    float angle_ = 0;
    Countdowner delaySpawn_, delayMove_;
};

struct B08Minions {
    float damagePercent = 0.6f, hpPercent = 0.05f; // a minion's shares of her attack and hit points
    float duration = 3;                            // seconds that a minion's beams burn
    RECORD(damagePercent, hpPercent, duration)
};
// Releases minions at once, and lasts until each has finished its work or died.
class B08Skill : public BossSkill<Skill, B08Minions> {
public:
    Need<BossMinion> minion;
    int numberPreload = 2;
    TweenAnimation shotMove; // moves her parts as the minions leave
    FIELDS(BossSkill, minion, numberPreload, shotMove)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }
    void StopAttack() override;

protected:
    virtual void Release() = 0;
    Ref<BossMinion> Send(); // empty when the run is over

private:
    Routine Steps() override;
    SentOut<BossMinion> minions_;
};

// One minion that tours the field on a path of its own.
class B08Skill1AttackComponent : public B08Skill {
public:
    FIELDS(B08Skill)

private:
    void Release() override { Send(); }
};

// Two minions with beams, one for each side.
class B08PairSkill : public B08Skill {
public:
    Area leftArea, rightArea;
    float rotateSpeed = 0; // degrees a second while they attack: the left clockwise, the right the other way
    FIELDS(B08Skill, leftArea, rightArea, rotateSpeed)

private:
    void Release() override;
    void SendTo(const Area& area, float spin);
};

class B08RageAttackComponent : public Skill {
public:
    Need<MERageB08Base> minion;
    int numberEnemy = 4;
    float hpPercent = 0.02f, healPercent = 0.005f; // shares of her hit points: a healer's own, and one heal
    float radius = 5.5f, rotateSpeed = 30;         // degrees a second, clockwise
    FIELDS(Skill, minion, numberEnemy, hpPercent, healPercent, radius, rotateSpeed)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void PlaceHealers();
    std::vector<Ref<MERageB08Base>> enemies_; // by slot; empty where one has fallen
    float angle_ = 0;
};
