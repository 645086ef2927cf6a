/*
 * Turns the ship's movement and volleys into a lean, a thrust and a recoil, which OnLateFrame
 * eases and applies to the body and the flames. Hits arrive through the hitbox's onTakeHit, which
 * Initialize connects, and run as a separate routine that touches only hitFlash and the alpha of
 * shipIcon.
 */
#include "combat/ship/ship_skin.h"
#include "combat/ship/loadout.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_hitbox.h"

COMPONENT(ShipSkin);

void ShipSkin::Initialize() {
    if (Picture icon = Loadout::Current().ShipIcon())
        shipIcon->picture = icon;
    hitFlash->picture = shipIcon->picture;
    thirdFlame->SetActive(HasThirdFlame(shipIcon->picture));
    Owner<ShipBase>().shipHitbox->onTakeHit.Add(this, &ShipSkin::TakeHit);
}

void ShipSkin::OnEnable() {
    // Otherwise the first frame would measure a speed from the ship's former position.
    last_ = transform.Position();
    hitFlash->SetEnabled(false);
    shipIcon->color.a = 1;
}

// ---- a hit ------------------------------------------------------------------------------------------------

void ShipSkin::TakeHit() {
    // After two quick hits, two routines would otherwise write the same alpha.
    flash_.Stop();
    flash_ = StartRoutine(Flash());
}

// After the flash the ship flickers for as long as the hit makes it invulnerable.
Routine ShipSkin::Flash() {
    constexpr float kFlicker = 0.05f; // seconds
    // Set before the flash, so the flash counts as part of this time. The loop checks it only once
    // per flicker of 0.1 s.
    double end = Clock::now + Owner<ShipBase>().shipHitbox->hitInvulnerableDurantion / ShipBase::kHitboxTurns;
    hitFlash->SetEnabled(true);
    co_await Seconds(kFlicker);
    hitFlash->SetEnabled(false);
    while (Clock::now < end) {
        shipIcon->color.a = 0.35f;
        co_await Seconds(kFlicker);
        shipIcon->color.a = 1;
        co_await Seconds(kFlicker);
    }
}

// ---- flying -----------------------------------------------------------------------------------------------

void ShipSkin::OnLateFrame() {
    if (!Clock::delta)
        return;
    Vec2 place = transform.Position(), speed = (place - std::exchange(last_, place)) / Clock::delta;
    auto follow = [](float& value, float wanted) {
        // Changes the value smoothly, because a finger moves in jerks.
        value += (std::clamp(wanted, -1.0f, 1.0f) - value) * 0.2f;
    };
    // At a steady 22 units a second to the right, lean_ goes 0, 0.2, 0.36 in successive frames.
    follow(lean_, speed.x / leanSpeed);
    follow(thrust_, speed.y / leanSpeed);

    body->SetLocal(kDown * recoil_, -lean_ * leanAngle, {Lerp(1, leanWidth, std::abs(lean_)), 1});
    recoil_ = MoveTowards(recoil_, 0, Clock::delta * 0.8f);
    // The flames flicker, and grow longer when the ship climbs.
    float time = float(Clock::now);
    for (size_t i = 0; i < flames.size(); ++i) {
        // The index shifts the phase, so the flames don't flicker in step. The sum stays between
        // -1 and 1.
        float flicker = std::sin(time * 31 + float(i) * 2) * 0.6f + std::sin(time * 47 + float(i) * 5) * 0.4f;
        flames[i]->SetLocalScale({1, 1 + 0.12f * flicker + 0.3f * thrust_});
    }
}
