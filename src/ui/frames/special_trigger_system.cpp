/*
 * When the home scene loads, a routine goes through the popups in order and gives each one the
 * chance to open.
 */
#include "ui/frames/special_trigger_system.h"
#include "app/player_facts.h"
#include "foundation/event_dispatcher.h"

COMPONENT(SpecialTriggerSystem);

void SpecialTriggerSystem::OnAwake() {
    EventDispatcher::AddListener(EventKey::OnLoadHomeScene, this, &SpecialTriggerSystem::Begin);
}

bool SpecialTriggerSystem::Allowed() {
    return Initialized() && !quiet && Schooling::Current().PopupsOpenThemselves();
}

void SpecialTriggerSystem::Begin() {
    if (Allowed())
        StartRoutine(OpenInTurn());
}

Routine SpecialTriggerSystem::OpenInTurn() {
    for (const Template<Frame>& popup : popups) {
        popup->SpecialTrigger();
        // If the popup didn't open and no other is open, the next one gets its turn at once.
        while (PopupHUD::Instance()->GetFrameOnTop())
            co_await NextFrame();
    }
    // The actions are taken out first, so that one added while they run waits for the next round.
    std::exchange(endAction_, {})();
}
