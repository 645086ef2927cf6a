#pragma once
#include "ui/widgets/noti_listener.h"

// The registers that make the badges of the campaign screen check again. The missions have a register of
// their own: the badge for new challenges disappears at the next check, so other changes must not cause one.
struct HomeBadges {
    static NotiRegister& Missions() { return *FindAsset<NotiRegister>("liveops/missions-changed"); }
    static NotiRegister& Gifts() { return *FindAsset<NotiRegister>("liveops/gifts-changed"); }
};
