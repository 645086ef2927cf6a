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
    RoutineRef fire = StartRoutine(Fire());
    co_await Seconds(lifeDuration);
    fire.Stop();
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->Hide();
    co_await Seconds(1);
}

Routine B02RageAttackComponent::Fire() {
    for (float pause = fireRate;; pause = fireRate - float(numberShot) * deltaShot) {
        co_await Seconds(pause);
        for (int shots = 0; shots < numberShot; ++shots) {
            Volley();
            co_await Seconds(deltaShot);
        }
    }
}

void B02RageAttackComponent::Volley() {
    for (const Ref<B02MiniGunComponent>& gun : miniguns) {
        gun->muzzle->Play();
        if (Ref<FrontBullet> shot = FireFrom(gun->firePoint->Position(), damagePercent))
            shot->Shoot(bulletSpeed, gun->firePoint->Up());
    }
}

void B02RageAttackComponent::Updating() {
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->LookTarget(attack->TargetPlace());
}

void B02RageAttackComponent::StopAttack() {
    ShotSkill::StopAttack();
    for (const Ref<B02MiniGunComponent>& gun : miniguns)
        gun->object.SetActive(false);
}

void B02MiniGunComponent::Show() {
    object.SetActive(true);
    transform.SetRotation(180);
    canLook_ = false;
    showAnima.Play({this, [this] { canLook_ = true; }});
}

void B02MiniGunComponent::Hide() {
    canLook_ = false;
    hideAnima.Play({this, [this] { object.SetActive(false); }});
}

void B02MiniGunComponent::LookTarget(Vec2 target) {
    if (canLook_)
        transform.SetRotation(LerpAngle(transform.Rotation(), AngleOf(target - transform.Position()),
                                        Clock::delta * speedLook));
}
