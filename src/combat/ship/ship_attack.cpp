/*
 * Connects the ship to its weapon. Initialize copies the starting attack component, and later
 * calls to shoot, upgrade or change the pattern go to that copy. Bullets pass through
 * ChangingBullet, which gives them the ship's stats, the hit data and the changes from skills.
 */
#include "combat/ship/ship_attack.h"
#include "combat/bullets/bullet_base.h"
#include "combat/ship/loadout.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_stat.h"

COMPONENT(ShipAttack);

// Works on the template, since the ship's own copy is made only in Initialize.
void ShipAttack::PreloadIngame() { startAttackComponent->PreloadIngame(); }

void ShipAttack::Initialize() {
    // Attack does nothing until this becomes true.
    canShot_ = false;
    currentLevelBulletUp = 0;
    // Ids count from 1 and the index from 0, so ship 1 gets index 0.
    shipIndex = Loadout::Current().EquippedShip() - 1;
    AddAttackComponent(startAttackComponent);
}

void ShipAttack::Updating() {
    if (currentAttackComponent)
        currentAttackComponent->Updating();
}

void ShipAttack::ChangingBullet(BulletBase& bullet) const {
    const ShipStat& stat = *Owner<ShipBase>().shipStat;
    bullet.speedStat.SetBaseValue(stat.bulletSpeed.Value());
    bullet.size.AddModifier({stat.bulletSize.Value(), StatModType::PercentAdd});
    bullet.FiredBy(stat);
    Arm(bullet);
    // Comes last, so that it takes in the size bonus above and whatever the mods in Arm did to the
    // size.
    bullet.ChangeSize();
}

// Fills the hit data from the ship's current stats, then runs the mods, so a mod finds the damage
// already set.
void ShipAttack::Arm(BulletBase& bullet) const {
    auto& ship = Owner<ShipBase>();
    const ShipStat& stat = *ship.shipStat;
    bullet.SetHitInfor(stat.GetFinalDamageWeapon(), ship.shipSkill->effectAttackMods, &ship,
                       stat.critChance.Value(), stat.critDamage.Value());
    for (const auto& mod : ship.shipSkill->changeBulletMods)
        mod->ChangeBullet(bullet);
}

void ShipAttack::Attack() {
    if (canShot_ && currentAttackComponent)
        currentAttackComponent->Attack();
}

void ShipAttack::BulletUp() {
    // Counts the upgrade even when there is no component to receive it.
    ++currentLevelBulletUp;
    if (currentAttackComponent)
        currentAttackComponent->BulletUp();
}

void ShipAttack::Focus() {
    if (currentAttackComponent)
        currentAttackComponent->FocusUpgrade();
}

void ShipAttack::ChangePattern(const Template<ShipPattern>& pattern) {
    if (currentAttackComponent)
        currentAttackComponent->ChangeToPattern(pattern);
}

void ShipAttack::AddAttackComponent(const Template<ShipAttackComponent>& component) {
    // Without a template, the current component stays in place.
    if (!component)
        return;
    currentAttackComponent = Copy<ShipAttackComponent>(component, &object);
    // Set before Initialize, so the component can already reach the ship's attack there.
    currentAttackComponent->shipAttack = this;
    currentAttackComponent->Initialize();
}
