/*
 * Fires the fans, rings and beams of bosses with numbers from the current row. Fans and rings look
 * the row up anew for each volley, while a beam skill keeps the row it started with for all its
 * shots.
 */
#include "bosses/boss_skills.h"

COMPONENT(BossFanSkill);
COMPONENT(BossRingSkill);
COMPONENT(BossBeamSkill);

void BossFanSkill::Volley() { FireFan(Aim()); }

void BossFanSkill::FireFan(Vec2 aim) {
    for (Vec2 way : Fan(aim, Row().numberBullet, Row().spreadAngle))
        if (Ref<FrontBullet> shot = Fire())
            shot->Shoot(Row().bulletSpeed, way);
}

void BossRingSkill::Volley() {
    for (const Ref<Transform>& muzzle : Muzzles()) {
        // Drawn once for each muzzle and volley, so the bullets of one ring turn together.
        Vec2 first = GamePlayHelper::RotateDirection(muzzle->Up(), float(randomAngle.GetRandomValue()));
        for (Vec2 way : Ring(first, Row().numberBullet))
            if (Ref<FrontBullet> shot = FireFrom(muzzle->Position(), RoundedUp(Row().damagePercent)))
                shot->Shoot(Row().bulletSpeed, way, Row().bulletAcceler);
    }
}

Routine BossBeamSkill::Steps() {
    const BossBeam& row = Row();
    // Started once, before the loop, because the wait for the next hit carries over from one beam
    // to the next.
    untilHit.StartCountdown(row.deltaDamage);
    for (int shots = 0; shots < row.numberShot; ++shots) {
        co_await Warn(warningTime);
        co_await Burn(row.durantionShot, row.deltaDamage, Truncated(row.damagePercent),
                      FirstHit::CarriedOver);
    }
}

void BossBeamSkill::Updating() {
    if (Warns())
        Move().LookTarget(attack->TargetPlace(), lookSpeed, true);
}
