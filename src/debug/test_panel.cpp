#include "debug/test_panel.h"
#include "app/scene_loader.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "enemies/enemy_data.h"
#include "hangar/drone_launch.h"
#include "hangar/gear_inventory.h"
#include "mods/mod_generator.h"
#include "runs/game_controller.h"
#include "ui/frames/layers.h"

COMPONENT(TestChoiceRow);
COMPONENT(TestChoiceList);
COMPONENT(TestChoicePopup);
COMPONENT(TestPanel);

// ---- the list -----------------------------------------------------------------------------------------------

void TestChoicePopup::Open(std::string_view title, std::vector<TestChoice> choices) {
    auto popup = PopupHUD::Instance()->Show<TestChoicePopup>();
    popup->SetTile(title);
    popup->collection->SetItems(std::move(choices)).Show();
}

void TestChoicePopup::OnCreate() {
    collection->onSelect.Add(this, [this](TestChoice choice) {
        Hide();
        choice.pick();
    });
}

void TestChoicePopup::OnShow() { GameController::Instance()->Pause(); }
void TestChoicePopup::OnHide() { GameController::Instance()->Resume(); }

// ---- the buttons --------------------------------------------------------------------------------------------

static Ref<ShipBase> Ship() { return GameController::Instance()->Ship(); }

void TestPanel::OnCreate() {
    btnPattern->onClick.Add(this, &TestPanel::ChoosePattern);
    btnEnemy->onClick.Add(this, &TestPanel::ChooseEnemy);
    btnMod->onClick.Add(this, &TestPanel::ChooseMod);
    btnDrone->onClick.Add(this, &TestPanel::CallDrone);
    btnMiniBoss->onClick.Add(this, [this] {
        ChooseGuardian("Minibosses", EnemyData::Instance()->minibosses, &MinibossData::minibossBase);
    });
    btnBoss->onClick.Add(
        this, [this] { ChooseGuardian("Bosses", EnemyData::Instance()->bosses, &BossData::bossBase); });
    btnChest->onClick.Add(this, [] {
        GameLoader::Instance()->SpawnChest(EnemyData::Instance()->GetChest(0), {})->Initialize();
    });
    btnKillEnemy->onClick.Add(this, [] { GameLoader::Instance()->DespawnAllEnemy(false); });
    btnReset->onClick.Add(this, [] {
        GearInventory::Instance()->RemoveAll(false);
        Scenes::Load("Test");
    });
    btnExit->onClick.Add(this, [] { SceneLoader::Instance()->LoadHomeScene(); });
    btnHide->onClick.Add(this, [this] { ShowButtons(!shown_); });
    ShowButtons(false);
    btnHide->object.SetActive(false); // first of all, a shape of fire is chosen
    btnPattern->object.SetActive(true);
}

void TestPanel::ShowButtons(bool show) {
    shown_ = show;
    for (const Ref<ButtonBase>& button : {btnPattern, btnEnemy, btnMiniBoss, btnBoss, btnMod, btnChest,
                                          btnDrone, btnKillEnemy, btnReset, btnExit})
        button->object.SetActive(show);
    btnHide->object.SetActive(true);
}

static std::vector<TestChoice> Cards(const std::vector<Ref<ModData>>& mods, const Action<>& then = {}) {
    std::vector<TestChoice> choices;
    for (const Ref<ModData>& mod : mods)
        choices.push_back({mod->nameMod,
                           [mod, then] {
                               mod->ApplyTo(*Ship());
                               then();
                           },
                           mod->CanApplyTo(*Ship())});
    return choices;
}

void TestPanel::ChooseMod() { TestChoicePopup::Open("Cards", Cards(ModGenerator::Instance()->allMods)); }

void TestPanel::ChoosePattern() {
    if (Ship())
        TestChoicePopup::Open("Shapes of fire", Cards(ModGenerator::Instance()->patternMods,
                                                      {this, [this] {
                                                           ++Ship()->shipLevel->currentUpgradeLevel;
                                                           ShowButtons(true);
                                                       }}));
}

static constexpr Vec2 farAway{100, 100}; // they come from their own places
static Ref<EnemyBase> Call(const Template<EnemyBase>& enemy) {
    Ref<EnemyBase> called = GameLoader::Instance()->SpawnEnemy(enemy, farAway);
    called->ChangedStatWithMultipler(1);
    called->Initialize();
    return called;
}

void TestPanel::ChooseEnemy() {
    std::vector<TestChoice> choices;
    for (const SpeciesEnemy& species : EnemyData::Instance()->enemies)
        for (const Template<EnemyBase>& enemy : species.typeEnemies)
            choices.push_back({std::string(enemy->object.name.Text()), [enemy] { Call(enemy); }});
    TestChoicePopup::Open("Enemies", std::move(choices));
}

template <class Rows> void TestPanel::ChooseGuardian(std::string_view title, const Rows& rows, auto base) {
    std::vector<TestChoice> choices;
    for (const auto& row : rows)
        if (const Template<EnemyBase>& enemy = row.*base)
            choices.push_back({std::string(enemy->object.name.Text()), {this, [this, enemy] {
                                                                            if (guardian_)
                                                                                guardian_->SelfDestruction();
                                                                            guardian_ = Call(enemy);
                                                                        }}});
    TestChoicePopup::Open(title, std::move(choices));
}

// One of the player's own, or any.
void TestPanel::CallDrone() {
    if (!Ship() || std::exchange(hasDrone_, true))
        return;
    auto gear = GearInventory::Instance();
    if (!gear->droneLSlot->IsExist()) {
        gear->Add(Random::Range(2401, 2405), 0);
        gear->droneLSlot->EquipItem(gear->GearItems().back());
    }
    LaunchDrones(*Ship());
}
