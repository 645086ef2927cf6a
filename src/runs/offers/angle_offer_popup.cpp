/*
 * Offers the repair and one random card, and applies the one that is taken. waiting_ is the gate:
 * it opens half a second after the offer appears, and a choice or OnBack closes it, so that only
 * one gift is given. A card must reach the panel before Hide, since OnHide then calls ShowNewMod.
 */
#include "runs/offers/angle_offer_popup.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "foundation/event_dispatcher.h"
#include "mods/chosen_mods.h"
#include "mods/mod_generator.h"
#include "mods/mod_item_displayer.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "runs/offers/angel_boss.h"
#include "ui/frames/layers.h"

COMPONENT(AngleOfferPopup);
ASSET(AngelHealData);
ASSET(WaveAngelOfferCondition);

Ref<Frame> WaveAngelOfferCondition::Open() const { return IngameHUD::Instance()->Show<AngleOfferPopup>(); }

void AngelHealData::ApplyTo(ShipBase& ship) { ship.shipHealth->AddHpByPercent(percent); }

void AngleOfferPopup::OnCreate() {
    modItem1->btnChoose->onClick.Add(this, [this] { StartRoutine(Take(modItem1, modItem2, heal)); });
    // card_ is read at the click, because OnShow draws a new one for each offer.
    modItem2->btnChoose->onClick.Add(this, [this] { StartRoutine(Take(modItem2, modItem1, card_)); });
}

void AngleOfferPopup::OnShow() {
    // During a visit, the angel is already on the field, and the picture would double it.
    angel->SetActive(!FindLive<AngelBoss>());
    card_ = ModGenerator::Instance()->GetRandomModDatasWithIndexs(*GameController::Instance()->Ship(), cards);
    Offer(*modItem1, *heal);
    Offer(*modItem2, *card_);
    AfterReal(0.5f, {this, [this] { SetWaiting(true); }});
}

void AngleOfferPopup::SetWaiting(bool waiting) {
    waiting_ = waiting;
    modItem1->CanClick(waiting);
    modItem2->CanClick(waiting);
}

void AngleOfferPopup::Offer(ModItemDisplayer& card, const ModData& gift) {
    card.Come();
    card.reel->object.SetActive(true);
    card.Show(gift);
}

Routine AngleOfferPopup::Take(Ref<ModItemDisplayer> chosen, Ref<ModItemDisplayer> other, Ref<ModData> gift) {
    // A tap on the other card starts this routine too, and ends here once the first tap has closed
    // the gate.
    if (!waiting_)
        co_return;
    SetWaiting(false);
    if (Ref<ShipBase> ship = GameController::Instance()->Ship())
        gift->ApplyTo(*ship);
    SoundManager::PlayReward();
    chosen->Choose(transform.Position().x);
    other->goAnimation.Play();
    EventDispatcher::Dispatch(EventKey::OnTake4ngel);
    co_await RealSeconds(0.45f);
    // Only the card is listed in the panel; the repair leaves nothing to show.
    if (Ref<CombatPanel> panel = GameController::Instance()->Combat(); panel && gift == card_)
        panel->showModInfo->AddModInfor(card_);
    Hide();
}

void AngleOfferPopup::OnBack() {
    // Ignored while a choice is being carried out, because Take hides the popup itself.
    if (waiting_) {
        SetWaiting(false);
        Hide();
    }
}

void AngleOfferPopup::OnHide() {
    if (Ref<CombatPanel> panel = GameController::Instance()->Combat())
        panel->showModInfo->ShowNewMod();
}
