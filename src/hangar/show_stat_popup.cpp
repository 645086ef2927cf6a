/*
 * Fills a popup with the player's stats when it is shown, reading them from PlayerStatManager at
 * that moment; the texts don't follow changes made while it stays open.
 */
#include "hangar/show_stat_popup.h"
#include "combat/ship/player_stat_manager.h"

COMPONENT(ShowStatPopup);

void ShowStatPopup::OnShow() {
    // The stats use two scales. Those given to percent are fractions, so 0.25 is shown as 25%. The
    // crit rate, dodge rate and block damage already count in percent, so 25 needs only the sign;
    // percent would turn it into 2500%.
    auto plain = [](auto& stat) { return Format("{0}", stat.Value()); };
    auto percent = [](FloatStat& stat) { return Format("{0}%", stat.Value() * 100); };
    PlayerStatManager& player = *PlayerStatManager::Instance();
    SetTile("Stats");
    txtAttack->Set(plain(player.damage));
    txtHp->Set(plain(player.hp));
    txtFireRateAdd->Set(percent(player.fireRate));
    txtBulletSpeed->Set(plain(player.bulletSpeed));
    txtBulletSize->Set(percent(player.bulletSize));
    txtCritRate->Set(plain(player.critRate) + "%");
    txtCritDamage->Set(percent(player.critDamage));
    txtDamageRed->Set(percent(player.damageReduction));
    txtEvasion->Set(plain(player.dodgeRate) + "%");
    txtBlockDamage->Set(plain(player.blockDamage) + "%");
    txtColliderDamage->Set(percent(player.colliderDamage));
    txtBurnDamage->Set(percent(player.burnDamage));
    txtBurnTime->Set(percent(player.burnTime));
    txtBurnStack->Set(plain(player.burnStack));
    txtBlastDamage->Set(percent(player.blastDamage));
    txtBlastRadius->Set(percent(player.blastRadius));
    txtRecoverHP->Set(percent(player.recoverHP));
    txtExpGain->Set(percent(player.expGain));
    txtChipGain->Set(percent(player.chipGain));
}
