#include "bosses/boss_skills.h"

COMPONENT(BossFanSkill);
COMPONENT(BossRingSkill);
COMPONENT(BossBeamSkill);

void BossFanSkill::Volley() {
    for (Vec2 way : Fan(Aim(), Row().numberBullet, Row().spreadAngle))
        if (Ref<FrontBullet> shot = Fire())
            shot->Shoot(Row().bulletSpeed, way);
}

void BossRingSkill::Volley() {
    for (const Ref<Transform>& eye : firePoints)
        for (Vec2 way : Ring(GamePlayHelper::RotateDirection(eye->Up(), float(randomAngle.GetRandomValue())),
                             Row().numberBullet))
            if (Ref<FrontBullet> shot = FireFrom(eye->Position() + way * radius, Row().damagePercent))
                shot->Shoot(Row().bulletSpeed, way, Row().bulletAcceler);
}

Routine BossBeamSkill::Steps() {
    attack->Get<EnemyMove>()->EndMoveIdle();
    for (int shots = 0; shots < Row().numberShot; ++shots) {
        co_await Warn(warningTime);
        co_await Burn(Row().durantionShot, Row().deltaDamage, Row().damagePercent);
    }
}

void BossBeamSkill::Updating() {
    if (Warns())
        attack->Get<EnemyMove>()->LookTarget(attack->TargetPlace(), lookSpeed, true);
}
