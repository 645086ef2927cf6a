#include "special_trigger_system.h"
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
