/*
 * Moves a boss at the start of a rage and back into view. RageKnockback raises isInEffectRage and
 * the end of its tween lowers it, which lets the state table go on; RageFlight then adds a turn
 * and a flight.
 */
#include "bosses/boss_move.h"
#include "bosses/boss_base.h"

COMPONENT(BossMove);
COMPONENT(RageFlight);

void BossMove::RageKnockback() {
    EndMove();
    Owner<BossBase>().isInEffectRage = true;
    // The boss's front is its lower side, so its up axis points backward.
    Vec2 back = InView(transform.Position() + transform.Up() * knockbackPower);
    // OnKill is needed too: a knockback cut short would otherwise leave isInEffectRage set and the
    // boss stuck in PreRage.
    curMoveTween = Tween::Position(transform, back, knockbackDurantion)
                       .By(knockbackCurveMove)
                       .OnComplete(this, &BossMove::OnRageKnockbackComplete)
                       .OnKill(this, &BossMove::OnRageKnockbackComplete);
}

void BossMove::OnRageKnockbackComplete() { Owner<BossBase>().isInEffectRage = false; }

void BossMove::GlideIn(float seconds) {
    curMoveTween.Kill();
    curMoveTween =
        Tween::Position(transform, InView(BorderHelper::GetWorldPointInsideArea(Vec2{0.5f, 0.8f})), seconds);
}

void RageFlight::LookingUp() {
    delayMoveRageCountdowner_.Countdowning();
    LookDown();
}

void RageFlight::StartMoveRage() {
    FlyTo(GetRandomInArea(rageArea), rageRandomPointMovePathValue, rageMoveSpeed)
        .SpeedBased()
        .By(rageCurve)
        .OnKill(this, &EnemyMove::EndMoveAppear);
}
