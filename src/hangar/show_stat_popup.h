/*
 * Declares a popup with one text for each stat that it shows. A new stat needs a text here, its
 * name in FIELDS like the others, and a line in OnShow that sets it.
 */
#pragma once
#include "ui/frames/base_popup.h"

// The player's stats outside a run. No button opens it yet.
class ShowStatPopup : public BasePopup {
public:
    Need<Text> txtAttack, txtHp, txtFireRateAdd, txtBulletSpeed, txtBulletSize, txtCritRate, txtCritDamage,
        txtDamageRed, txtEvasion, txtBlockDamage, txtColliderDamage, txtBurnDamage, txtBurnTime, txtBurnStack,
        txtBlastDamage, txtBlastRadius, txtRecoverHP, txtExpGain, txtChipGain;
    FIELDS(BasePopup, txtAttack, txtHp, txtFireRateAdd, txtBulletSpeed, txtBulletSize, txtCritRate,
           txtCritDamage, txtDamageRed, txtEvasion, txtBlockDamage, txtColliderDamage, txtBurnDamage,
           txtBurnTime, txtBurnStack, txtBlastDamage, txtBlastRadius, txtRecoverHP, txtExpGain, txtChipGain)

protected:
    void OnShow() override;
};
