#include "economy/head_panel.h"
#include "app/sound_manager.h"
#include "economy/currency_view.h"
#include "economy/level_progress_data.h"
#include "economy/level_up_popup.h"
#include "foundation/event_dispatcher.h"
#include "ui/frames/layers.h"

COMPONENT(HeadPanel);

void HeadPanel::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnExpChange>(this, &HeadPanel::SetProgression);
    EventDispatcher::AddListener(EventKey::OnLevelSystemUp, this, [] { LevelUpPopup::OpenAll(); });
}

void HeadPanel::SetProgression() {
    auto account = LevelProgressData::Instance();
    processImage->fillAmount = 0;
    Tween::Fill(*processImage, std::min(account->LevelRatio(), 1.0f), 0.5f);
    levelText->Set(Format("{0}", account->GetCurrentLevel() + 1));
}

// ---- rewards

void HeadPanel::Collect(const ItemClaim& reward, Vec2 from) {
    Ref<HeadPanel> panel =
        HeadHUD::Initialized() ? HeadHUD::Instance()->GetActiveFrame<HeadPanel>() : nullptr;
    if (!panel)
        return;
    for (const Ref<CurrencyView>& view : panel->currencyButtons)
        if (view->itemID == reward.id)
            panel->Fly(reward, from, *view);
}

// They burst out, hang for a moment, and rush up one after the other. The first to arrive starts the count.
void HeadPanel::Fly(const ItemClaim& reward, Vec2 from, CurrencyView& to) {
    constexpr int most = 8;
    to.AwaitReward(reward.amount);
    for (int i = 0; i < std::min(reward.amount, most); ++i) {
        Ref<Image> item = Spawn(flyingItem, &object, from);
        item->picture = reward.GetItem()->icon;
        float angle = Random::Range(0.0f, 360.0f), away = Random::Range(0.8f, 2.2f);
        Tween::Position(item->transform, from + DirectionOf(angle) * away, 0.3f).Ease(Ease::OutCubic);
        Tween::Position(item->transform, to.itemIcon->transform.Position(), 0.4f)
            .Delay(0.35f + 0.05f * float(i))
            .Ease(Ease::InCubic)
            .OnComplete(&to, [item, &to] {
                Recycle(item);
                SoundManager::PlayChipTake();
                to.TakeReward();
            });
    }
}
