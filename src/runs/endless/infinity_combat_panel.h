#pragma once
#include "runs/hud/combat_panel.h"

// The display of an endless run: the score in place of the wave, and the ship's level.
class InfinityCombatPanel : public CombatPanel {
public:
    Need<Text> txtCurrentScore, txtLevel;
    FIELDS(CombatPanel, txtCurrentScore, txtLevel)

    void OnCreate() override;

protected:
    void OnStartGame() override;
};
