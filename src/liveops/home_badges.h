#pragma once
#include "ui/widgets/noti_listener.h"

// To update badges of the campaign screen, call `onUpdate` of one of these assets. The missions' badge has
// its own asset: it shows new challenges only until its next update, so other changes must not update it.
struct HomeBadges {
    static NotiRegister& Missions() { return *FindAsset<NotiRegister>("liveops/missions-changed"); }
    static NotiRegister& Gifts() { return *FindAsset<NotiRegister>("liveops/gifts-changed"); }
};
