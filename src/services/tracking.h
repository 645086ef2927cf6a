#pragma once
// Tells how the game is played. Nobody listens yet but the log.
#include "foundation/prelude.h"

struct Tracking {
    struct Parameter {
        std::string_view name;
        Shown value;
    };
    static void SendEvent(std::string_view name, const std::vector<Parameter>& parameters);

    static void TrackingEventCurrencyChange(int item, int amount, bool isGain, std::string_view button) {
        SendEvent("currency",
                  {{"type", item}, {"change", amount}, {"action", isGain ? 0 : 1}, {"button", button}});
    }
    static void TrackingEventRewardAds(std::string_view packName) {
        SendEvent("reward_ads", {{"id", packName}});
    }
    static void TrackingEventClickButton(std::string_view name, std::string_view buttonId) {
        SendEvent(name, {{"id", buttonId}});
    }
    static void TrackingEventUpgradeShip(int ship, int level) {
        SendEvent("ship", {{"id", ship}, {"level", level}});
    }
};
