#pragma once
#include "hangar/gear_data.h"
#include "runs/hud/result_popup.h"

// The result of a gear run. It also shows the ranks of the gear that was won.
class GearModeResultPopup : public DailyResultPopup {
public:
    FIELDS(DailyResultPopup)
    GearModeResultPopup& SetGear(std::vector<Gear> won);

protected:
    int GearRank(int id) const override;

private:
    std::vector<Gear> won_;
};
