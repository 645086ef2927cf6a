/*
 * Trades maximum hit points for a random card. The condition opens the popup, whose OnShow draws a
 * card from the data asset and keeps it, so that Accept gives the very card that was shown. The
 * asset works out both the loss on display and the real one, and remembers whether the one-time
 * card has been drawn in this run.
 */
#include "runs/offers/mystery_station.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_stat.h"
#include "foundation/event_dispatcher.h"
#include "foundation/random_helper.h"
#include "mods/chosen_mods.h"
#include "runs/game_controller.h"
#include "runs/hud/combat_panel.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_base.h"

ASSET(MysteryStationData);
COMPONENT(MysteryStationPopup);
ASSET(WaveMysteryStationCondition);

bool WaveMysteryStationCondition::CheckCondition(const ShipBase& ship) const {
    return !ship.shipHitbox->hitDamageInWave && MysteryStationData::Instance()->Tradeable();
}
Ref<Frame> WaveMysteryStationCondition::Open() const {
    return IngameHUD::Instance()->Show<MysteryStationPopup>();
}

// ---- the trade --------------------------------------------------------------------------------------------

void MysteryStationData::OnLoad() {
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, [this] { oneTimeModLoadable_ = true; });
}

Ref<ModData> MysteryStationData::GetMod() {
    Ref<ModData> mod = RandomHelper::RandomInCollection(mods);
    // Draws at most six times in all, so the loop ends even if the list holds nothing but the
    // one-time card, which is then returned again.
    for (int redraws = 0; mod == oneTimeMod && !oneTimeModLoadable_ && redraws < 5; ++redraws)
        mod = RandomHelper::RandomInCollection(mods);
    // Drawing the one-time card uses it up for this run, even if the player then rejects the
    // trade.
    oneTimeModLoadable_ &= mod != oneTimeMod;
    return mod;
}

int MysteryStationData::GetHpTrade(const ShipBase& ship) const {
    // The cast drops the fraction, as in Trade, so both agree for the same maximum: 250 hit points
    // at -0.15 give -37.5, cut to -37 and shown as 37, and Trade leaves 213.
    return std::abs(int(percentMaxHP.Value * float(ship.shipStat->maxHP.Value())));
}

// Lowers the ship's maximum hit points. The new maximum replaces the base value and all its bonuses.
void MysteryStationData::Trade(ShipBase& ship) const {
    int hp = ship.shipStat->maxHP.Value();
    ship.shipStat->maxHP.SetBaseValue(hp + int(percentMaxHP.Value * float(hp)), true);
    ship.shipHealth->ResetHpAttachMaxHp();
}

// ---- the popup --------------------------------------------------------------------------------------------

void MysteryStationPopup::OnCreate() {
    acceptButton->onClick.Add(this, &MysteryStationPopup::Accept);
    rejectButton->onClick.Add(this, [this] { Hide(); });
}

void MysteryStationPopup::OnShow() {
    auto station = MysteryStationData::Instance();
    modData_ = station->GetMod();
    modIcon->picture = modData_->icon;
    modName->Set(modData_->nameMod);
    modDescription->Set(modData_->modDescription);
    if (Ref<ShipBase> ship = GameController::Instance()->Ship())
        hpTrade->Set(Format("Lose <color=red>{0} Max HP</color> to acquire", station->GetHpTrade(*ship)));
}

void MysteryStationPopup::Accept() {
    if (Ref<ShipBase> ship = GameController::Instance()->Ship()) {
        modData_->ApplyTo(*ship);
        MysteryStationData::Instance()->Trade(*ship);
        // The banner waits while the ship is held, so the card is announced only after Hide has
        // ended the offer.
        if (Ref<CombatPanel> panel = GameController::Instance()->Combat())
            panel->showModInfo->ShowNewModInfo(modData_);
        SoundManager::PlayReward();
    }
    Hide();
}
