#pragma once
// Red dots. A listener owns a badge and shows it while one of its conditions holds. Conditions are never asked each
// frame: only when the listener is switched on, when its button is clicked, and when one of its registers fires.
#include "foundation/game_action.h"
#include "ui/widgets/button_base.h"
#include "ui/widgets/fact_view.h"

// Tells the listeners that name it to check again.
class NotiRegister : public DataAsset {
public:
    FIELDS(DataAsset)
    Event<> onUpdate;
};

// A register that also fires by itself, with each of its events.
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
    std::vector<Ref<GameCondition>> conditions; // asked in this order, up to the first that holds
    FIELDS(FactView, notificationGraphic, clickButton, registers, conditions)

    void CheckToShow();

    void OnCreate() override;

private:
    void Refresh() override { CheckToShow(); }
};

// One place with several badges, of which only the first that holds is shown. No template uses it yet: each badge has
// its own NotiListener.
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
