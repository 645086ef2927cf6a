#pragma once
#include "economy/item.h"
#include "ui/frames/ui_tween_frame.h"

class CurrencyView;

// Shows the account's level and the player's currencies, above the screens at home.
class HeadPanel : public UITweenFrame {
public:
    std::vector<Ref<CurrencyView>> currencyButtons;
    FIELDS(UITweenFrame, currencyButtons)

    // Lets the icons of a granted reward fly from `from` to the item's counter. If the head panel isn't
    // shown, or has no counter for the item, it does nothing and returns false.
    static bool Collect(const ItemClaim& reward, Vec2 from);

    void OnStart() override;

private:
    void Fly(const ItemClaim& reward, Vec2 from, CurrencyView& to);
};
