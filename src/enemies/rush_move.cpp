/*
 * Switches the look of a rush on and off. Both ends kill the current move tween, but only
 * StartRush touches isEndMove: it clears it, and EndRush leaves it alone.
 */
#include "enemies/rush_move.h"
#include "enemies/enemy_effect.h"

void RushMove::StartMoveAppear() {
    moveTrail->widthMultiplier = transform.LocalScale().x;
    EnemyMove::StartMoveAppear();
}

void RushMove::StartRush() {
    Ref<EnemyEffect> effect = Get<EnemyEffect>();
    effect->Recoil();
    effect->Stretch(true);
    isEndMove = false;
    curMoveTween.Kill();
}

void RushMove::EndRush() {
    curMoveTween.Kill();
    Get<EnemyEffect>()->Stretch(false);
}
