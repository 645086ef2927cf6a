#pragma once
#include "runs/hud/result_popup.h"

class MaterialResultPopup : public ResultPopup {
public:
    FIELDS(ResultPopup)
    MaterialResultPopup& SetWave(int waveIndex); // from 0
};
