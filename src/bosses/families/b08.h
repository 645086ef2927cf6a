#pragma once
// B08, the mother, never shoots. A ring of minions circles her, and they fly at the ship one by one. Her
// skills send out other minions. In her rage healers surround her, and nothing hurts her until all healers
// are dead. Her minions aren't in the run's list of enemies.
#include "bosses/boss_attack.h"
#include "bosses/minions/merageb08.h"
#include "bosses/minions/mespecialb08.h"
#include "enemies/skills/sent_out.h"

class B08Base : public BossBase {
public:
    Need<MESpecialB08Base> minion;
    int numberEnemy = 5; // slots in the ring
    // The ring's radius, and its speed in degrees a second, clockwise.
    float radius = 4, rotateSpeed = 50;
    float hpPercent = 0.01f, atkPercent = 0.8f; // a ring minion's shares of the boss's hit points and attack
    std::vector<float> delaySpawn{4, 3.5f, 3};  // seconds until a dead minion is back, for each phase
    float delayMove = 3;                        // seconds until the next minion flies at the ship
    FIELDS(BossBase, minion, numberEnemy, radius, rotateSpeed, hpPercent, atkPercent, delaySpawn, delayMove)

    std::vector<Ref<MESpecialB08Base>> enemies; // the ring's minions, by slot; dead ones are hidden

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
    void SpawnMiniEnemy(); // revives one dead minion, or all if all are dead
    void StartRespawnTimer();
    void ChooseMove();
    void BlowUpRing();

    float angle_ = 0;
    Countdowner delaySpawn_, delayMove_;
};

struct B08Minions {
    float damagePercent = 0.6f, hpPercent = 0.05f; // a minion's shares of the boss's attack and hit points
    float duration = 3;                            // seconds that a minion's beams burn
    RECORD(damagePercent, hpPercent, duration)
};
// Sends out all its minions at once, and lasts until each has finished its attack or died.
class B08Skill : public BossSkill<Skill, B08Minions> {
public:
    Need<BossMinion> minion;
    int numberPreload = 2;
    TweenAnimation shotMove; // moves the boss's parts when she sends out the minions
    FIELDS(BossSkill, minion, numberPreload, shotMove)

    void PreloadIngame() override;
    void Updating() override { LookAtShip(); }
    void StopAttack() override;

protected:
    virtual void Release() = 0;
    Ref<BossMinion> Send(); // returns an empty Ref when the run is over

private:
    Routine Steps() override;
    SentOut<BossMinion> minions_;
};

// Sends out one minion, which flies through the field on its own path.
class B08Skill1AttackComponent : public B08Skill {
public:
    FIELDS(B08Skill)

private:
    void Release() override { Send(); }
};

// Sends out two minions with beams, one to each side.
class B08PairSkill : public B08Skill {
public:
    Area leftArea, rightArea;
    float rotateSpeed = 0; // degrees a second: the left minion clockwise, the right one the other way
    FIELDS(B08Skill, leftArea, rightArea, rotateSpeed)

private:
    void Release() override;
    void SendTo(const Area& area, float spin);
};

class B08RageAttackComponent : public Skill {
public:
    Need<MERageB08Base> minion;
    int numberEnemy = 4;
    // Shares of the boss's hit points: hpPercent for a healer's own hit points, healPercent for each heal.
    float hpPercent = 0.02f, healPercent = 0.005f;
    float radius = 5.5f, rotateSpeed = 30; // the ring's radius, and its speed in degrees a second, clockwise
    FIELDS(Skill, minion, numberEnemy, hpPercent, healPercent, radius, rotateSpeed)

    void PreloadIngame() override;
    void Updating() override;
    void StopAttack() override;

private:
    Routine Steps() override;
    void PlaceHealers();
    std::vector<Ref<MERageB08Base>> enemies_; // the healer of each slot; empty if it is dead
    float angle_ = 0;
};
