#pragma once
// Health bars above the ship, drones and turrets, with a second line for the energy shield. The part that a
// hit has taken flashes white before it shrinks.
#include "foundation/event_dispatcher.h"
#include "ui/widgets/progress_bar_base.h"

class CharacterBase;

class HealthBar : public ProgressBarBase {
public:
    Need<CanvasGroup> group;
    Need<Object> energyShieldProgressBG;
    Need<Image> energyShieldProgress;
    Color normalColor{1, 0.45f, 0.5f, 1}; // the colour of the lost part after its white flash
    float smoothSpeed = 1;                // in each frame, the bar moves this share of the way to its owner
    FIELDS(ProgressBarBase, group, energyShieldProgressBG, energyShieldProgress, normalColor, smoothSpeed)

    void TurnOnEnergyHpBar(int maxHP);
    void TurnOffEnergyHpBar();

    void OnCreate() override;
    void OnFrame() override;

protected:
    void Follow(const Ref<CharacterBase>& owner, const Ref<Transform>& top);
    virtual void OnHpChanged(int health, float pct);
    void Fade(float alpha, float seconds);

    Ref<CharacterBase> owner_;
    Ref<Transform> top_; // the bar's place above its owner

private:
    void OnEnergyShieldHit(const EventKey::OnEnergyShieldHitDamage& hit);
    int energyMaxHP_ = 0;
    Tween flash_, fade_;
};

// The ship's bar. It is in the scene from the start, and follows the run's ship as soon as the ship arrives.
class PlayerHealthBar : public HealthBar {
public:
    Need<Text> txtPlayerHealth;
    Need<Object> regenerationMod; // shown while the ship regenerates
    Need<Rect> barContainer;      // the parent of the marks that divide the bar
    Need<Rect> bar;               // the mark that ChangeBars copies to divide the bar
    Picture healthy, weak;        // the bar's picture with many and with few hit points
    FIELDS(HealthBar, txtPlayerHealth, regenerationMod, barContainer, bar, healthy, weak)

    void OnCreate() override;
    void OnFrame() override;

private:
    void Show(const EventKey::OnShipInitilized& come);
    void OnHpChanged(int health, float pct) override;
    void ChangeBars(); // makes the bar longer and adds a mark when the maximum hit points rise
    float originWidth_ = 0;
};

// A drone's or turret's bar. Each spawned drone or turret opens its own bar:
//
//     SupportHealthBar::Open(healthBar, this, top);
class SupportHealthBar : public HealthBar {
public:
    bool isPlain = false; // true for turrets: the bar has no animations
    FIELDS(HealthBar, isPlain)

    static Ref<SupportHealthBar> Open(const Template<SupportHealthBar>& bar, const Ref<CharacterBase>& unit,
                                      const Ref<Transform>& top);

private:
    void OnHpChanged(int health, float pct) override;
    Routine Accompany();
};
