/*
 * Flies in, aims and rushes to where the target was, then lights a fuse that ends in an explosion
 * and removes the enemy. The fuse starts in the completion callback of the rush, so a push on the
 * way drops it and the enemy aims again. Being shot down leads to the same AttackBoom through
 * onDie.
 */
#include "enemies/families/e07.h"
#include "enemies/enemy_effect.h"

COMPONENT(E07Attack);
COMPONENT(E07Move);

struct E07States : StateGraph {
    E07States() {
        Any().To("Dead", &EnemyBase::IsDie);
        In("Start").Start(&EnemyBase::Spawn).To("Appear", &EnemyMove::CanMoveAppear);
        In("Appear")
            .Start(&EnemyMove::StartMoveAppear)
            .To("Aim", &EnemyMove::isEndMove)
            .To("Aim", &E02Move::isKnockbackCompleted);
        In("Aim")
            .Start(&E02Attack::StartAimTarget, &EnemyMove::StartMoveIdle)
            .Update(&E02Attack::AimTarget)
            .End(&EnemyMove::EndMoveIdle)
            .To("Rush", &E02Attack::CanAttack);
        In("Rush").Start(&E07Attack::Rush).End(&E07Move::EndRush).To("Aim", &E02Move::isKnockbackCompleted);
        In("Dead").Start(&EnemyBase::Die);
    }
};
const StateGraph& E07Attack::States() const { return StatesOf<E07States>(); }

void E07Attack::Initialize() {
    E02Attack::Initialize();
    // An enemy from the pool may still show its reach, because Fuse turns it on and doesn't turn
    // it off.
    reach->SetActive(false);
    Owner<EnemyBase>().onDie.Add(this, &E07Attack::AttackBoom);
}

// Rushes to the ship's place and starts the fuse there. A knockback during the rush prevents the fuse. A
// knockback after the rush doesn't stop it.
void E07Attack::Rush() {
    // A push during the fuse leads back to aiming while the fuse burns. With the defaults it
    // explodes after 0.8 seconds, before the 1.2 seconds of aiming are over; a fuse that outlasts
    // the aiming is stopped here.
    fuse_.Stop();
    reach->SetActive(false);
    Get<E07Move>()->RushTo(TargetPlace(), {this, [this] { fuse_ = StartRoutine(Fuse()); }});
}

void E07Move::StartMoveAppear() {
    E02Move::StartMoveAppear();
    // Removes the turning that FaceAlongFlight hung on this tween, so that the rotation below
    // lasts.
    curMoveTween.OnUpdate({});
    transform.SetRotation(0);
}

void E07Move::RushTo(Vec2 target, Action<> onArrived) {
    StartRush();
    isKnockbackCompleted = false;
    // At the default speed of 20 this takes 0.5 seconds whatever the distance, so a far target
    // makes the rush faster.
    curMoveTween = Tween::Position(transform, target, 10 / attackMoveSpeed)
                       .By(attackCurve)
                       .OnComplete(std::move(onArrived));
}

Routine E07Attack::Fuse() {
    Ref<E07Move> move = Get<E07Move>();
    move->EndRush();
    move->StartMoveFront(transform.Position() + transform.Up() * 2, 1, {});
    Get<EnemyEffect>()->StartBurningEffect();
    // Cancels the enemy's own scale: a radius of 3 at scale 1.5 needs a local scale of 2.
    reach->transform.SetLocalScale(boomRadius / transform.Scale().x);
    reach->SetActive(true);
    co_await Seconds(delayAttackBoomTime);
    AttackBoom();
    // Removes the enemy without a death, so that it drops nothing.
    GameLoader::Instance()->DespawnEnemy(Owner<EnemyBase>());
}

void E07Attack::AttackBoom() {
    if (Ref<Explosioner> boom = GameLoader::Instance()->SpawnExplosion(boomTemplate, transform.Position()))
        boom->SetHitInfor(Owner<EnemyBase>().enemyStat->atk.Value() * int(boomDamagePercent), nullptr,
                          objectBase)
            .SetRadius(boomRadius)
            .Explosioning();
}

Routine E07Attack::RadiatingCircle() {
    circleAttack->object.SetActive(true);
    for (int ring = 0; ring < numberAttack; ++ring) {
        Countdowner left;
        for (left.StartCountdown(radiateDuration); left.IsCountdowning(); left.Countdowning()) {
            // With radiateDuration = 0.5 and 0.2 seconds left, grown is 0.6, and a maxRadius of 3
            // gives a scale of 1.8.
            float grown = 1 - left.Countdown() / radiateDuration;
            circleAttack->SetLocalScale(maxRadius * grown);
            for (const Ref<Sprite>& sprite : circleSprites)
                sprite->color.a = fadeRangeValue.GetRatioValue(grown);
            co_await NextFrame();
        }
    }
    circleAttack->object.SetActive(false);
}
