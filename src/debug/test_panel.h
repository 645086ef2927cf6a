#pragma once
// The developers' scene: a ship, and buttons for enemies, bosses, cards and a drone. ./play --dev scene=Test
#include "combat/ship/ship_attack.h"
#include "enemies/enemy_base.h"
#include "mods/mod_data.h"
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"
#include "weapons/patterns/ship_pattern.h"

class DroneBase;

// A shot pattern that a developer can choose, even if no card gives it.
struct TestPattern {
    std::string name;
    ShotPatternType patternType = ShotPatternType::Basic;
    Need<ShipPattern> shipPattern;
    Ref<ModData> mod; // the card that gives this shot pattern, if there is one
    RECORD(name, patternType, shipPattern, mod)

    void Apply() const; // gives this shot pattern to the run's ship
};

struct TestChoice {
    std::string name;
    Action<> pick;
    bool possible = true;
};

class TestChoiceRow : public View<TestChoice> {
public:
    Need<ButtonExplorer> btnSelect;
    FIELDS(View<TestChoice>, btnSelect)
    void Show() override {
        btnSelect->SetTitle(Model.name);
        btnSelect->SetState(Model.possible);
    }
};

class TestChoiceList : public CollectionDisplayer<TestChoiceRow> {
public:
    FIELDS(CollectionDisplayer<TestChoiceRow>)
    Event<TestChoice> onSelect;

private:
    void OnNewRow(TestChoiceRow& row) override {
        row.btnSelect->onClick.Add(this, [this, &row] { onSelect(row.Model); });
    }
};

// A list of things to choose from, while the game is paused.
class TestChoicePopup : public BasePopup {
public:
    Need<TestChoiceList> collection;
    FIELDS(BasePopup, collection)

    static TestChoicePopup& Open(std::string_view title, std::vector<TestChoice> choices);
    void OnCreate() override;

protected:
    void OnShow() override;
    void OnHide() override;
};

// Lists the regular enemies, one rank at a time.
class TestEnemyPopup : public TestChoicePopup {
public:
    Need<ButtonBase> btnNormal, btnElite, btnChampion;
    FIELDS(TestChoicePopup, btnNormal, btnElite, btnChampion)

    void OnCreate() override;

private:
    void OnShow() override;
    void List(EnemyType type);
    EnemyType curType_ = EnemyType::Normal;
};

class TestPanel : public Component {
public:
    Need<ButtonBase> btnPattern, btnEnemy, btnMiniBoss, btnBoss, btnMod, btnChest, btnDrone, btnKillEnemy,
        btnReset, btnExit, btnHide;
    std::vector<TestPattern> patterns;
    FIELDS(Component, btnPattern, btnEnemy, btnMiniBoss, btnBoss, btnMod, btnChest, btnDrone, btnKillEnemy,
           btnReset, btnExit, btnHide, patterns)

    void OnCreate() override;

private:
    // The boss or miniboss that was spawned last. Replace removes it and spawns `next`.
    struct Called {
        Ref<EnemyBase> enemy;
        Life life; // tells whether the pool has reused the object for another enemy
        void Replace(const Template<EnemyBase>& next);
    };
    void ShowButtons(bool show);
    void ChoosePattern();
    void ChooseMod();
    void CallDrone();
    template <class Rows>
    void ChooseGuardian(std::string_view title, const Rows& rows, auto base, Called& last);

    Called curBossbase_, curMiniBossbase_;
    Ref<DroneBase> newDrone_;
    bool shown_ = false;
};
