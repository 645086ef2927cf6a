#pragma once
// Sends events about the player's game to both analytics back ends.
#include "foundation/prelude.h"
#include "services/analytics/parameter_builder.h"

struct Tracking {
    static void Preload(); // starts both back ends
    static void SendEvent(std::string_view name, const ParameterBuilder& builder);

    static void TrackingEventStartGame(std::string_view modeName);
    // `zoneId` and `wave` count from 1; `playTime` is in seconds.
    static void TrackingEventFinishGameInConqueror(int shipId, int zoneId, int wave, int revivedTimes,
                                                   double playTime, bool isWin);
    static void TrackingEventCurrencyChange(int currencyId, int value, bool isGain,
                                            std::string_view buttonName);
    static void TrackingEventUpgradeShip(int shipId, int shipLevel);
    static void TrackingEventClickButton(std::string_view name, std::string_view buttonId);
    static void TrackingEventRewardAds(std::string_view packName);
};

// Reports the clicks of the button on its object, if both names are set. No button has this component yet.
class ButtonTracking : public Component {
public:
    std::string eventName, buttonId;
    FIELDS(Component, eventName, buttonId)

    void OnStart() override;
};
