#include "runs/daily_mode.h"

void DailyMode::Reset() {
    turnRemain = MaxTurn();
    checkin_ = DayStamp::Today();
}

void DailyMode::FromJSON(const JSONNode& node) {
    node.ReadFields(*this);
    if (checkin_.IsOver())
        Reset();
}
