#include "mods/shields/breaking_shield.h"
#include "app/sound_manager.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "mods/shields/shield_ripple.h"

COMPONENT(EnergyShieldExplosionBullet);

// Fills the pools while the player looks at the card, because this can cause a slow frame.
void BreakingShield::OnCreate() {
    RegisterPool(breakEffect, 1);
    RegisterPool(explosionBullet, 1);
    explosionDamage.SetBaseValue(explosionBullet->damageInit);
    explosionRadius.SetBaseValue(float(explosionBullet->radiusInit));
}

void BreakingShield::Stand(int hp, float newTimeReborn) {
    maxHP.SetBaseValue(hp);
    timeReborn = newTimeReborn;
    currentHP_ = maxHP.Value();
    // TurnOn brings a broken shield back at once, but the shield ignores all hits for another `timeReborn`
    // seconds.
    if (reborn_.Waiting()) {
        reborn_.Cancel();
        reborn_ = After(timeReborn, {this, &BreakingShield::Reborn});
    }
    TurnOn();
}

void BreakingShield::Forsake() {
    reborn_.Cancel();
    TurnOff();
}

void BreakingShield::TakeHit(const HitInfor& hit, Vec2 position, HitType) {
    if (reborn_.Waiting())
        return;
    currentHP_ -= Reduced(hit.damage.Value());
    if (currentHP_ < 0) {
        Break();
    } else {
        ripple->Start(position);
        SoundManager::PlayShieldTakehit();
    }
    OnHit(hit.Causer());
}

void BreakingShield::Break() {
    reborn_ = After(timeReborn, {this, &BreakingShield::Reborn});
    SoundManager::PlayShieldBreak();
    GameLoader::Instance()->SpawnEffectExplosion(breakEffect, transform.Position());
    if (explodes)
        Explode();
    TurnOff();
    shieldCollider->SetEnabled(true); // while it fades, the beam that broke it still ends there
    OnBreak();
}

void BreakingShield::Explode() const {
    Ref<GameLoader> loader = GameLoader::Instance();
    Ref<Explosioner> blast = loader->SpawnExplosion(explosionBullet, transform.Position());
    if (!blast)
        return;
    blast->SetHitInfor(explosionDamage.Value(), nullptr, loader->ship)
        .SetRadius(explosionRadius.Value())
        .Explosioning();
}

void BreakingShield::Reborn() {
    if (GameLoader::Instance()->IsBlockSpawn())
        return; // the run is over
    currentHP_ = maxHP.Value();
    TurnOn();
    OnReborn();
}
