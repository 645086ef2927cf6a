#pragma once
#include "ui/widgets/progress_bar_base.h"

class ShipBase;

// Follows the ship and shows what its hull can still take.
class PlayerHealthBar : public ProgressBarBase {
public:
    Ref<Text> txtHealth;
    Ref<CanvasGroup> group;
    float smoothSpeed = 0.4f; // share of the way a frame
    FIELDS(ProgressBarBase, txtHealth, group, smoothSpeed)

    void Assign(ShipBase& ship);
    void OnFrame() override;

private:
    void OnHpChanged(int health, float pct);
    Ref<ShipBase> ship_;
};
