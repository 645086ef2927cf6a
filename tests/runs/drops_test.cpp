#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "runs/drops/drop_data.h"
#include "runs/runs.h"

// What falls out of the dead in a campaign's first wave, whose own enemies are sent away.
class Drops : public Runs {
protected:
    Drops() {
        Begin();
        EXPECT_TRUE(Until(20, [&] { return run->gameLoader->EnemyCount() > 0; }));
        run->Ship()->shipAttack->ChangeStateShot(false);
        run->gameLoader->DespawnAllEnemy(true);
    }
    size_t Lying() const { return run->gameLoader->drops.size(); }
    template <class T> Ref<T> Rule() const {
        for (const Ref<BaseDrop>& rule : DropData::Current().conquerorDrops)
            if (auto* found = dynamic_cast<T*>(rule.Find()))
                return found;
        return {};
    }
    template <class T> T& Drop(std::string_view path, Vec2 place) {
        Ref<T> drop = run->gameLoader->SpawnDropItem<T>(LoadTemplate<T>(path), place);
        drop->Initalize();
        return *drop;
    }
    static int Coins() { return Inventory::Instance()->GetItem(ItemId::Coin).a; }
};

TEST_F(Drops, OfAWaveEndWithItsBudget) {
    Ref<WrenchDrop> rule = Rule<WrenchDrop>();
    rule->probabilityDropData = {{EnemyType::Elite, 100}};
    rule->numberDropDatas = {{EnemyType::Elite, WrenchType::Normal, {4, 4}}};
    run->Mode().Budgets()->wrench = {5, 0};
    rule->Droping({}, EnemyType::Normal);
    EXPECT_EQ(Lying(), 0u) << "that rank has no row";
    rule->Droping({}, EnemyType::Elite);
    EXPECT_EQ(Lying(), 4u);
    rule->Droping({}, EnemyType::Elite);
    EXPECT_EQ(Lying(), 5u);
    rule->Droping({}, EnemyType::Elite);
    EXPECT_EQ(Lying(), 5u);
}

TEST_F(Drops, EachPassedThousandOfPointsIsAPieceOfGear) {
    DropData::Instance();
    run->Mode().dropable = true;
    run->Mode().AddDropPoint({}, 1000);
    EXPECT_EQ(Lying(), 0u);
    run->Mode().AddDropPoint({}, 1);
    EXPECT_EQ(Lying(), 1u);
    run->Mode().AddDropPoint({}, 999);
    EXPECT_EQ(Lying(), 1u);
}

TEST_F(Drops, CoinsAreExperienceAndInATrialOnlyThat) {
    const ShipBase& ship = *run->Ship();
    int coins = Coins();
    for (bool trial : {false, true}) {
        run->isTrial = trial;
        Drop<ChipDropController>("pickups/coin", {0, 5}).numberChip = 3;
        EXPECT_TRUE(Until(5, [&] { return Lying() == 0; }));
        EXPECT_EQ(Coins(), coins + 3);
        EXPECT_EQ(ship.shipLevel->totalEXP, trial ? 6 : 3);
    }
}

TEST_F(Drops, WrenchesMendAndAreGoneBelowTheField) {
    ShipBase& ship = *run->Ship();
    ship.shipStat->maxHP.SetBaseValue(995);
    ship.characterHealth->SetCurrentHp(500);
    Drop<WrenchDropController>("pickups/wrench", ship.transform.Position()).hp = 10;
    AdvanceFrames(3);
    EXPECT_EQ(Lying(), 0u);
    EXPECT_EQ(ship.characterHealth->CurrentHp(), 600) << "99.5 is 100";

    Drop<WrenchDropController>("pickups/wrench", {9, -15}).hp = 10;
    EXPECT_TRUE(Until(10, [&] { return Lying() == 0; }));
    EXPECT_EQ(ship.characterHealth->CurrentHp(), 600);
}
