/*
 * Every event takes the same path: a TrackingEvent function picks the event name and the parameter
 * keys, and SendEvent passes them to both analytics back ends and then writes them to the log. A
 * change in SendEvent therefore affects each event here. ButtonTracking enters this path from the
 * click of the button on its object.
 */
#include "services/tracking.h"
#include "services/analytics/analytics.h"
#include "ui/widgets/button_base.h"

COMPONENT(ButtonTracking);

void Tracking::Preload() {
    VelSocialAnalytics::Instance();
    VelAppAnalytics::Instance();
}

void Tracking::SendEvent(std::string_view name, const ParameterBuilder& builder) {
    VelSocialAnalytics::Instance().LogEvent(std::string(name), builder);
    VelAppAnalytics::Instance().LogEvent(std::string(name), builder);
    std::string line = Format("<color=green>[TRACKING]</color> Send Event\nName: {0}\nParamater: ", name);
    // The log lists the parameters as BuildAppAnalytics returns them.
    for (const auto& [parameter, value] : builder.BuildAppAnalytics())
        line += Format("\n   {0}: {1}", parameter, value);
    LogDetail(line);
}

void Tracking::TrackingEventStartGame(std::string_view modeName) {
    SendEvent("start_game", ParameterBuilder::Create().Add("mode", modeName));
}

void Tracking::TrackingEventFinishGameInConqueror(int shipId, int zoneId, int wave, int revivedTimes,
                                                  double playTime, bool isWin) {
    // std::lrint rounds to whole seconds. In the default rounding mode a half goes to the even
    // number: 62.5 is sent as 62.
    SendEvent("end_conqueror", ParameterBuilder::Create()
                                   .Add("result", isWin)
                                   .Add("ship", shipId)
                                   .Add("zone", zoneId)
                                   .Add("wave", wave)
                                   .Add("revivedTimes", revivedTimes)
                                   .Add("playTime", int(std::lrint(playTime))));
}

void Tracking::TrackingEventCurrencyChange(int currencyId, int value, bool isGain,
                                           std::string_view buttonName) {
    // The direction is sent apart from the amount: 0 for a gain, 1 otherwise. `value` goes out
    // unchanged, whatever its sign.
    SendEvent("currency", ParameterBuilder::Create()
                              .Add("type", currencyId)
                              .Add("change", value)
                              .Add("action", isGain ? 0 : 1)
                              .Add("button", buttonName));
}

void Tracking::TrackingEventUpgradeShip(int shipId, int shipLevel) {
    SendEvent("ship", ParameterBuilder::Create().Add("id", shipId).Add("level", shipLevel));
}

void Tracking::TrackingEventClickButton(std::string_view name, std::string_view buttonId) {
    SendEvent(name, ParameterBuilder::Create().Add("id", buttonId));
}

void Tracking::TrackingEventRewardAds(std::string_view packName) {
    SendEvent("reward_ads", ParameterBuilder::Create().Add("id", packName));
}

void ButtonTracking::OnStart() {
    // Both names are read at the click, so they may also be set after OnStart.
    Get<ButtonBase>()->onClick.Add(this, [this] {
        if (!eventName.empty() && !buttonId.empty())
            Tracking::TrackingEventClickButton(eventName, buttonId);
    });
}
