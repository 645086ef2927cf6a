#include "bosses/families/b07.h"
#include "bosses/boss_states.h"

COMPONENT(B07Skill1AttackComponent);
COMPONENT(B07Skill3AttackComponent);
COMPONENT(B07RageAttackComponent);
COMPONENT(B07Move);
COMPONENT(B07Attack);

// It breaks out a second time on the way to its rage.
struct B07States : BossStates {
    B07States() {
        In("PreRage").Stay().To("MoveRage", Not(&BossBase::isInEffectRage));
        In("MoveRage")
            .Start(&BossBase::StartRage, &RageFlight::StartMoveRage)
            .To("Rage", &EnemyMove::isEndMove);
        In("Rage").Stay().To("Move", Not(&EnemyAttack::isAttacking));
    }
};
const StateGraph& B07Attack::States() const { return StatesOf<B07States>(); }

void B07Attack::PreloadIngame() {
    BossAttack::PreloadIngame();
    Get<B07Move>()->PreloadIngame();
}

// ---- vanishing --------------------------------------------------------------------------------------------

void B07Move::PreloadIngame() {
    RegisterPool(appearEffect, 1);
    RegisterPool(disappearEffect, 1);
}

void B07Move::StartMoveAfterAttack() {
    GameLoader& loader = *GameLoader::Instance();
    Vec2 next = NextPlace();
    float seconds = appearEffect->duration - 0.1f;
    loader.SpawnEffectExplosion(appearEffect, transform.Position());
    After(seconds / 2, [this, next] { GameLoader::Instance()->SpawnEffectExplosion(disappearEffect, next); });
    foldMove.Play();
    FlyTo(next, moveRandomPointMovePathValue, seconds).By(moveCurve);
}

// ---- skills -----------------------------------------------------------------------------------------------

void B07Skill1AttackComponent::Volley() {
    for (float place : Abreast(Row().numberBullet))
        if (Ref<FrontBullet> shot = Fire(firePoint->Right() * (place * distance)))
            shot->Shoot(Row().bulletSpeed, Aim(), amplitudeRange.GetRandomValue(),
                        cycleRange.GetRandomValue(), true);
}

void B07Skill3AttackComponent::PreloadIngame() {
    ShotSkill::PreloadIngame();
    RegisterPool(appearEffect, 2);
}

Routine B07Skill3AttackComponent::Steps() {
    co_await Charge();
    for (int shots = 0; shots < Row().numberShot; ++shots) {
        const Transform& feeler = shots % 2 ? *firePointLeft : *firePointRight;
        Vec2 place = feeler.Position(), way = feeler.Up();
        GameLoader::Instance()->SpawnEffectExplosion(appearEffect, place);
        co_await Seconds(Row().timeDelayPerAttack);
        if (Ref<HomingBullet> shot = FireFrom(place, Row().damagePercent)) {
            shot->SetDelayHoming(Row().delayHoming);
            shot->SetLifeTimeHoming(Row().timeLife);
            shot->Shoot(Row().bulletSpeed, attack->Target(), way, Row().bulletAcceler);
        }
        co_await Seconds(Row().deltaShot);
    }
    co_await Seconds(0.5f);
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B07RageAttackComponent::Steps() {
    spin_ = 0;
    co_await Seconds(delayAttack);
    spin_ = Random::Range(0, 2) ? 1 : -1;
    for (int turns = 0; turns < Row().numberTurn; ++turns) {
        co_await Volleys(Row().numberShot, Row().deltaShot);
        spin_ = -spin_;
        co_await Seconds(Row().deltaTurn);
    }
}

void B07RageAttackComponent::Volley() {
    for (const Ref<Transform>& barrel : firePoints)
        if (Ref<FrontBullet> shot = FireFrom(barrel->Position(), Row().damagePercent))
            shot->Shoot(Row().bulletSpeed, barrel->Up(), Row().bulletAcceler);
}
