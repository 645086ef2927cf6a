#pragma once
// What a boss's state looks like. While it rages its heart beats: the whole body glows with it.
#include "enemies/enemy_effect.h"
#include "ui/tween_animation.h"

class BossEffect : public EnemyEffect {
public:
    Ref<Particles> breakParticle;   // a rage begins
    Ref<Transform> heart;           // the light behind it
    TweenAnimation rageMove;        // of its parts: they stay so until the rage is over
    Ref<Object> preDieBoss;         // shows how it breaks apart; without one it bursts at once
    float preDieTime = 1.5f;        // seconds of that
    Template<Particles> boom;       // and then
    std::vector<Ref<Trail>> trails; // while it rushes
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
    double rageBegan_ = -1; // below 0: it is calm
    int beats_ = 0;         // of its heart since then
};
