/*
 * Lets developers call enemies, bosses, a chest and a drone in the test scene, and give the ship
 * cards and shot patterns. The buttons of TestPanel mostly build a list of TestChoice, each a
 * label with an action, which a TestChoicePopup shows; a pick runs the action and closes the list.
 * The run is paused while a list is open. Bosses and minibosses go through Called, which removes
 * the one called before.
 */
#include "debug/test_panel.h"
#include "app/scene_loader.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_level.h"
#include "enemies/chest_base.h"
#include "enemies/enemy_data.h"
#include "hangar/gear_inventory.h"
#include "mods/mod_generator.h"
#include "runs/game_controller.h"
#include "ui/frames/layers.h"
#include "weapons/drones/drone_base.h"

COMPONENT(TestChoiceRow);
COMPONENT(TestChoiceList);
COMPONENT(TestChoicePopup);
COMPONENT(TestEnemyPopup);
COMPONENT(TestPanel);

// ---- the list ---------------------------------------------------------------------------------------------

TestChoicePopup& TestChoicePopup::Open(std::string_view title, std::vector<TestChoice> choices) {
    // The popup is returned while it is open, so that the caller can still attach something to its
    // hiding, as ChoosePattern does.
    auto popup = PopupHUD::Instance()->Show<TestChoicePopup>();
    popup->SetTile(title);
    popup->collection->SetItems(std::move(choices)).Show();
    return *popup;
}

void TestChoicePopup::OnCreate() {
    collection->onSelect.Add(this, [this](TestChoice choice) {
        // The action runs before Hide, so its work is done when the run resumes and when the
        // handlers of the hiding are called.
        choice.pick();
        Hide();
    });
}

// Pause and Resume belong together. A derived popup with its own OnShow must call this one, or the
// hiding would resume a run that it never paused.
void TestChoicePopup::OnShow() { GameController::Instance()->Pause(); }
void TestChoicePopup::OnHide() { GameController::Instance()->Resume(); }

// ---- enemies ----------------------------------------------------------------------------------------------

static Ref<EnemyBase> Call(const Template<EnemyBase>& enemy) {
    constexpr Vec2 kFarAway{100, 100}; // enemies appear here, and then move to their own entrances
    Ref<EnemyBase> called = GameLoader::Instance()->SpawnEnemy(enemy, kFarAway);
    called->ChangedStatWithMultipler(1);
    called->Initialize();
    return called;
}

void TestEnemyPopup::OnCreate() {
    // The base connects the list's onSelect; without this call, picking an enemy would do nothing.
    TestChoicePopup::OnCreate();
    btnNormal->onClick.Add(this, [this] { List(EnemyType::Normal); });
    btnElite->onClick.Add(this, [this] { List(EnemyType::Elite); });
    btnChampion->onClick.Add(this, [this] { List(EnemyType::Champion); });
}

void TestEnemyPopup::OnShow() {
    TestChoicePopup::OnShow();
    SetTile("Enemies");
    // curType_ outlasts the hiding, so the popup opens again with the type that was listed last.
    List(curType_);
}

void TestEnemyPopup::List(EnemyType type) {
    curType_ = type;
    btnNormal->SetState(type != EnemyType::Normal);
    btnElite->SetState(type != EnemyType::Elite);
    btnChampion->SetState(type != EnemyType::Champion);
    std::vector<TestChoice> choices;
    for (const SpeciesEnemy& species : EnemyData::Instance()->enemies) {
        // The list is indexed by EnemyType. A species without an entry for this type makes at()
        // throw.
        const Template<EnemyBase>& enemy = species.typeEnemies.at(size_t(type));
        choices.push_back({std::string(enemy->object.name.Text()), [enemy] { Call(enemy); }});
    }
    collection->SetItems(std::move(choices)).Show();
}

// ---- the buttons ------------------------------------------------------------------------------------------

static Ref<ShipBase> Ship() { return GameController::Instance()->Ship(); }

void TestPanel::OnCreate() {
    btnPattern->onClick.Add(this, &TestPanel::ChoosePattern);
    btnEnemy->onClick.Add(this, [] { PopupHUD::Instance()->Show<TestEnemyPopup>(); });
    btnMod->onClick.Add(this, &TestPanel::ChooseMod);
    btnDrone->onClick.Add(this, &TestPanel::CallDrone);
    btnMiniBoss->onClick.Add(this, [this] {
        ChooseGuardian("Minibosses", EnemyData::Instance()->minibosses, &MinibossData::minibossBase,
                       curMiniBossbase_);
    });
    btnBoss->onClick.Add(this, [this] {
        ChooseGuardian("Bosses", EnemyData::Instance()->bosses, &BossData::bossBase, curBossbase_);
    });
    btnChest->onClick.Add(this, [] {
        GameLoader::Instance()->SpawnChest(EnemyData::Instance()->GetChest(0), {})->Initialize();
    });
    btnKillEnemy->onClick.Add(this, [] { GameLoader::Instance()->DespawnAllEnemy(false); });
    btnReset->onClick.Add(this, [] {
        GameLoader::Instance()->DespawnAllEnemy(false);
        GearInventory::Instance()->RemoveAll(false);
        Scenes::Load("Test");
    });
    btnExit->onClick.Add(this, [] { SceneLoader::Instance()->LoadHomeScene(LoadSceneType::LoadNormal); });
    btnHide->onClick.Add(this, [this] { ShowButtons(!shown_); });
    // This hides btnPattern and shows btnHide, so the two lines after it must come later to
    // reverse both. At the start, choosing a pattern is the only way on.
    ShowButtons(false);
    btnHide->object.SetActive(false); // hidden until the first shot pattern is chosen
    btnPattern->object.SetActive(true);
}

void TestPanel::ShowButtons(bool show) {
    shown_ = show;
    for (const Ref<ButtonBase>& button : {btnPattern, btnEnemy, btnMiniBoss, btnBoss, btnMod, btnChest,
                                          btnDrone, btnKillEnemy, btnReset, btnExit})
        button->object.SetActive(show);
    // Kept out of the list above, because this button has to bring the others back.
    btnHide->object.SetActive(true);
}

void TestPanel::ChooseMod() {
    std::vector<TestChoice> choices;
    // Every card is listed, and the third value says whether the ship can take it. It is worked
    // out when the list opens, not at the pick.
    for (const Ref<ModData>& mod : ModGenerator::Instance()->allMods)
        choices.push_back({mod->nameMod, [mod] { mod->ApplyTo(*Ship()); }, mod->CanApplyTo(*Ship())});
    TestChoicePopup::Open("Cards", std::move(choices));
}

void TestPattern::Apply() const {
    // The card is optional: a pattern without one changes only the shots.
    if (mod)
        mod->ApplyTo(*Ship());
    Ship()->shipAttack->PatternType = patternType;
    Ship()->shipAttack->ChangePattern(shipPattern);
}

void TestPanel::ChoosePattern() {
    // Without a ship there is nothing to give a pattern to, and the handler below would have no
    // level to raise.
    if (!Ship())
        return;
    std::vector<TestChoice> choices;
    for (const TestPattern& pattern : patterns)
        choices.push_back({pattern.name, [pattern] { pattern.Apply(); }});
    // Hangs on the hiding and not on the pick, so the pattern has already been applied when the
    // ship's upgrade level rises by one and the buttons appear.
    TestChoicePopup::Open("Shot patterns", std::move(choices)).onOneShotHide = Action<>(this, [this] {
        ++Ship()->shipLevel->currentUpgradeLevel;
        ShowButtons(true);
    });
}

void TestPanel::Called::Replace(const Template<EnemyBase>& next) {
    // The reference alone doesn't tell whether this is still the enemy that was called, since its
    // object may serve again for another one. `life` belongs to that one call, so only an enemy
    // still in it is destroyed.
    if (enemy && life.Going())
        enemy->SelfDestruction();
    enemy = Call(next);
    life = enemy->object.GetLife();
}

template <class Rows>
void TestPanel::ChooseGuardian(std::string_view title, const Rows& rows, auto base, Called& last) {
    std::vector<TestChoice> choices;
    for (size_t i = 0; i < rows.size(); ++i) {
        // `last` is held by reference, so it must be a member of the panel and not a local
        // variable; the template is copied. `base` names the field that holds the template, which
        // lets one function serve both kinds of rows.
        Action<> call(this, [&last, enemy = Template<EnemyBase>(rows[i].*base)] { last.Replace(enemy); });
        choices.push_back({std::to_string(i + 1), call});
    }
    TestChoicePopup::Open(title, std::move(choices));
}

// Spawns the drone of the left slot, with fixed stats. If the slot is empty, a random drone is put there
// first.
void TestPanel::CallDrone() {
    auto gear = GearInventory::Instance();
    if (!gear->droneLSlot->IsExist()) {
        gear->Add(Random::Range(2401, 2405), 0);
        // Relies on Add putting the new piece at the end of GearItems.
        gear->droneLSlot->EquipItem(gear->GearItems().back());
    }
    // One drone at a time: while it is active, further presses do nothing. An inactive one is
    // destroyed before its successor is made.
    if (newDrone_ && newDrone_->object.Active())
        return;
    if (newDrone_)
        newDrone_->object.Destroy();
    const Ref<Transform> place = Ship()->DroneLeftPos;
    const Object& original = gear->droneLSlot->ItemEquip()->GetDroneData()->drone->object;
    // Made with Copy and not with Spawn, which is why the old one above is destroyed and not
    // recycled.
    newDrone_ = Copy(original, &GameLoader::Instance()->object, At{place->Position()})->Get<DroneBase>();
    DroneStat& stat = *newDrone_->Get<DroneStat>();
    // The base of 1000 and the flat 1000 below make 2000 hit points. The other three stats keep
    // their own base and get a flat amount on top. All this comes before Launch, so that the drone
    // starts with these values.
    stat.maxHP.SetBaseValue(1000);
    stat.atk.AddModifier({50, StatModType::Flat});
    stat.maxHP.AddModifier({1000, StatModType::Flat});
    stat.fireRate.AddModifier({1, StatModType::Flat});
    stat.rebornCooldown.AddModifier({10, StatModType::Flat});
    newDrone_->Launch(place);
}
