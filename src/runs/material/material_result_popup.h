#pragma once
#include "runs/hud/result_popup.h"

class MaterialResultPopup : public DailyResultPopup {
public:
    FIELDS(DailyResultPopup)
    MaterialResultPopup& SetWave(int waveIndex); // the first wave is 0
};
