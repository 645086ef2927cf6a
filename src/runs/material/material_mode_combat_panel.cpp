/*
 * Adds the run's earnings and the effect of zones to the timed display. The wave events update the
 * earned amount through ChangeReward, and the mode controller calls in for the banner after a wave
 * and for zones that the ship enters or leaves.
 */
#include "runs/material/material_mode_combat_panel.h"
#include "economy/item_view.h"
#include "runs/game_controller.h"
#include "runs/material/material_mode_controller.h"

COMPONENT(MaterialModeCombatPanel);

void MaterialModeCombatPanel::OnStartGame() {
    CombatPanel::OnStartGame();
    ChangeReward(0);
}
void MaterialModeCombatPanel::OnWaveStart(const EventKey::GameStartWaveParam& wave) {
    CombatPanel::OnWaveStart(wave);
    // The index counts from 0, so it equals the number of waves before this one: at index 2, two
    // waves have paid.
    ChangeReward(wave.currentWaveIndex);
}

void MaterialModeCombatPanel::ChangeReward(int waves) {
    const auto& claims =
        GameController::Instance()->GetModeController<MaterialModeController>()->RewardPerWave();
    int amount = 0;
    // Amounts of different materials are added up: 3 and 2 per wave show as 10 after two waves.
    for (const ItemClaim& claim : claims)
        amount += claim.amount;
    rewardGroup->SetActive(claims[0].id != ItemId::Coin); // coins have a counter of their own
    rewardIcon->picture = claims.size() > 1 ? specialIcon : claims[0].GetItem()->icon;
    rewardText->Set(Format("{0}", waves * amount));
}

void MaterialModeCombatPanel::ShowRewardOnWinWave(const std::vector<ItemClaim>& rewardPerWave) {
    reward->SetItems(rewardPerWave).Show();
    rewardContainer->SetActive(true);
    rewardContainer->transform.SetLocalScale(0);
    Tween::Scale(rewardContainer->transform, {1, 1}, 0.3f).Unscaled();
    // The banner grows for 0.3 seconds, stands until 2.3, shrinks for one second and is switched
    // off at 3.3.
    Tween::Scale(rewardContainer->transform, {0, 0}, 1).Delay(2.3f).Unscaled().OnComplete([this] {
        rewardContainer->SetActive(false);
    });
}

void MaterialModeCombatPanel::ShowZone(bool inside, const MaterialWaveObstacle& kind) {
    // When the ship goes from one zone into a touching one, the count runs 1, 2, 1, so the frame
    // stays on. A run's zones are all of one kind, so the text still fits after one is left.
    zonesAround_ += inside ? 1 : -1;
    buffFrame->SetActive(zonesAround_ > 0);
    imgBuff->picture = kind.Sign();
    buffDescription->Set(kind.description);
    buffDescription->color = kind.IsBuff() ? buffColor : debuffColor;
}
