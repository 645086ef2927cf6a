/*
 * Ties each bar to a character: Follow subscribes to its health and shield, OnFrame moves the bar
 * after it, and OnHpChanged shows the loss. The ship's bar stays in the scene and waits for the
 * ship's arrival, while a drone's or turret's bar is spawned by Open and recycled by its own
 * routine when the unit is gone.
 */
#include "combat/view/health_bars.h"
#include "combat/allied_hitbox.h"
#include "combat/play_field.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "ui/frames/layers.h"

COMPONENT(HealthBar);
COMPONENT(PlayerHealthBar);
COMPONENT(SupportHealthBar);

// ---- every bar --------------------------------------------------------------------------------------------

void HealthBar::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnEnergyShieldHitDamage>(this, &HealthBar::OnEnergyShieldHit);
}

void HealthBar::Follow(const Ref<CharacterBase>& owner, const Ref<Transform>& top) {
    owner_ = owner;
    top_ = top;
    owner->characterHealth->onHpChanged.Add(this, &HealthBar::OnHpChanged);
    transform.SetPosition(top->Position());
    // Sets the fill directly, because the bar's first value isn't a loss to animate.
    ForceFillBar(owner->characterHealth->GetPercentHPRemain());
    auto showEnergyShield = [this](int hp) { hp > 0 ? TurnOnEnergyHpBar(hp) : TurnOffEnergyHpBar(); };
    AlliedHitbox& hitbox = *owner->Get<AlliedHitbox>();
    showEnergyShield(hitbox.energyShieldHp); // a rebuilt drone can already have a shield
    hitbox.onEnergyShield.Add(this, showEnergyShield);
}

void HealthBar::OnFrame() {
    if (!top_ || !Clock::delta)
        return;
    // The share counts per frame: at 0.25, a distance of 8 shrinks to 6 and then to 4.5. At 1 the
    // bar sits exactly on its owner.
    transform.SetPosition(Lerp(transform.Position(), top_->Position(), smoothSpeed));
}

void HealthBar::OnHpChanged(int, float pct) {
    HandleBarChanged(pct);
    // A second hit during the flash must start again from white, without the old tween pulling the
    // colour away.
    flash_.Kill();
    imgCurrentValueLerp->color = Color{};
    flash_ = Tween::Tint(*imgCurrentValueLerp, normalColor, 0.2f).Delay(0.1f);
}

void HealthBar::Fade(float alpha, float seconds) {
    fade_.Kill();
    // Unscaled, so the bar also fades while the game's clock is slowed or stopped.
    fade_ = Tween::Fade(*group, alpha, seconds).Unscaled();
}

void HealthBar::TurnOnEnergyHpBar(int maxHP) {
    // The shield's hit points at this moment count as a full line; later hits are measured against
    // them.
    energyMaxHP_ = maxHP;
    energyShieldProgress->fillAmount = 1;
    energyShieldProgressBG->SetActive(true);
}
void HealthBar::TurnOffEnergyHpBar() { energyShieldProgressBG->SetActive(false); }

void HealthBar::OnEnergyShieldHit(const EventKey::OnEnergyShieldHitDamage& hit) {
    // The event reaches all bars, so each one picks out its own owner. The test for a positive
    // maximum prevents a division by zero. With a maximum of 80, 60 left fills 0.75 of the line.
    if (owner_ && hit.Target == &owner_->transform && energyMaxHP_ > 0)
        energyShieldProgress->fillAmount = std::min(float(hit.CurrentHP) / float(energyMaxHP_), 1.0f);
}

// ---- the ship's bar ---------------------------------------------------------------------------------------

void PlayerHealthBar::OnCreate() {
    HealthBar::OnCreate();
    // Measured before ChangeBars widens the bar, so each later step is a tenth of the first width.
    originWidth_ = Get<Rect>()->Width();
    EventDispatcher::AddListener<EventKey::OnShipInitilized>(this, &PlayerHealthBar::Show);
}

void PlayerHealthBar::Show(const EventKey::OnShipInitilized& come) {
    Follow(come.ship, come.ship->ShipTopTrans);
    regenerationMod->SetActive(false);
    ShipHealth& health = *come.ship->shipHealth;
    // Follow only fills the bar; this call also sets the number and the picture.
    OnHpChanged(health.CurrentHp(), health.GetPercentHPRemain());
    health.onShowBar.Add(this, [this](bool show) {
        const ShipBase& ship = *As<ShipBase>(*owner_);
        if (show)
            transform.SetPosition(ship.ShipTopTrans->Position());
        const bool atOnce = !show && ship.isReviving; // otherwise a full bar would fly in with the new ship
        Fade(show ? 1 : 0, atOnce ? 0 : 1);
    });
    health.onMaxHpUp.Add(this, &PlayerHealthBar::ChangeBars);
    health.onRegeneration.Add(this, [this] { regenerationMod->SetActive(true); });
}

void PlayerHealthBar::OnFrame() {
    HealthBar::OnFrame();
    // Keeps the whole bar inside the field when the ship is at the edge.
    const float room = (ConfigIngameData::borderW - Get<Rect>()->WorldBox().Size().x) * 0.5f;
    const Vec2 place = transform.Position();
    // Runs after the base class has moved the bar, and corrects only x. In a field 20 wide, a bar
    // 4 wide can go from -8 to 8.
    transform.SetPosition({std::clamp(place.x, -room, room), place.y});
    if (!owner_)
        group->alpha = 0; // hides the bar, because the run is over
}

void PlayerHealthBar::OnHpChanged(int health, float pct) {
    HealthBar::OnHpChanged(health, pct);
    txtPlayerHealth->Set(Format("{0}", health));
    imgCurrentValueReal->picture = pct < ShipHealth::kWeak ? weak : healthy;
}

void PlayerHealthBar::ChangeBars() {
    constexpr float kWidest = 1000; // a little less than the screen's width, 1080
    Ref<Rect> own = Get<Rect>();
    // From a first width of 400, each call adds 40. At 980 only 20 are left, and at 1000 the bar
    // stops growing but still gets a new mark.
    float more = std::min(originWidth_ * 0.1f, kWidest - own->Width());
    own->SetWidth(own->Width() + more);
    ChangeMaxWidth(more);
    ForceFillBar(owner_->characterHealth->GetPercentHPRemain());

    Copy(bar, &barContainer->object);
    // The count includes the new mark, and all marks move, because the spacing changes: three
    // marks stand at 1/4, 1/2 and 3/4 of the width.
    size_t count = barContainer->object.ChildCount();
    for (size_t i = 0; i < count; ++i) {
        float place = float(i + 1) / float(count + 1);
        Rect::Of(*barContainer->object.Child(i))->SetAnchors({place, 0}, {place, 1});
    }
}

// ---- a drone's or turret's bar ----------------------------------------------------------------------------

Ref<SupportHealthBar> SupportHealthBar::Open(const Template<SupportHealthBar>& bar,
                                             const Ref<CharacterBase>& unit, const Ref<Transform>& top) {
    Ref<SupportHealthBar> copy =
        Spawn(bar, &CommonHUD::Instance()->object, top->Position(), 0, bar->transform.LocalScale());
    copy->Follow(unit, top);
    // Accompany reads owner_, so Follow has to come first.
    copy->StartRoutine(copy->Accompany());
    return copy;
}

void SupportHealthBar::OnHpChanged(int health, float pct) {
    if (isPlain)
        ForceFillBar(pct);
    else
        HealthBar::OnHpChanged(health, pct);
}

Routine SupportHealthBar::Accompany() {
    group->alpha = isPlain ? 1 : 0;
    if (!isPlain)
        Fade(1, 1);
    // Ends when the unit is destroyed or merely switched off.
    while (owner_ && owner_->object.Active())
        co_await NextFrame();
    // Stops OnFrame from moving the bar, which then fades out where the unit was last.
    top_ = {};
    if (!isPlain && owner_) { // without an owner, the run is over
        Fade(0, 1);
        // Real time, to match the unscaled fade; otherwise the bar could be recycled too early or
        // too late.
        co_await RealSeconds(1);
    }
    Recycle(object);
}
