#pragma once
#include "ui/tween_animation.h"
#include "ui/widgets/progress_fill_amount_base.h"

class EnemyBase;

// What minibosses and bosses have left. It takes the place of the level bar, and what they lose breaks off and falls.
class BossHealthBar : public ProgressFillAmountBase {
public:
    // With the level bar's part in it; and when a boss rages.
    TweenAnimation showAnimation, hideAnimation, fadeInAnimation, fadeOutAnimation;
    Template<Image> effect;                                  // a piece
    Ref<Rect> highlight;                                     // the light where they break off
    float offsetExpVirtualTime = 0.7f, timeFadePiece = 1.2f; // seconds: to fall, to fade
    float onePiece = 0.015f;                                 // share of all hit points
    FIELDS(ProgressFillAmountBase, showAnimation, hideAnimation, fadeInAnimation, fadeOutAnimation, effect,
           highlight, offsetExpVirtualTime, timeFadePiece, onePiece)

    // Shown as long as there is one.
    void Add(EnemyBase& boss);
    void Remove(EnemyBase& boss);

private:
    void HandleBossHealthChanged(int health, float pct);
    void BreakOff(float from, float to);
    int bosses_ = 0;
    float oldPct_ = 1;
};
