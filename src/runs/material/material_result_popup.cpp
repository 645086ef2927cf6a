/*
 * Titles the result with the wave reached, counted from 1; a negative index also gives "Wave 1".
 */
#include "runs/material/material_result_popup.h"

COMPONENT(MaterialResultPopup);

MaterialResultPopup& MaterialResultPopup::SetWave(int waveIndex) {
    txtReachLevel->Set(Format("Wave {0}", std::max(waveIndex, 0) + 1));
    return *this;
}
