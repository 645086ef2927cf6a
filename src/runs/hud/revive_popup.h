#pragma once
#include "ui/frames/base_popup.h"

// Offers to go on after the ship's death.
class RevivePopup : public BasePopup {
public:
    FIELDS(BasePopup)
    virtual void SetReviveTime(int reviveTime) = 0; // how often it was revived: the second death ends the run
};
