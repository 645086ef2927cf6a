#pragma once
// Shows what a boss is doing. During a rage its heart beats, and the whole body glows with each beat.
#include "enemies/enemy_effect.h"
#include "ui/tween_animation.h"

class BossEffect : public EnemyEffect {
public:
    Need<Particles> breakParticle;  // plays when a rage begins
    Need<Transform> heart;          // the light behind the body
    TweenAnimation rageMove;        // moves the body's parts; they move back when the rage is over
    Ref<Object> preDieBoss;         // shows the boss breaking apart; without it the boss explodes at once
    float preDieTime = 1.5f;        // seconds that preDieBoss is shown
    Need<Particles> boom;           // the final explosion
    std::vector<Ref<Trail>> trails; // shown while the boss rushes
    FIELDS(EnemyEffect, breakParticle, heart, rageMove, preDieBoss, preDieTime, boom, trails)

    void StartBreakEffect();
    void EndBreakEffect();
    void Rush(bool rushes);
    void StartPreDieBoss(Action<> onComplete);
    void Burst();

    void PreloadIngame() override;
    void Initialize() override;
    void Updating() override;

private:
    double rageBegan_ = -1; // time at which the rage began; -1: no rage
    int beats_ = 0;         // heartbeats since the rage began
};
