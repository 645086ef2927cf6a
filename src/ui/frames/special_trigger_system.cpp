#include "special_trigger_system.h"
#include "foundation/event_dispatcher.h"
#include "ui/player_facts.h"

COMPONENT(SpecialTriggerSystem);

void SpecialTriggerSystem::OnAwake() {
    EventDispatcher::AddListener(EventKey::OnLoadHomeScene, this, &SpecialTriggerSystem::Begin);
}

bool SpecialTriggerSystem::Allowed() {
    return Initialized() && !quiet && PlayerFacts::popupsOpenThemselves();
}

void SpecialTriggerSystem::Begin() {
    if (!Allowed())
        return;
    next = 0;
    Check();
}

void SpecialTriggerSystem::Check() {
    if (next < popups.size())
        popups[next++]->SpecialTrigger(Action<>(this, &SpecialTriggerSystem::Check));
    else
        std::exchange(endAction, {})();
}
