#pragma once
#include "ui/widgets/noti_listener.h"

// Updates badges of the campaign screen: HomeBadges::Gifts().onUpdate(). Call Missions().onUpdate() only
// after a change of missions or challenges, because each update hides the badge that announces new
// challenges.
struct HomeBadges {
    static NotiRegister& Missions() { return *FindAsset<NotiRegister>("liveops/missions-changed"); }
    static NotiRegister& Gifts() { return *FindAsset<NotiRegister>("liveops/gifts-changed"); }
};
