#pragma once
#include "ui/widgets/noti_listener.h"

// Each function returns the register of some badges on the campaign screen. Gifts().onUpdate() updates the
// badges for gifts. Call Missions().onUpdate() only after a change of missions or challenges, because each
// update hides the badge that announces new challenges.
struct HomeBadges {
    static NotiRegister& Missions() { return *FindAsset<NotiRegister>("liveops/missions-changed"); }
    static NotiRegister& Gifts() { return *FindAsset<NotiRegister>("liveops/gifts-changed"); }
};
