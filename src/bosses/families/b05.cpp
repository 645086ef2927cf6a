#include "bosses/families/b05.h"
#include "enemies/enemy_move.h"

COMPONENT(B05ScissorsSkill);
COMPONENT(B05WheelSkill);
COMPONENT(B05RageAttackComponent);

// ---- the scissors -----------------------------------------------------------------------------------------

Routine B05ScissorsSkill::Steps() {
    Open(angleStart, 120);
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    Open(angleEnd, bulletSpeed, delayCut);
    co_await Burn(Row().duration, Row().deltaShot, Row().damagePercent);
}

void B05ScissorsSkill::Open(float angle, float speed, float delay) {
    for (float side : {-1.0f, 1.0f})
        for (const Ref<Transform>& part : side < 0 ? left : right) {
            Tween::KillAll(*part);
            Tween::LocalRotation(*part, side * angle, speed).SpeedBased().Delay(delay).Ease(Ease::Linear);
        }
}

void B05ScissorsSkill::Initialize() {
    for (const Ref<Transform>& part : left)
        part->SetLocalRotation(-angleRest);
    for (const Ref<Transform>& part : right)
        part->SetLocalRotation(angleRest);
}

void B05ScissorsSkill::Updating() {
    if (Warns())
        LookAtShip();
}

void B05ScissorsSkill::StopAttack() {
    BossSkill::StopAttack();
    Open(angleRest, 120);
}

// ---- the wheel --------------------------------------------------------------------------------------------

void B05WheelSkill::PreloadIngame() {
    RegisterPool(bulletPrefab, numberPreload);
    RegisterPool(waringPrefab, numberPreload);
}

Routine B05WheelSkill::Steps() {
    co_await FlyTo({0.5f, 0.5f});
    SpawnLaser();
    StartRoutine(Charge());
    co_await Warn(delayAttack);
    Strike();
    turns_ = true;
    co_await Burn(Row().duration, Row().deltaShot, Row().damagePercent);
}

void B05WheelSkill::SpawnLaser() {
    float step = 360 / float(Row().laserCount), first = Random::Range(0.0f, step);
    for (int i = 0; i < Row().laserCount; ++i) {
        auto place = [&](const Template<Laser>& laser) {
            return Spawn<Laser>(laser, &firePoint->object, firePoint->Position(), first + step * float(i));
        };
        lasers.push_back(place(bulletPrefab));
        warningLines.push_back(place(waringPrefab));
        lasers.back()->EndBeam();
    }
}

void B05WheelSkill::Updating() {
    if (Warns())
        LookAtShip();
    else if (turns_)
        attack->Get<EnemyMove>()->Rotate(rotateSpeed);
}

void B05WheelSkill::StopAttack() {
    BossSkill::StopAttack();
    turns_ = false;
    for (std::vector<Ref<Laser>>* all : {&lasers, &warningLines})
        for (const Ref<Laser>& laser : std::exchange(*all, {}))
            Recycle(laser);
}
