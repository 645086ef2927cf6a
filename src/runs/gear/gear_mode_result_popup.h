#pragma once
#include "hangar/gear_data.h"
#include "runs/hud/result_popup.h"

// The gear that was won shows its rank.
class GearModeResultPopup : public DailyResultPopup {
public:
    FIELDS(DailyResultPopup)
    GearModeResultPopup& SetGear(std::vector<Gear> won);

protected:
    int GearRank(int id) const override;

private:
    std::vector<Gear> won_;
};
