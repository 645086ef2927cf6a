#pragma once
// Bars above the ship, drones and turrets: hit points and, on a second line, those of an energy shield.
// What a hit took away flashes white before it runs out.
#include "foundation/event_dispatcher.h"
#include "ui/widgets/progress_bar_base.h"

class CharacterBase;

class HealthBar : public ProgressBarBase {
public:
    Need<CanvasGroup> group;
    Need<Object> energyShieldProgressBG;
    Need<Image> energyShieldProgress;
    Color normalColor{1, 0.45f, 0.5f, 1}; // of what a hit took, after its flash
    float smoothSpeed = 1;                // share of the way to its owner that it goes in a frame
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
    Ref<Transform> top_; // where it floats

private:
    void OnEnergyShieldHit(const EventKey::OnEnergyShieldHitDamage& hit);
    int energyMaxHP_ = 0;
    Tween flash_, fade_;
};

// The ship's bar. It is there from the start, and shows each ship that comes.
class PlayerHealthBar : public HealthBar {
public:
    Need<Text> txtPlayerHealth;
    Need<Object> regenerationMod; // the sign of regeneration
    Need<Rect> barContainer;      // of the marks that divide it
    Need<Rect> bar;               // a mark
    Picture healthy, weak;        // the fill
    FIELDS(HealthBar, txtPlayerHealth, regenerationMod, barContainer, bar, healthy, weak)

    void OnCreate() override;
    void OnFrame() override;

private:
    void Show(const EventKey::OnShipInitilized& come);
    void OnHpChanged(int health, float pct) override;
    void ChangeBars(); // more hit points: a longer bar with one more mark
    float originWidth_ = 0;
};

// A drone's or turret's bar. The unit takes one from the pool at each spawn, and the bar leaves with the unit:
//
//     bar = SupportHealthBar::Open(healthBar, this, &DroneTopTrans);
class SupportHealthBar : public HealthBar {
public:
    bool isPlain = false; // a turret's: it neither slides, flashes nor fades
    FIELDS(HealthBar, isPlain)

    static Ref<SupportHealthBar> Open(const Template<SupportHealthBar>& bar, const Ref<CharacterBase>& unit,
                                      const Ref<Transform>& top);

private:
    void OnHpChanged(int health, float pct) override;
    Routine Accompany();
};
