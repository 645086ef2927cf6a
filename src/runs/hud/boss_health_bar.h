#pragma once
#include "ui/tween_animation.h"
#include "ui/widgets/progress_fill_amount_base.h"

class EnemyBase;

// What minibosses and bosses have left. It takes the place of the level bar, and what they lose breaks off and falls.
class BossHealthBar : public ProgressFillAmountBase {
public:
    // Showing and hiding also hide and show the level bar. The fades play when a boss's rage ends and begins.
    TweenAnimation showAnimation, hideAnimation, fadeInAnimation, fadeOutAnimation;
    Need<Image> effect;                                      // a piece
    Need<Rect> highlight;                                    // the light where they break off
    float offsetExpVirtualTime = 0.7f, timeFadePiece = 1.2f; // seconds: to fall, to fade
    float onePiece = 0.015f; // the share of all hit points that one piece stands for
    FIELDS(ProgressFillAmountBase, showAnimation, hideAnimation, fadeInAnimation, fadeOutAnimation, effect,
           highlight, offsetExpVirtualTime, timeFadePiece, onePiece)

    // The bar shows as long as it has a boss.
    void Add(EnemyBase& boss);
    void Remove(EnemyBase& boss);

    void OnCreate() override;

private:
    void HandleBossHealthChanged(int health, float pct);
    void BreakOff(float from, float to);
    int bosses_ = 0;
    float oldPct_ = 1, originSpeed_ = 1;
};
