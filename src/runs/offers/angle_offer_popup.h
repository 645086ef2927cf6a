#pragma once
#include "mods/mod_data.h"
#include "runs/offers/wave_condition.h"
#include "ui/frames/ui_tween_frame.h"

class ModItemDisplayer;

// The angel's first gift repairs the ship. It looks like a card, but the ship doesn't keep it.
class AngelHealData : public ModData {
public:
    float percent = 0.5f; // the share of the ship's hit points that the gift restores
    FIELDS(ModData, percent)
    void ApplyTo(ShipBase& ship) override;
};

// Offers two gifts, of which the player takes one: hit points or a card.
class AngleOfferPopup : public UITweenFrame {
public:
    Need<ModItemDisplayer> modItem1, modItem2; // the first shows the hit points, the second shows the card
    Need<ModData> heal;
    std::vector<int> cards{2, 3, 16, 12}; // the second gift is a random one of the cards with these ids
    Need<Object> angel; // a picture of the angel, for an offer without an angel on the field
    FIELDS(UITweenFrame, modItem1, modItem2, heal, cards, angel)

    void OnCreate() override;
    void OnBack() override; // the player takes no gift
    bool AtRest() const override { return UITweenFrame::AtRest() && (waiting_ || !Showed()); }

protected:
    void OnShow() override;
    void OnHide() override;

private:
    static void Offer(ModItemDisplayer& card, const ModData& gift);
    void SetWaiting(bool waiting);
    Routine Take(Ref<ModItemDisplayer> chosen, Ref<ModItemDisplayer> other, Ref<ModData> gift);
    Ref<ModData> card_;
    bool waiting_ = false; // true while the player can choose
};

// Offers the angel's gifts without a visit of the angel.
class WaveAngelOfferCondition : public WaveCondition {
public:
    FIELDS(WaveCondition)

protected:
    bool CheckCondition(const ShipBase&) const override { return true; }
    Ref<Frame> Open() const override;
};
