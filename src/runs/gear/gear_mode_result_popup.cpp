#include "runs/gear/gear_mode_result_popup.h"

COMPONENT(GearModeResultPopup);

GearModeResultPopup& GearModeResultPopup::SetGear(std::vector<Gear> won) {
    won_ = std::move(won);
    return *this;
}

// Pieces with the same id share a tile, which shows the rank of the last one that was won.
int GearModeResultPopup::GearRank(int id) const {
    auto last = std::find_if(won_.rbegin(), won_.rend(), [id](const Gear& gear) { return gear->id == id; });
    return last == won_.rend() ? 0 : (*last)->currentRank;
}
