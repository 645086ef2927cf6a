/*
 * Fires a boss's blades, spray and stream, and in its rage a set of turrets. Steps shows the
 * turrets, starts a Salvo at fixed intervals while the life countdown runs, then hides them. A
 * Salvo calls Volley, which fires once from each turret, while Updating keeps turning them to the
 * ship. fires_ tells running salvos when to end.
 */
#include "bosses/families/b02.h"
#include "bosses/boss_states.h"

COMPONENT(B02Skill1AttackComponent);
COMPONENT(B02Skill2AttackComponent);
COMPONENT(B02Skill3AttackComponent);
COMPONENT(B02MiniGunComponent);
COMPONENT(B02RageAttackComponent);
COMPONENT(B02Attack);

const StateGraph& B02Attack::States() const { return StatesOf<RageFlightStates>(); }

// ---- skills -----------------------------------------------------------------------------------------------

void B02Skill1AttackComponent::Volley() {
    if (Ref<RotateHomingBullet> blade = Fire()) {
        blade->SetInfo(Row().deltaAttack, Row().timeHoming);
        blade->Shoot(Row().bulletSpeed, attack->Target(), Aim());
    }
}

void B02Skill2AttackComponent::Volley() {
    // A new random angle for each shot, so the spray has no fixed order.
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), Row().rangeSpreadAngle.GetRandomValue());
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(Row().bulletSpeed, way, Row().bulletAcceler, Row().bulletMinSpeed);
}

void B02Skill3AttackComponent::Volley() {
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(Row().bulletSpeed, Aim(), Row().bulletAcceler, Row().bulletMinSpeed);
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B02RageAttackComponent::Steps() {
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->Show();
    fires_ = true;
    Countdowner life, untilSalvo;
    // The first salvo waits a full fireRate. With the defaults, salvos start after about 1.3, 2.6,
    // 3.9 and 5.2 of the 6 seconds.
    untilSalvo.StartCountdown(fireRate);
    for (life.StartCountdown(lifeDuration); life.IsCountdowning(); life.Countdowning()) {
        co_await NextFrame();
        untilSalvo.Countdowning();
        if (untilSalvo.IsTimeOut()) {
            untilSalvo.StartCountdown(fireRate);
            StartRoutine(Salvo()); // a routine of its own, because two salvos can overlap
        }
    }
    // Ends a salvo that is still running before its next shot, so that it doesn't fire from
    // turrets that fold away.
    fires_ = false;
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->Hide();
    co_await Seconds(1);
}

Routine B02RageAttackComponent::Salvo() {
    for (int shots = 0; shots < numberShot && fires_; ++shots) {
        Volley();
        co_await Seconds(deltaShot);
    }
}

void B02RageAttackComponent::Volley() {
    for (const Ref<B02MiniGunComponent>& gun : miniguns) {
        if (gun->muzzle)
            gun->muzzle->Play();
        // The shot follows the turret's own heading, which can lag behind the ship.
        if (Ref<FrontBullet> shot = FireFrom(gun->firePoint->Position(), RoundedUp(damagePercent)))
            shot->Shoot(bulletSpeed, gun->firePoint->Up());
    }
}

void B02RageAttackComponent::Updating() {
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->LookTarget(attack->TargetPlace());
}

void B02RageAttackComponent::StopAttack() {
    ShotSkill::StopAttack();
    // Hide would keep the turrets active until its animation ends; here they vanish at once.
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->object.SetActive(false);
}

void B02MiniGunComponent::Show() {
    object.SetActive(true);
    transform.SetRotation(180);
    canLook_ = false;
    if (showEffect)
        showEffect->Play();
    showAnima.Play({this, [this] { canLook_ = true; }});
}

void B02MiniGunComponent::Hide() {
    canLook_ = false;
    transform.SetRotation(180);
    if (hideEffect)
        hideEffect->Play();
    hideAnima.Play({this, [this] { object.SetActive(false); }});
}

void B02MiniGunComponent::LookTarget(Vec2 target) {
    // Turns by a share of the remaining angle, so it slows near the aim: with a delta of 0.02 and
    // a speedLook of 3 the share is 6 %, or 3 of 50 degrees.
    if (canLook_)
        transform.SetRotation(LerpAngle(transform.Rotation(), AngleOf(target - transform.Position()),
                                        Clock::delta * speedLook));
}
