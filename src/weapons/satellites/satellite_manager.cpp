/*
 * Turns the ring of satellites around the ship and lets satellites hurt enemies by touch or by
 * flying at them. The Enable functions switch on abilities and raise values; OnFrame then rotates
 * the ring and, once an automatic speed is set, regularly sends out a random active satellite. For
 * such an attack the satellite hides its sprites and spawns a bullet in its place, and the end of
 * that bullet shows it again. Touch and flight share the factor damageCollider.
 */
#include "weapons/satellites/satellite_manager.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_stat.h"
#include "foundation/random_helper.h"
#include "weapons/find_enemy.h"

COMPONENT(AutomaticSatelliteBullet);
COMPONENT(ShipSatellite);
COMPONENT(SatelliteManager);

// ---- the ring ---------------------------------------------------------------------------------------------

void SatelliteManager::EnableProtectSatallite(float newRotateSpeed, float distanceWithShip) {
    rotateSpeed = newRotateSpeed;
    // Turns a factor into an increase: 1.5 becomes 0.5, which moves the satellites to 1.5 times
    // their distance.
    EnableSatelliteRange(distanceWithShip - 1);
    object.SetActive(true);
}

void SatelliteManager::EnableSatelliteQuantity() {
    for (const Ref<ShipSatellite>& satellite : satellites)
        satellite->object.SetActive(true);
}

// Repeated calls multiply: 0.2 twice gives 1.44 times the radius, not 1.4.
void SatelliteManager::EnableSatelliteRange(float percent) {
    for (const Ref<ShipSatellite>& satellite : satellites)
        satellite->transform.SetLocalPosition(satellite->transform.LocalPosition() * (1 + percent));
}

void SatelliteManager::EnableAssault(float percentDamage) {
    for (const Ref<ShipSatellite>& satellite : satellites) {
        satellite->isHitEnemy = true;
        satellite->damageCollider += percentDamage;
    }
}

void SatelliteManager::EnableAutomaticSatellite(float speed, float delayPerAttack, float percentDamage) {
    speedAutomatic = speed;
    delayperAttackAutomatic = delayPerAttack;
    // Needs at least one satellite in the list, because the pool is made for the first one's
    // bullet.
    RegisterPool(satellites.front()->attackBullet, 2);
    for (const Ref<ShipSatellite>& satellite : satellites)
        satellite->damageCollider += percentDamage;
}

void SatelliteManager::EnableFireBallSatellite() {
    for (const Ref<ShipSatellite>& satellite : satellites) {
        satellite->isFireball = true;
        // The flag alone doesn't change the picture; Look has to choose the sprite again.
        satellite->Look(true);
    }
}

void SatelliteManager::OnFrame() {
    transform.SetLocalRotation(transform.LocalRotation() - rotateSpeed * Clock::delta);
    for (const Ref<ShipSatellite>& satellite : satellites)
        satellite->oldSprite->transform.SetRotation(0); // the ring turns, but its satellites stay upright

    if (!speedAutomatic)
        return;
    // The delay is added even if the chosen satellite found no enemy, so the next try comes only
    // after a full delay.
    if (attackAutomaticSatelliteCD_.IsTimeOut()) {
        AttackAutomatic();
        attackAutomaticSatelliteCD_.Addtime(delayperAttackAutomatic);
    }
    attackAutomaticSatelliteCD_.Countdowning();
}

void SatelliteManager::AttackAutomatic() {
    std::vector<Ref<ShipSatellite>> here = satellites;
    // Filters a copy, so that disabled satellites stay in the ring's own list.
    std::erase_if(here, [](const Ref<ShipSatellite>& satellite) { return !satellite->object.Active(); });
    if (Ref<ShipSatellite> one = RandomHelper::RandomInCollection(here))
        one->Attack(speedAutomatic);
}

// ---- a satellite ------------------------------------------------------------------------------------------

void ShipSatellite::Look(bool isHere) {
    oldSprite->SetActive(isHere && !isFireball);
    newSprite->SetActive(isHere && isFireball);
}

void ShipSatellite::OnEnter(Collider& other) {
    Symbol tag = other.object.tag;
    if (!isHitEnemy || (tag != GameTag::Enemy && tag != GameTag::EnemyBlockPierce))
        return;
    Ref<IHitbox> victim = other.object.Get<IHitbox>();
    if (!victim)
        return;
    Ref<ShipBase> ship = GameLoader::Instance()->ship;
    int atk = ship->shipStat->atk.Value();
    // Touch damage is rounded down, while Attack rounds up: a factor of 0.5 and an attack of 25
    // give 12 here and 13 there.
    hitInfo_.SetInfor(int(damageCollider * float(atk)), nullptr, ship);
    victim->TakeHit(hitInfo_, transform.Position());
    if (isFireball && ship->shipSkill->fireballMod)
        ship->shipSkill->fireballMod->FireBallBlast(ship, atk, transform.Position());
}

void ShipSatellite::Attack(float speed) {
    Vec2 place = transform.Position();
    Ref<Collider> enemy = FindEnemy(place);
    // Looks for the enemy before spawning, so without a target the satellite stays visible in the
    // ring.
    if (!enemy)
        return;
    Ref<GameLoader> loader = GameLoader::Instance();
    Ref<AutomaticSatelliteBullet> bullet = loader->SpawnBullet<AutomaticSatelliteBullet>(attackBullet, place);
    if (!bullet)
        return;
    float damage = damageCollider * float(loader->ship->shipStat->atk.Value());
    bullet->SetHitInfor(int(std::ceil(damage)), nullptr, {});
    bullet->SetData(enemy, speed, isFireball);
    // Brings the satellite back into view when its bullet ends. Without this it would stay hidden
    // after Look(false).
    bullet->onDestroy.Add(this, [this] { Look(true); });
    Look(false);
}

// ---- a satellite that attacks -----------------------------------------------------------------------------

void AutomaticSatelliteBullet::SetData(const Ref<Collider>& target, float speed, bool isFireBall) {
    target_ = target;
    // OnStep checks this life before it touches the target, since the enemy can be gone before the
    // bullet arrives.
    targetLife_ = target->object.GetLife();
    speed_ = speed;
    sprite->picture = isFireBall ? fireBall : normalBall;
    if (myTrail)
        myTrail->SetEnabled(!isFireBall); // the fireball's picture already has a tail
}

void AutomaticSatelliteBullet::OnStep() {
    Vec2 way = kUp * (speed_ * Clock::kStep * Clock::scale);
    // Flies a share of the remaining way: at speed 10 and a distance of 10 units, the first step
    // is 1 unit and the second 0.9 if the enemy stands still. The clamp keeps speeds above 100
    // from overshooting.
    if (targetLife_.Going() && target_->object.Active() && target_->Enabled())
        way = (target_->transform.Position() - transform.Position()) * Clamp01(speed_ * 0.01f);
    transform.SetUp(way);
    transform.Move(way);
}
