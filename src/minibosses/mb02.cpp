/*
 * Fires each volley as a fan of bullets around the aim, and ends the tutorial's fight when this
 * miniboss dies.
 */
#include "minibosses/mb02.h"
#include "combat/game_loader.h"
#include "combat/run.h"

COMPONENT(MB02Base);
COMPONENT(MB02Skill02AttackComponent);

void MB02Skill02AttackComponent::Volley() {
    for (Vec2 way : Fan(Aim(), numberBullet, spreadAngle))
        if (Ref<FrontBullet> shot = Fire())
            shot->Shoot(bulletSpeed, way, accelerBullet, minSpeedBullet);
}

void MB02Base::Die() {
    MinibossBase::Die();
    if (!Run::Current().IsTutorial())
        return;
    // The other enemies go before the run hears of the death.
    GameLoader::Instance()->DespawnAllEnemy(true);
    Run::Current().OnTutorialBossDie();
}
