#pragma once
// Red dots. A NotiListener shows its dot while one of its conditions is true. It checks them only when it is
// switched on, when its button is clicked, and after the events in `eventRegisters` and `registers`. For a
// condition that becomes true without an event, because time passes, it can also check them every second.
#include "foundation/game_action.h"
#include "ui/widgets/button_base.h"
#include "ui/widgets/fact_view.h"

// When onUpdate is sent, all red dots that list this asset check their conditions.
class NotiRegister : public DataAsset {
public:
    FIELDS(DataAsset)
    Event<> onUpdate;
};

// Makes red dots check their conditions after each of the events in `eventRegisters`.
class EventNotiRegister : public NotiRegister {
public:
    std::vector<EventKey::Numbered> eventRegisters;
    FIELDS(NotiRegister, eventRegisters)
    void OnLoad() override;
};

class NotiListener : public FactView {
public:
    Need<Object> notificationGraphic;
    Ref<ButtonBase> clickButton;
    std::vector<Ref<NotiRegister>> registers;
    std::vector<Ref<GameCondition>> conditions; // checked in this order, up to the first one that is true
    bool everySecond = false;
    FIELDS(FactView, notificationGraphic, clickButton, registers, conditions, everySecond)

    void CheckToShow();

    void OnCreate() override;

private:
    void Refresh() override { CheckToShow(); }
};

// Several red dots in one place. Only the first one whose condition is true is shown. No template uses it
// yet: each red dot has its own NotiListener.
class UINotiListeners : public FactView {
public:
    struct UINotiListener {
        Need<Object> notificationGraphic;
        Ref<ButtonBase> clickButton;
        std::vector<Ref<NotiRegister>> registers;
        std::vector<Ref<GameCondition>> conditions;
        RECORD(notificationGraphic, clickButton, registers, conditions)
    };
    std::vector<UINotiListener> uiNotiListner;
    FIELDS(FactView, uiNotiListner)

    void CheckToShow();

    void OnCreate() override;

private:
    void Refresh() override { CheckToShow(); }
};
