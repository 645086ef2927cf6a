/*
 * Draws a line to the boss and heals it at a fixed interval. The graph starts in Attack and leaves
 * it only for Dead, so the work is done in Updating and needs no skill.
 */
#include "bosses/minions/merageb08.h"

COMPONENT(MERageB08Base);

struct MERageB08States : StateGraph {
    MERageB08States() {
        In("Attack").Start(&EnemyBase::Spawn);
        Any().To("Dead", &EnemyBase::IsDie);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& MERageB08Base::States() const { return StatesOf<MERageB08States>(); }

void MERageB08Base::Initialize() {
    BossMinion::Initialize();
    deltaHeal_.StartCountdown(deltaHealTime);
    lineEffect->points.clear();
    healMove.ResetState(); // the copy may have died in the middle of a heal
}

void MERageB08Base::Updating() {
    // Taken before the base update, which may end this minion's life; the members are used
    // afterwards only if it is still going.
    Life life = object.GetLife();
    BossMinion::Updating();
    if (!life.Going() || !targetEnemy || !Clock::delta)
        return;
    lineEffect->startWidth = lineSize * sizeLinePercentRandom.GetRandomValue();
    lineEffect->points.assign({transform.Position(), targetEnemy->transform.Position()});
    deltaHeal_.Countdowning();
    if (deltaHeal_.IsCountdowning())
        return;
    deltaHeal_.StartCountdown(deltaHealTime);
    healMove.Play();
    // The fraction is cut off: at 0.005, a maximum of 1500 gives 7, and one of 100 gives 0.
    targetEnemy->characterHealth->AddHp(int(valueHealPercent * float(targetEnemy->enemyStat->maxHP.Value())));
}
