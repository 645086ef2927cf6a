#pragma once
#include "economy/item.h"
#include "ui/frames/ui_tween_frame.h"

class CurrencyView;

// The account's level and the player's currencies, above the screens at home.
class HeadPanel : public UITweenFrame {
public:
    std::vector<Ref<CurrencyView>> currencyButtons;
    FIELDS(UITweenFrame, currencyButtons)

    // Flies the icons of a granted reward from `from` to its counter. Away from home, and for an item without a
    // counter, it does nothing and returns false.
    static bool Collect(const ItemClaim& reward, Vec2 from);

    void OnStart() override;

private:
    void Fly(const ItemClaim& reward, Vec2 from, CurrencyView& to);
};
