/*
 * Refills the ring from empty whenever it is enabled or the experience changes. At the highest
 * level the experience can exceed the need, so the ratio is capped at 1.
 */
#include "economy/level_ring.h"
#include "economy/level_progress_data.h"
#include "foundation/event_dispatcher.h"

COMPONENT(LevelRing);

void LevelRing::OnCreate() {
    EventDispatcher::AddListener<EventKey::OnExpChange>(this, &LevelRing::SetProgression);
}

void LevelRing::SetProgression() {
    auto account = LevelProgressData::Instance();
    processImage->fillAmount = 0;
    Tween::Fill(*processImage, std::min(account->LevelRatio(), 1.0f), 0.5f).Ease(Ease::Linear);
    levelText->Set(Format("{0}", account->GetCurrentLevel() + 1));
}
