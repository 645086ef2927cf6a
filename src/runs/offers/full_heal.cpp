/*
 * Decides when to offer a full heal for a video, and carries it out. One flag in the data asset
 * links the parts: the start of a game sets it, the condition reads it before opening the popup,
 * and the video's callback clears it through Excute. The back button leaves it set, so a later
 * wave can make the offer again.
 */
#include "runs/offers/full_heal.h"
#include "app/sound_manager.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_health.h"
#include "foundation/event_dispatcher.h"
#include "runs/game_controller.h"
#include "services/ads_manager.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_base.h"

ASSET(FullHealData);
COMPONENT(FullHealPopup);
ASSET(WaveFullHealCondition);

bool WaveFullHealCondition::CheckCondition(const ShipBase& ship) const {
    return AdsManager::HasRewardVideo() && FullHealData::Instance()->CanAppear(ship);
}
Ref<Frame> WaveFullHealCondition::Open() const { return IngameHUD::Instance()->Show<FullHealPopup>(); }

void FullHealData::OnLoad() {
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, [this] { canAppear_ = true; });
}
bool FullHealData::CanAppear(const ShipBase& ship) const {
    return canAppear_ && ship.shipHealth->GetPercentHPRemain() <= percentHpCondition;
}
void FullHealData::Excute(ShipBase& ship) {
    canAppear_ = false;
    ship.shipHealth->AddFullHP();
    SoundManager::PlayReward();
}

void FullHealPopup::OnCreate() {
    backButton->onClick.Add(this, [this] { Hide(); });
    watchButton->onClick.Add(this, [this] {
        AdsManager::ShowRewardVideo({this, [this] {
                                         // Looks up the ship only when the callback runs, as there
                                         // may be none by then. In that case the offer isn't used
                                         // up, but the popup still closes.
                                         if (Ref<ShipBase> ship = GameController::Instance()->Ship())
                                             FullHealData::Instance()->Excute(*ship);
                                         Hide();
                                     }});
    });
}
