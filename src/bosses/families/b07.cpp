/*
 * Drives a boss that is hidden while it changes its place, with its two skills, its rage attack
 * and the states that lead into the rage. The states wait for the rage effect to end, then start
 * the rage together with the flight to its place, and return to moving once the attack is over.
 * The skills read counts and pauses from their rows and skip a bullet that can't be had. B07Attack
 * also passes preloading on to the move component, which has effects of its own.
 */
#include "bosses/families/b07.h"
#include "bosses/boss_states.h"

COMPONENT(B07Skill1AttackComponent);
COMPONENT(B07Skill3AttackComponent);
COMPONENT(B07RageAttackComponent);
COMPONENT(B07Move);
COMPONENT(B07Attack);

// Shows the effect of a new rage twice: when the boss is thrown back, and when it flies to the place of its
// rage attack.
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
    // Chosen once, so that the second effect and the flight share the same goal.
    Vec2 next = NextPlace();
    // The flight ends 0.1 seconds before the first effect does, so that effect must last longer
    // than this. An effect of 1 second gives a flight of 0.9 seconds, with the second effect after
    // 0.45.
    float seconds = appearEffect->duration - 0.1f;
    if (Ref<Particles> wings = loader.SpawnEffectExplosion(appearEffect, transform.Position()))
        wings->transform.SetRotation(transform.Rotation());
    After(seconds / 2, [this, next] { GameLoader::Instance()->SpawnEffectExplosion(disappearEffect, next); });
    foldMove.Play();
    // Unfold hangs on the kill, so a flight that is cut short also shows the boss again and ends
    // the move.
    FlyTo(next, moveRandomPointMovePathValue, seconds).By(moveCurve).OnKill(this, &B07Move::Unfold);
}

// Called if a rage or the boss's death interrupts the flight. The boss is hidden in flight, and appears again
// here.
void B07Move::Unfold() {
    foldMove.ResetState();
    EndMoveAppear();
}

void B07Move::StartMoveRage() {
    FlyAt(GetRandomInArea(rageArea), rageRandomPointMovePathValue, rageMoveSpeed).By(rageCurve);
}

// ---- skills -----------------------------------------------------------------------------------------------

void B07Skill1AttackComponent::Volley() {
    // With numberBullet 2 the row has 3 bullets, at -1.8, 0 and 1.8 along the mouth's right axis.
    // They share one aim, but each draws its own swing and cycle, so they don't move in step.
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
    Move().EndMoveIdle();
    co_await Charge();
    for (int shots = 0; shots < Row().numberShot; ++shots) {
        const Ref<Transform>& feeler = shots % 2 ? firePointLeft : firePointRight;
        // Copied before the delay. The boss goes on turning to the ship, but the shot leaves from
        // where the feeler was and in the direction it had, which gives the player time to step
        // aside.
        Vec2 place = feeler->Position(), way = feeler->Up();
        co_await Seconds(Row().timeDelayPerAttack);
        Strike({feeler});
        GameLoader::Instance()->SpawnEffectExplosion(appearEffect, place);
        if (Ref<HomingBullet> shot = FireFrom(place, RoundedUp(Row().damagePercent))) {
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
    // An earlier rage leaves 1 or -1 here. Zero keeps the boss still during the delay.
    spin_ = 0;
    co_await Seconds(delayAttack);
    spin_ = Random::Range(0, 2) ? 1 : -1;
    for (int turns = 0; turns < Row().numberTurn; ++turns) {
        for (int shots = 1; shots <= Row().numberShot; ++shots) {
            Volley();
            // No pause after the last shot, so exactly deltaTurn lies between two series. By
            // default a series takes 13 pauses of 0.12 seconds, about 1.56 in all.
            if (shots < Row().numberShot)
                co_await Seconds(Row().deltaShot);
        }
        // Reversed before the pause, so the boss already turns the other way while its barrels are
        // silent.
        spin_ = -spin_;
        co_await Seconds(Row().deltaTurn);
    }
}

void B07RageAttackComponent::Volley() {
    for (const Ref<Transform>& barrel : Muzzles()) {
        // The flash is optional; a barrel without particles still fires.
        if (Ref<Particles> flash = barrel->object.Get<Particles>())
            flash->Play();
        if (Ref<FrontBullet> shot = FireFrom(barrel->Position(), RoundedUp(Row().damagePercent)))
            shot->Shoot(Row().bulletSpeed, barrel->Up(), Row().bulletAcceler);
    }
}

// The goal is set anew, 10 degrees ahead of the present rotation, so the boss doesn't catch up
// with it and goes on spinning. With spin_ at 0 the goal is the present rotation.
void B07RageAttackComponent::Updating() { Move().LookAngle(attack->transform.Rotation() + 10 * spin_); }
