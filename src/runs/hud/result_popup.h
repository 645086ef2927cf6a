#pragma once
#include "ui/frames/base_popup.h"

// What a run of the campaign or the endless mode brought.
class ResultPopup : public BasePopup {
public:
    FIELDS(BasePopup)
    virtual ResultPopup& SetWin(bool isWin) = 0;
    virtual ResultPopup& SetWave(int zoneIndex, int waveIndex) = 0; // both from 0
};
