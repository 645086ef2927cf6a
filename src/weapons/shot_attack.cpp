/*
 * Fires the ship's main gun in volleys. A copy of a pattern on the ship supplies the row for the
 * current level, and ReadInfo passes the row's fire rate and damage to the ship's stats. When the
 * countdown has run out, Attack lets the row fill a volley and hands each shot to Fire, where the
 * gun types differ: straight, weaving or homing bullets. SpawnBullet applies the ship's changes to
 * a bullet before it is shot.
 */
#include "weapons/shot_attack.h"
#include "app/sound_manager.h"
#include "combat/bullets/homing_bullet.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skin.h"
#include "combat/ship/ship_stat.h"

COMPONENT(ShotFrontAttackComponent);
COMPONENT(ShotTwistedAttackComponent);
COMPONENT(ShotHomingAttackComponent);

// ---- the pattern ------------------------------------------------------------------------------------------

void ShotShipAttackComponent::Initialize() {
    // Must come before the pattern change, which already reads the normal or focused table.
    isFocusing_ = false;
    ChangeToPattern(basicPattern);
}

// Copies `pattern` before it destroys the old pattern, because `pattern` can be stored in the old one.
void ShotShipAttackComponent::ChangeToPattern(const Template<ShipPattern>& pattern) {
    Ref<ShipPattern> old = std::exchange(currentPattern, Copy<ShipPattern>(pattern, &object));
    if (old)
        old->object.Destroy();
    // Needs the new currentPattern, and must run before FireRate, which reads the attack speed
    // that is set here. A speed of 4 gives 0.25 seconds between volleys.
    ReadInfo();
    attackCountdowner_.StartCountdown(FireRate());
}

// Stays in force when the pattern changes later, until Initialize resets it. The running countdown
// isn't restarted.
void ShotShipAttackComponent::FocusUpgrade() {
    isFocusing_ = true;
    ReadInfo();
}

const ShipPatternInfo& ShotShipAttackComponent::Info() const {
    return currentPattern->patternData->Info(shipAttack->currentLevelBulletUp, isFocusing_);
}

// Sets the base values of the ship's fire rate and bullet damage. Keeps the cards' bonuses.
void ShotShipAttackComponent::ReadInfo() {
    ShipStat& stat = *shipAttack->Owner<ShipBase>().shipStat;
    stat.atkSpeed.SetBaseValue(Info().attackSpeed);
    stat.dMPercent.SetBaseValue(Info().damagePercent);
}

float ShotShipAttackComponent::FireRate() const {
    return 1 / shipAttack->Owner<ShipBase>().shipStat->atkSpeed.Value();
}

void ShotShipAttackComponent::Attack() {
    if (!attackCountdowner_.IsTimeOut())
        return;
    if (!Run::Current().IsTest())
        SoundManager::PlayShotPlayer(shipAttack->shipIndex);
    const Transform& firePoint = currentPattern->transform;
    // Moves the old list into the new volley to reuse its memory. The clear() that follows is
    // essential, or the previous volley's bullets would be fired again.
    volley_ = {firePoint.Up(), Homing(), std::move(volley_.shots)};
    volley_.shots.clear();
    Info().Fill(volley_);
    currentPattern->PlayShotEffect(volley_);
    shipAttack->Owner<ShipBase>().shipSkin->Recoil();
    for (const Shot& shot : volley_.shots)
        Fire(shot, firePoint.Position() + shot.offset);
    attackCountdowner_.Addtime(FireRate());
}

// ---- bullets ----------------------------------------------------------------------------------------------

void ShotShipAttackComponent::Preload(const Ref<BulletBase>& bullet) const {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}

template <class T> Ref<T> ShotShipAttackComponent::SpawnBullet(const Template<T>& bullet, Vec2 from) const {
    Ref<T> copy = GameLoader::Instance()->SpawnBullet(bullet, from);
    // The spawn can yield no bullet, so each Fire checks the result before it shoots.
    if (copy)
        shipAttack->ChangingBullet(*copy);
    return copy;
}

void ShotFrontAttackComponent::PreloadIngame() { Preload(bullet); }

void ShotFrontAttackComponent::Fire(const Shot& shot, Vec2 from) {
    if (Ref<FrontBullet> copy = SpawnBullet(bullet, from))
        copy->Shoot(shot.speed, shot.direction);
}

void ShotTwistedAttackComponent::Fire(const Shot& shot, Vec2 from) {
    Ref<FrontBullet> copy = SpawnBullet(bullet, from);
    if (!copy)
        return;
    // Bullets without a side alternate their first swing, also from one volley to the next. Paired
    // bullets take it from their side, so the two of a pair swing in opposite directions.
    if (!shot.side)
        r2l_ = !r2l_;
    const bool r2l = shot.side ? shot.side > 0 : r2l_;
    if (shot.cycles > 0)
        copy->Shoot(shot.speed, shot.direction, shot.amplitude, shot.cycles, r2l);
    else
        copy->Shoot(shot.speed, shot.direction, amplitudeBase, cycleBase, r2l);
}

void ShotHomingAttackComponent::PreloadIngame() { Preload(bullet); }

void ShotHomingAttackComponent::Fire(const Shot& shot, Vec2 from) {
    if (Ref<HomingBullet> copy = SpawnBullet(bullet, from))
        copy->Shoot(shot.speed, FindTarget(shot), shot.direction);
}

Ref<Transform> ShotHomingAttackComponent::FindTarget(const Shot& shot) const {
    // Shifts the search to the shot's side: with an offset of 2 and side -1 it starts 2 units to
    // the left, and with side 0 at the gun itself.
    Vec2 from = transform.Position() + kRight * (findTargetOffset * float(shot.side));
    Hits hits = CastCircle(from, findTargetRadius, shot.direction, findTagetDistance, maskCheck);
    // Looks at the first hit only. If that lies outside the bounds, the bullet starts without a
    // target, even if a later hit is inside.
    if (hits.empty() || BorderHelper::IsOutBound(hits.front().point))
        return {};
    return &hits.front().collider->transform;
}
