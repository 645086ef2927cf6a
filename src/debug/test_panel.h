#pragma once
// The developers' scene: a ship, and at a tap whatever a run can send. ./play --dev scene=Test
#include "ui/frames/base_popup.h"
#include "ui/widgets/button_explorer.h"
#include "ui/widgets/collection_displayer.h"

class EnemyBase;

struct TestChoice {
    std::string name;
    Action<> pick;
    bool possible = true;
};

class TestChoiceRow : public View<TestChoice> {
public:
    Ref<ButtonExplorer> btnSelect;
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

// A list to pick one from, while the game stands still.
class TestChoicePopup : public BasePopup {
public:
    Ref<TestChoiceList> collection;
    FIELDS(BasePopup, collection)

    static void Open(std::string_view title, std::vector<TestChoice> choices);
    void OnCreate() override;

private:
    void OnShow() override;
    void OnHide() override;
};

class TestPanel : public Component {
public:
    Ref<ButtonBase> btnPattern, btnEnemy, btnMiniBoss, btnBoss, btnMod, btnChest, btnDrone, btnKillEnemy,
        btnReset, btnExit, btnHide;
    FIELDS(Component, btnPattern, btnEnemy, btnMiniBoss, btnBoss, btnMod, btnChest, btnDrone, btnKillEnemy,
           btnReset, btnExit, btnHide)

    void OnCreate() override;

private:
    void ShowButtons(bool show);
    void ChoosePattern();
    void ChooseEnemy();
    void ChooseMod();
    void CallDrone();
    // Of these one at a time: the last one leaves.
    template <class Rows> void ChooseGuardian(std::string_view title, const Rows& rows, auto base);

    Ref<EnemyBase> guardian_;
    bool shown_ = false, hasDrone_ = false;
};
