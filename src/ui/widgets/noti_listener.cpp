/*
 * Turns events into checks of conditions. When created, a listener collects the events of its
 * registers and its button and follows them through FactView, whose refresh ends in CheckToShow.
 * An EventNotiRegister passes numbered events on through `onUpdate`, so listeners need to know
 * only the asset.
 */
#include "ui/widgets/noti_listener.h"

ASSET(NotiRegister);
ASSET(EventNotiRegister);
COMPONENT(NotiListener);
COMPONENT(UINotiListeners);

static bool AnyHolds(const std::vector<Ref<GameCondition>>& conditions) {
    // An empty list gives false, so a dot without conditions stays hidden.
    return std::ranges::any_of(
        conditions, [](const Ref<GameCondition>& condition) { return condition->CheckCondition(); });
}

// All events after which a red dot checks its conditions.
static std::vector<Event<>*> Occasions(const std::vector<Ref<NotiRegister>>& registers,
                                       const Ref<ButtonBase>& button) {
    std::vector<Event<>*> occasions;
    for (const Ref<NotiRegister>& source : registers)
        if (source)
            occasions.push_back(&source->onUpdate);
    if (button)
        occasions.push_back(&button->onClick);
    return occasions;
}

void EventNotiRegister::OnLoad() {
    for (int event : eventRegisters)
        EventDispatcher::AddListener(event, this, [this] { onUpdate(); });
}

void NotiListener::OnCreate() {
    FactView::OnCreate();
    for (Event<>* occasion : Occasions(registers, clickButton))
        Follow(*occasion);
    if (everySecond)
        Repeat(*this, 1, {this, &NotiListener::CheckToShow}, true);
}

void NotiListener::CheckToShow() {
    // The timer calls this method directly, without the check that FactView makes for events.
    if (!object.Active())
        return;
    const bool show = AnyHolds(conditions);
    notificationGraphic->SetActive(show);
}

void UINotiListeners::OnCreate() {
    FactView::OnCreate();
    for (const UINotiListener& entry : uiNotiListner)
        for (Event<>* occasion : Occasions(entry.registers, entry.clickButton))
            Follow(*occasion);
}

void UINotiListeners::CheckToShow() {
    if (!object.Active())
        return;
    // If no entry holds, this is the end of the list, which equals no entry, so all dots go off.
    // If the second and third hold, only the second is shown.
    const auto shown = std::ranges::find_if(uiNotiListner, AnyHolds, &UINotiListener::conditions);
    for (auto entry = uiNotiListner.begin(); entry != uiNotiListner.end(); ++entry)
        entry->notificationGraphic->SetActive(entry == shown);
}
