/*
 * Mirrors the ship's health in a bar that trails the ship. Assign() connects the two; without a
 * ship, OnFrame() keeps the bar invisible.
 */
#include "runs/hud/player_health_bar.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"

COMPONENT(PlayerHealthBar);

void PlayerHealthBar::Assign(ShipBase& ship) {
    ship_ = &ship;
    ship.shipHealth->onHpChanged.Add(this, &PlayerHealthBar::OnHpChanged);
    ship.shipHealth->onShowBar.Add(this, [this](bool show) {
        if (show)
            transform.SetPosition(ship_->ShipTopTrans->Position());
        // The fade ignores the game's clock, so it also runs during a pause.
        Tween::Fade(*group, show ? 1 : 0, show ? 0.4f : 1).Unscaled();
    });
    txtHealth->Set(Format("{0}", ship.shipHealth->CurrentHp()));
    ForceFillBar(ship.shipHealth->GetPercentHPRemain());
}

void PlayerHealthBar::OnHpChanged(int health, float pct) {
    txtHealth->Set(Format("{0}", health));
    HandleBarChanged(pct);
}

void PlayerHealthBar::OnFrame() {
    // At 0.4, a distance of 10 shrinks to 6, then 3.6.
    if (!ship_)
        group->alpha = 0; // the run is over
    else
        transform.SetPosition(Lerp(transform.Position(), ship_->ShipTopTrans->Position(), smoothSpeed));
}
