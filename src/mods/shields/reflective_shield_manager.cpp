/*
 * Answers hits on a wearer's shields with lightning. The bubble and the energy shield announce
 * their hits as events; Reflect picks those that belong to this wearer and have a living enemy
 * behind them, and Strike sends the bolt. The mirrors' picture is updated each frame from the
 * state of the listed shields.
 */
#include "mods/shields/reflective_shield_manager.h"
#include "combat/allied_hitbox.h"
#include "combat/game_loader.h"
#include "enemies/enemy_base.h"
#include "foundation/event_dispatcher.h"
#include "mods/shields/energy_shield_manager.h"
#include "weapons/bullets/ship07_lightning_line_bolt.h"

COMPONENT(ReflectiveShieldManager);

void ReflectiveShieldManager::OnCreate() {
    RegisterPool(lightningLineBolt, 2);
    using Bubble = EventKey::OnShieldHitDamage;
    using Energy = EventKey::OnEnergyShieldHitDamage;
    EventDispatcher::AddListener<Bubble>(this, &ReflectiveShieldManager::Reflect<Bubble>);
    EventDispatcher::AddListener<Energy>(this, &ReflectiveShieldManager::Reflect<Energy>);
}

void ReflectiveShieldManager::EnableShield(float newPercentDamage) {
    percentDamage = newPercentDamage;
    object.SetActive(true);
}

// Unlike EnableShield, this leaves percentDamage as it was.
void TurnOnReflectiveShield(AlliedHitbox& wearer) {
    wearer.TurnOffProtectShield();
    wearer.energyShieldManager->DisableEnergyShield();
    wearer.reflectiveShieldManager->object.SetActive(true);
}

void ReflectiveShieldManager::OnFrame() {
    mirrors->object.SetActive(std::ranges::any_of(shields, [](const auto& s) { return s->object.Active(); }));
    // Strike sets the flash to 1, and at 6 per second it is gone after a sixth of a second.
    mirrors->flash = MoveTowards(mirrors->flash, 0, Clock::delta * 6);
}

template <class ShieldHit> void ReflectiveShieldManager::Reflect(const ShieldHit& hit) {
    // Events arrive for the shields of every wearer, so the target is compared with this object's
    // own parent. The causer can be null and must be checked before its object is used.
    if (!object.Active() || hit.Target != &object.Parent()->transform || !hit.Causer)
        return;
    Ref<EnemyBase> enemy = hit.Causer->object.template Get<EnemyBase>();
    if (enemy && enemy->object.Active())
        Strike(*enemy);
}

void ReflectiveShieldManager::Strike(const EnemyBase& enemy) {
    Ref<GameLoader> loader = GameLoader::Instance();
    if (loader->IsBlockSpawn())
        return;
    mirrors->flash = 1;
    HitInfor hit;
    hit.SetInfor(int(percentDamage * float(enemy.enemyStat->atk.Value())));
    Vec2 way = (enemy.transform.Position() - transform.Position()).Normalized();
    // The bolt starts on the ring, on the side facing the enemy. The radius is in local units: 1.7
    // at a scale of 2 gives 3.4 in the world.
    Spawn(lightningLineBolt, &loader->object, transform.Position() + way * (radius * transform.Scale().x))
        ->Strike(enemy.Get<Collider>(), hit, 0);
}
