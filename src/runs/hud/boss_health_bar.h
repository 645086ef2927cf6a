#pragma once
#include "ui/tween_animation.h"
#include "ui/widgets/progress_fill_amount_base.h"

class EnemyBase;

// Shows in place of the level bar how many hit points a boss or miniboss has left. Lost hit points break off
// the bar as pieces, and fall.
class BossHealthBar : public ProgressFillAmountBase {
public:
    // While this bar is shown, the level bar is hidden. fadeOutAnimation plays when a boss's rage begins, and
    // fadeInAnimation when it ends.
    TweenAnimation showAnimation, hideAnimation, fadeInAnimation, fadeOutAnimation;
    Need<Image> effect;                                      // copied for each piece that breaks off the bar
    Need<Rect> highlight;                                    // the light where the pieces break off
    float offsetExpVirtualTime = 0.7f, timeFadePiece = 1.2f; // seconds in which a piece falls, and fades
    float onePiece = 0.015f; // the share of all hit points that one piece stands for
    FIELDS(ProgressFillAmountBase, showAnimation, hideAnimation, fadeInAnimation, fadeOutAnimation, effect,
           highlight, offsetExpVirtualTime, timeFadePiece, onePiece)

    // The bar is shown until all added bosses have been removed.
    void Add(EnemyBase& boss);
    void Remove(EnemyBase& boss);

    void OnCreate() override;

private:
    void HandleBossHealthChanged(int health, float pct);
    void BreakOff(float from, float to);
    int bosses_ = 0;
    float oldPct_ = 1, originSpeed_ = 1;
};
