#include "services/rate_us_data.h"
#include "ui/frames/layers.h"
#include "ui/frames/special_trigger_system.h"

ASSET(RateUsData);
SAVED(RateUsData, "rate");

void RateUsData::SetTrigger(int zoneIndex, bool isWin) {
    if (rated_)
        return;
    if (zoneIndex == 1)
        ++trigger1_;
    trigger2_ = zoneIndex > 0 && isWin;
}

bool RateUsData::CanSpecialTrigger() {
    if (rated_ || !Network::Reachable())
        return false;
    if (trigger1_ == 1) {
        trigger1_ = 10; // the prompt comes only when this is 1, so it won't come again
        return true;
    }
    if (isItemEpic && !isEpicOneShot_) {
        isEpicOneShot_ = true;
        return true;
    }
    return trigger2_ && !rateFailed_;
}

void RateUsData::Ask() {
    if (SpecialTriggerSystem::Allowed() && Instance()->CanSpecialTrigger())
        PopupHUD::Instance()->Show("RateUsPopup");
}

void RateUsData::Rate(bool isTop) {
    rated_ = true;
    rateFailed_ = !isTop;
}

void RateUsData::Dismiss(int zoneIndex) {
    if (zoneIndex == 1)
        ++trigger1_;
    rateFailed_ |= trigger2_; // if the prompt came after a win, it doesn't come after later wins
    trigger2_ = isItemEpic = false;
}

void RateUsData::Reset() {
    rated_ = rateFailed_ = isEpicOneShot_ = false;
    trigger1_ = 0;
}
