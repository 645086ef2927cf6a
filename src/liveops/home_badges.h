#pragma once
#include "ui/widgets/noti_listener.h"

// The registers of the campaign screen's red dots. The missions have one of their own: the dot for new challenges lasts
// only until its next check, so nothing else may cause one.
struct HomeBadges {
    static NotiRegister& Missions() { return *FindAsset<NotiRegister>("liveops/missions-changed"); }
    static NotiRegister& Gifts() { return *FindAsset<NotiRegister>("liveops/gifts-changed"); }
};
