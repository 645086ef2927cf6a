/*
 * Spreads the arms of a star at random, shows a warning and then burns, with a new beam width at
 * each hit. OnCreate notes the folded angles before Steps first turns the arms, and Initialize
 * puts them back for each use.
 */
#include "bosses/minions/me03b08.h"
#include "bosses/minions/boss_minion.h"

COMPONENT(ME03B08AttackComponent);

void ME03B08AttackComponent::OnCreate() {
    for (const Ref<Transform>& arm : arms)
        folded_.push_back(arm->LocalRotation());
}

// Folds the arms, because a reused copy still has them spread.
void ME03B08AttackComponent::Initialize() {
    for (size_t i = 0; i < arms.size(); ++i)
        arms[i]->SetLocalRotation(folded_[i]);
}

Routine ME03B08AttackComponent::Steps() {
    float sector = 360 / float(arms.size());
    // With four arms a sector is 90 degrees, so the arm with index 1 ends between 90 and 180.
    for (size_t i = 0; i < arms.size(); ++i)
        Tween::LocalRotation(*arms[i], (float(i) + Random::Range(0.0f, 1.0f)) * sector, 0.2f);
    // Back to full width, because the last hit of an earlier use left a random one.
    for (const Ref<Laser>& laser : lasers)
        laser->size = radius;
    co_await Warn(warningTime);
    co_await Burn(attack->Owner<BossMinion>().shotDuration, deltaShot, Truncated(1), FirstHit::AfterInterval);
}

void ME03B08AttackComponent::OnBeamHit() {
    for (const Ref<Laser>& laser : lasers)
        laser->size = radius * randomRadius.GetRandomValue();
}
