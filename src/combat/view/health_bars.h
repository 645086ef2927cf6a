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
    Color normalColor{1, 0.45f, 0.5f, 1}; // of the lost part, after its flash
    float smoothSpeed = 1;                // share of the distance to its owner that it moves each frame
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

// The ship's bar. It is in the scene from the start, and follows the ship of the run when that one arrives.
class PlayerHealthBar : public HealthBar {
public:
    Need<Text> txtPlayerHealth;
    Need<Object> regenerationMod; // shown while the ship regenerates
    Need<Rect> barContainer;      // the parent of the marks that divide the bar
    Need<Rect> bar;               // the template of a mark
    Picture healthy, weak;        // the picture of the fill
    FIELDS(HealthBar, txtPlayerHealth, regenerationMod, barContainer, bar, healthy, weak)

    void OnCreate() override;
    void OnFrame() override;

private:
    void Show(const EventKey::OnShipInitilized& come);
    void OnHpChanged(int health, float pct) override;
    void ChangeBars(); // makes the bar longer and adds a mark, for more hit points
    float originWidth_ = 0;
};

// A drone's or turret's bar. The unit opens one at each spawn; the bar disappears together with the unit:
//
//     bar = SupportHealthBar::Open(healthBar, this, &DroneTopTrans);
class SupportHealthBar : public HealthBar {
public:
    bool isPlain = false; // for turrets: a bar that neither slides, flashes nor fades
    FIELDS(HealthBar, isPlain)

    static Ref<SupportHealthBar> Open(const Template<SupportHealthBar>& bar, const Ref<CharacterBase>& unit,
                                      const Ref<Transform>& top);

private:
    void OnHpChanged(int health, float pct) override;
    Routine Accompany();
};
