#include "noti_listener.h"
#include "foundation/event_dispatcher.h"

COMPONENT(NotiListener);

void NotiListener::OnCreate() {
    for (int event : eventRegisters)
        EventDispatcher::AddListener(event, this, &NotiListener::CheckToShow);
}

void NotiListener::CheckToShow() {
    if (object.Active())
        notificationGraphic->SetActive(std::ranges::any_of(
            conditions, [](const Ref<GameCondition>& condition) { return condition->CheckCondition(); }));
}
