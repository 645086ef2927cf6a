#include "enemies/rush_move.h"
#include "enemies/enemy_effect.h"

void RushMove::ShowMoveTrail() {
    moveTrail->widthMultiplier = transform.LocalScale().x;
    moveTrail->SetEnabled(true);
}

void RushMove::StartMoveAppear() {
    ShowMoveTrail();
    EnemyMove::StartMoveAppear();
}

void RushMove::StartRush() {
    ShowMoveTrail();
    Ref<EnemyEffect> effect = Get<EnemyEffect>();
    effect->Recoil();
    effect->Stretch(true);
    isEndMove = false;
    curMoveTween.Kill();
}

void RushMove::EndRush() {
    curMoveTween.Kill();
    Get<EnemyEffect>()->Stretch(false);
    moveTrail->SetEnabled(false);
}
