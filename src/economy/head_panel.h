#pragma once
#include "economy/item.h"
#include "ui/frames/ui_tween_frame.h"

class CurrencyView;

// The account's level and what the player owns, above the screens at home. It also announces new levels.
class HeadPanel : public UITweenFrame {
public:
    Ref<Text> levelText;
    Ref<Image> processImage; // the ring around it
    std::vector<Ref<CurrencyView>> currencyButtons;
    FIELDS(UITweenFrame, levelText, processImage, currencyButtons)

    // What was just given flies from there to where it is counted. Nothing happens away from home, or when it
    // isn't counted here.
    static void Collect(const ItemClaim& reward, Vec2 from);

    void OnCreate() override;

protected:
    void OnShow() override { SetProgression(); }

private:
    void SetProgression();
    void Fly(const ItemClaim& reward, Vec2 from, CurrencyView& to);
};
