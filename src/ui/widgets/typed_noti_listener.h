#pragma once
// A red dot for one item, such as a ship. It checks its conditions when the item's view calls CheckToShow.
#include "foundation/event_dispatcher.h"
#include "foundation/game_action.h"

// After each event of type T, all red dots that list this asset check their conditions.
template <class T> class NotiRegisterOn : public DataAsset {
public:
    FIELDS(DataAsset)
    Event<const T&> onUpdate;

    void OnLoad() override {
        EventDispatcher::AddListener<T>(this, [this](const T& item) { onUpdate(item); });
    }
};

template <class T> class NotiListenerOn : public Component {
public:
    Need<Object> notificationGraphic;
    std::vector<Ref<NotiRegisterOn<T>>> registers;
    // Checked in this order, up to the first one that is true.
    std::vector<Ref<GameConditionOn<T>>> conditions;
    FIELDS(Component, notificationGraphic, registers, conditions)

    void CheckToShow(const T& item) {
        const bool show =
            std::ranges::any_of(conditions, [&](const auto& one) { return one->CheckCondition(item); });
        notificationGraphic->SetActive(show);
    }

    void OnCreate() override {
        for (const Ref<NotiRegisterOn<T>>& source : registers)
            if (source)
                source->onUpdate.Add(this, [this](const T& item) { CheckToShow(item); });
    }
};
