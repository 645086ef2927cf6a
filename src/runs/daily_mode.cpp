/*
 * Refills the attempts when day_ renews; Reset clears day_ first.
 */
#include "runs/daily_mode.h"

void DailyMode::Reset() {
    day_ = {};
    RefillDaily();
}

void DailyMode::RefillDaily() {
    if (day_.Renew())
        turnRemain = MaxTurn();
}
