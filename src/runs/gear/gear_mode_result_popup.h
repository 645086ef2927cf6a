#pragma once
#include "hangar/gear_data.h"
#include "runs/hud/result_popup.h"

// The gear that was won shows its rank.
class GearModeResultPopup : public ResultPopup {
public:
    FIELDS(ResultPopup)
    GearModeResultPopup& SetGear(std::vector<Gear> won);

protected:
    void ListItems(size_t count) override;

private:
    std::vector<Gear> won_;
};
