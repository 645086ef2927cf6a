#include "economy/level_progress_data.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/conqueror_mode_controller.h"
#include "runs/endless/infinity_mode_controller.h"
#include "runs/material/material_mode_controller.h"
#include <gtest/gtest.h>

namespace {

class Endless : public InfinityModeController {
public:
    FIELDS(InfinityModeController)
    float multiplier = 1;
    float DifficultMultiple() const override { return multiplier; }
    float ExpMultipler() const override { return multiplier; }
};

int ValueInTheModel(const std::string& formula) {
    FILE* python =
        popen(("cd tools/balance && python3 -Bc 'from rules import *; print(" + formula + ")'").c_str(), "r");
    int value = -1;
    EXPECT_EQ(std::fscanf(python, "%d", &value), 1) << formula;
    pclose(python);
    return value;
}

} // namespace

// The balance model runs without the game, so it has its own copy of these formulas.
TEST(BalanceModel, HasTheGamesFormulas) {
    Ref<Object> run = Object::New("run");
    Ref<ConquerorModeController> campaign = run->Add<ConquerorModeController>();
    Ref<MaterialModeController> material = run->Add<MaterialModeController>();
    Ref<Endless> endless = run->Add<Endless>();
    ConquerorData::Instance()->currentZoneIndex = 2;
    endless->multiplier = 8;

    BasicConquerorWaveData wave;
    wave.rangeChip = {100, 100};
    wave.configModeWaves.timeRange = {18, 18};
    Ref<ConquerorWaveSpawner> spawner = wave.GetSpawner(*run);
    spawner->controller = campaign;
    spawner->waveData = &wave;
    spawner->Prepare();

    LevelProgressData& account = *LevelProgressData::Instance();
    account.AddExp(0.05f);
    const int experience = account.OwnedExp();
    while (account.GetCurrentLevel() < 7)
        account.AddExp(account.GetMaxExpInLevel());

    const std::pair<const char*, int> formulas[] = {
        {"level_need(1, 2)", campaign->ExpShipNeed(1)},
        {"level_need(6, 2)", campaign->ExpShipNeed(6)},
        {"level_need(6, 0)", material->ExpShipNeed(6)},
        {"level_need_by_difficulty(6, 8)", endless->ExpShipNeed(6)},
        {"coins_in_icon(8)", endless->GetChipInIcon()},
        {"coin_icons(100, 18, 2)", spawner->budgets.icon.number},
        {"idle_coins(7)", account.CoinsIn(1)},
        {"100 * idle_coins(7) // IDLE_COINS_FOR_MATERIAL", account.MaterialsIn(100)},
        {"RUN_EXP // 20", experience},
    };
    for (const auto& [formula, value] : formulas)
        EXPECT_EQ(ValueInTheModel(formula), value) << formula;
}
