/*
 * Runs the whole chain in one routine. Each round hits an enemy, draws the bolt to it for 0.1 s,
 * moves the start of the next bolt there and looks for another enemy.
 */
#include "weapons/bullets/ship07_lightning_line_bolt.h"
#include "combat/game_loader.h"
#include "foundation/countdowner.h"
#include "weapons/bullets/front_bounce_bullet.h"

COMPONENT(Ship07LightningLineBolt);

// Takes copies, because the routine goes on after Strike has returned, and it changes `hit` and
// `struck` on the way.
Routine Ship07LightningLineBolt::Survival(Ref<Collider> victim, HitInfor hit, int bounceCount,
                                          std::vector<Ref<Collider>> struck) {
    while (victim) {
        Vec2 end = victim->transform.Position();
        GameLoader::Instance()->SpawnEffectExplosion(hitEffect, end);
        if (Ref<IHitbox> hitbox = victim->object.Get<IHitbox>())
            hitbox->TakeHit(hit, end);
        // The enemy becomes the causer of the next hit, so that the ship gets no credit for a kill.
        hit.SetCauser(victim->object.Get<ObjectBase>());
        Countdowner shown;
        for (shown.StartCountdown(0.1f); shown.IsCountdowning(); shown.Countdowning()) {
            Draw(transform.Position(), end);
            co_await NextFrame();
        }
        transform.SetPosition(end);
        struck.push_back(victim);
        // The victim was added just before, as the last entry, so it can't be chosen again at
        // once. A `bounceCount` of 1 gives two hits in all.
        victim = bounceCount > 0 ? FindNewTarget(end, struck) : nullptr;
        --bounceCount;
    }
    Recycle(object);
}
