/*
 * Checks the offers that come between the waves of a run: the angel, the mystery station, the
 * wheels, the full heal and the merchant. Begin leaves the ship at 300 of 1000 health, so each
 * heal or price shows as a plain number. The angel comes as a wave of its own; the others are
 * opened by calling Action on their wave condition with a callback that resumes the run. Most
 * tests count those calls, because an offer has to hand the run back exactly once. The last test
 * needs only the calendar and the saved spins.
 */
#include "checks.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_move.h"
#include "combat/ship/ship_stat.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/reward_popup.h"
#include "foundation/event_dispatcher.h"
#include "hangar/gear_inventory.h"
#include "mods/level_up_popup.h"
#include "mods/mod_item_displayer.h"
#include "runs/campaign/support_wave.h"
#include "runs/campaign/trap_wave.h"
#include "runs/offers/ads_spin_data.h"
#include "runs/offers/ads_spin_popup.h"
#include "runs/offers/angel_boss.h"
#include "runs/offers/angle_offer_popup.h"
#include "runs/offers/full_heal.h"
#include "runs/offers/mystery_station.h"
#include "runs/offers/space_merchant.h"
#include "runs/waves.h"
#include "services/ads_manager.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_explorer.h"

class Offers : public Waves {
protected:
    // Extends the base Begin. It waits for wave 1 before it touches the ship, and sets the maximum
    // before the current health.
    void Begin() {
        Waves::Begin();
        ASSERT_TRUE(Until(20, [&] { return run->Mode().CurrentWave() == 1; }));
        ship = run->Ship();
        ship->shipStat->maxHP.SetBaseValue(1000, true);
        ship->characterHealth->SetCurrentHp(300);
    }
    // A single wave of 99 s keeps the run going while an offer is tested. It has to be added
    // before Begin starts the run.
    void BeginLongWave() {
        auto& wave = Add<TrapConquerorWaveData>();
        wave.waveTime = {99, 99};
        wave.trapIds = {1};
        wave.trapDifficultPercents.typePercents = {{EnemyType::Normal, 100}};
        Begin();
    }
    template <class P> Ref<P> Opens() {
        Ref<P> popup;
        // The popup is looked up again in each frame and must have stopped moving. After 10 s the
        // last lookup is returned: null if no such popup was active, otherwise the popup even if
        // it still moves.
        Until(10, [&] { return (popup = IngameHUD::Instance()->GetActiveFrame<P>()) && popup->AtRest(); });
        return popup;
    }
    void MeetAngel() { // plays a zone whose only wave is the angel's visit
        Add<SupportConquerorWaveData>().angel = LoadTemplate<AngelBoss>("field/angel");
        Begin();
        ASSERT_TRUE(offer = Opens<AngleOfferPopup>());
    }
    int Hp() const { return ship->characterHealth->CurrentHp(); }

    Ref<ShipBase> ship;
    Ref<AngleOfferPopup> offer;
};

TEST_F(Offers, TheAngelHealsOrGivesACardAndLeaves) {
    int gifts = 0;
    MeetAngel();
    // The listener is tied to the run, so it can only be added once MeetAngel has begun one.
    EventDispatcher::AddListener(EventKey::OnTake4ngel, run.Find(), [&] { ++gifts; });
    AdvanceSeconds(30);
    ASSERT_TRUE(offer->Showed()) << "the angel waits for the player";
    EXPECT_FALSE(ship->shipAttack->CanShot());
    offer->modItem1->btnChoose->onClick();
    // The second choice is tapped in the same frame and must do nothing: health rises once, from
    // 300 to 800, and one gift is counted.
    offer->modItem2->btnChoose->onClick();
    EXPECT_EQ(Hp(), 800);
    EXPECT_EQ(gifts, 1);
    EXPECT_TRUE(Until(5, [&] { return run->State() == GameState::Win; }));
}

TEST_F(Offers, TheAngelLeavesWhenThePlayerWantsNothing) {
    MeetAngel();
    offer->OnBack();
    EXPECT_EQ(Hp(), 300);
    // The visit was the only wave, so the run is won as soon as the angel has left.
    EXPECT_TRUE(Until(5, [&] { return run->State() == GameState::Win; }));
}

TEST_F(Offers, AShipThatCameBackToLifeDuringTheAngelsVisitReturnsIntoView) {
    Add<SupportConquerorWaveData>().angel = LoadTemplate<AngelBoss>("field/angel");
    Begin();
    ASSERT_TRUE(Until(5, [] { return bool(FindLive<AngelBoss>()); }));
    // Read before the death, as the place to which the ship has to return.
    const Vec2 home = ship->shipMove->appearPos;
    ship->shipLives = 1;
    // The angel has arrived but its offer isn't open yet, so the ship dies and uses its extra life
    // in between.
    AdvanceSeconds(0.95f);
    ship->characterHealth->SetCurrentHp(0);
    ASSERT_TRUE(offer = Opens<AngleOfferPopup>());
    offer->OnBack();
    Vec2 place;
    EXPECT_TRUE(Until(5, [&] {
        // The run may have no ship for a while. The last known place is kept and compared after
        // the win.
        if (run->Ship())
            place = run->Ship()->transform.Position();
        return run->State() == GameState::Win;
    }));
    EXPECT_LT(Distance(place, home), 0.1f);
}

// The station opens after a wave without a hit. The run goes on only when the ship is back in its place.
TEST_F(Offers, OpenWhenTheyAreDueAndResumeTheRunOnce) {
    BeginLongWave();
    // One card in the pool makes the offer the same in each run of the test.
    MysteryStationData::Instance()->mods = {FindAsset<ModData>("cards/attack-up")};
    int resumed = 0;
    auto station = FindAsset<WaveCondition>("WaveMysteryStationCondition");
    ship->shipHitbox->hitDamageInWave = true;
    // A wave with a hit brings no station. Action returns false and must not call the callback,
    // which the final count of 1 confirms too.
    EXPECT_FALSE(station->Action(*ship, [&] { ++resumed; }));
    ship->shipHitbox->hitDamageInWave = false;
    Vec2 place = ship->transform.Position();
    ASSERT_TRUE(station->Action(*ship, [&] { ++resumed; }));
    auto popup = IngameHUD::Instance()->GetActiveFrame<MysteryStationPopup>();
    // Back is ignored while the popup is still coming in.
    popup->OnBack();
    EXPECT_TRUE(popup->Showed()) << "the angel is still on its way";
    ASSERT_TRUE(Opens<MysteryStationPopup>());
    EXPECT_GT(Distance(ship->transform.Position(), place), 1);
    popup->acceptButton->onClick();
    // The deal costs 100 of the 1000 maximum health. The run stays halted at this point, because
    // the ship is still away from its place.
    EXPECT_EQ(ship->shipStat->maxHP.Value(), 900);
    EXPECT_EQ(resumed, 0);
    EXPECT_TRUE(Until(5, [&] { return resumed > 0; }));
    EXPECT_LT(Distance(ship->transform.Position(), place), 0.01f);
    EXPECT_TRUE(ship->shipAttack->CanShot());
    // One more second would reveal a callback that is called twice.
    AdvanceSeconds(1);
    EXPECT_EQ(resumed, 1);
}

TEST_F(Offers, TheWheelGivesWhatItStopsOn) {
    BeginLongWave();
    ship->shipHitbox->hitDamageInWave = true;
    int resumed = 0;
    ASSERT_TRUE(FindAsset<WaveCondition>("WaveAdsSpinCondition")->Action(*ship, [&] { ++resumed; }));
    auto popup = Opens<AdsSpinPopup>();
    ASSERT_TRUE(popup);
    auto data = AdsSpinData::Instance();
    // The whole chance lies on position 6, so the wheel must stop on items[6].
    data->luckyPercent = {0, 0, 0, 0, 0, 0, 100, 0}; // the wheel stops on a card
    // The spins are used up after the popup has opened. The first wheel still turns, but the
    // second one has none, so closing the reward ends the offer.
    while (data->Spinable())
        data->DeSpin();
    popup->spinLayout->spinButton->onClick();
    // Input is locked while the wheel turns and must be free again when the reward shows, or the
    // player couldn't close it.
    EXPECT_FALSE(Pointer::Enabled());
    EXPECT_TRUE(Until(10, [&] { return PopupHUD::Instance()->GetActiveFrame<RewardPopup>(); }));
    EXPECT_TRUE(Pointer::Enabled());
    ASSERT_EQ(ship->shipSkill->mods.size(), 1u);
    // A card on the wheel has the id of its mod plus 3000, so mod 5 would be 3005.
    EXPECT_EQ(ship->shipSkill->mods[0]->modId + 3000, popup->spinLayout->items[6]->Model.id);
    PopupHUD::Instance()->GetActiveFrame<RewardPopup>()->OnCloseButtonClicked();
    EXPECT_TRUE(Until(5, [&] { return resumed == 1; })) << "the second wheel has no spins left";
}

TEST_F(Offers, AFilmTurnsASecondWheelAndHealsTheShip) {
    BeginLongWave();
    AdsManager::Instance();
    AdvanceSeconds(1);
    ship->shipHitbox->hitDamageInWave = true;
    int resumed = 0;
    auto rewards = [] { return PopupHUD::Instance()->GetActiveFrame<RewardPopup>(); };

    ASSERT_TRUE(FindAsset<WaveCondition>("WaveAdsSpinCondition")->Action(*ship, [&] { ++resumed; }));
    auto wheels = Opens<AdsSpinPopup>();
    ASSERT_TRUE(wheels);
    for (const Ref<SpinWheel>& wheel : {wheels->spinLayout, wheels->bonusLayout}) {
        // The bonus wheel becomes active only after the reward of the first one is closed, so the
        // order of this list matters.
        ASSERT_TRUE(Until(5, [&] { return wheel->object.Active(); }));
        Photograph(wheel == wheels->spinLayout ? "wheel-lucky" : "wheel-bonus");
        wheel->spinButton->onClick();
        ASSERT_TRUE(Until(20, rewards));
        EXPECT_TRUE(Pointer::Enabled());
        rewards()->OnCloseButtonClicked();
        AdvanceSeconds(1);
    }
    wheels->backButton->onClick();
    EXPECT_TRUE(Until(5, [&] { return resumed == 1; }));

    // Lowered again so that the heal has something to do. The counter goes on from the wheels, so
    // 2 means that the heal has resumed the run.
    ship->characterHealth->SetCurrentHp(300);
    ASSERT_TRUE(FindAsset<WaveCondition>("WaveFullHealCondition")->Action(*ship, [&] { ++resumed; }));
    auto heal = Opens<FullHealPopup>();
    ASSERT_TRUE(heal);
    heal->watchButton->onClick();
    EXPECT_TRUE(Until(20, [&] { return resumed == 2; }));
    EXPECT_EQ(ship->characterHealth->CurrentHp(), ship->shipStat->maxHP.Value());
}

TEST_F(Offers, MaterialsFromAWheelAreListedOnce) {
    BeginLongWave();
    for (auto [prize, id] : {std::pair{"items/run-coin", ItemId::Coin}, {"items/run-gem", ItemId::Gem}}) {
        const int had = Inventory::Instance()->GetItem(id).a;
        FindAsset<Item>(prize)->Claim(7, "");
        EXPECT_EQ(Inventory::Instance()->GetItem(id).a, had + 7) << prize;
    }
    // Adds up all the material ids, both ends included, because a random material may turn into
    // any of them.
    auto count = [&](auto amountOf) {
        int all = 0;
        for (int id = ItemId::WeaponMaterial; id <= ItemId::RandomMaterial; ++id)
            all += amountOf(id);
        return all;
    };
    auto owned = [](int id) { return Inventory::Instance()->GetItem(id).a; };
    const int before = count(owned);
    // Three and two make five. Both the inventory and the list of the run must grow by 5; 10 in
    // the list would mean that they were entered twice.
    ItemExtension::Claim({{ItemId::RandomMaterial, 3}, {FindAsset<Item>("items/run-material")->id, 2}});
    EXPECT_EQ(count(owned), before + 5);
    EXPECT_EQ(count([&](int id) {
                  auto row = std::ranges::find(run->ItemClaimedCollector(), id, &ItemStack::i);
                  return row == run->ItemClaimedCollector().end() ? 0 : row->a;
              }),
              5);
}

TEST_F(Offers, PrizesRepairTheShipAndANewLevelIsAnnouncedWithTheResult) {
    BeginLongWave();
    FindAsset<Item>("items/run-repair")->Claim(1, "");
    // The repair gives 250, a quarter of the maximum: 300 + 250 = 550.
    EXPECT_EQ(Hp(), 550);

    auto account = LevelProgressData::Instance();
    // Exactly the experience of one level, which lifts the account to level 1. The popup waits for
    // the result, and showing it must clear the mark of a new level.
    FindAsset<Item>("items/run-experience")->Claim(account->GetMaxExpInLevel(), "");
    ASSERT_EQ(account->GetCurrentLevel(), 1);
    run->Lose();
    ASSERT_TRUE(Until(5, [] { return PopupHUD::Instance()->GetActiveFrame<LevelUpPopup>(); }));
    EXPECT_FALSE(account->HasNewLevel());
}

TEST_F(Offers, TheMerchantSellsEachPieceOnce) {
    BeginLongWave();
    ASSERT_TRUE(FindAsset<WaveCondition>("WaveSpaceMerchantCondition")->Action(*ship, {}));
    auto popup = IngameHUD::Instance()->GetActiveFrame<SpaceMerchantOffer>();
    // The check comes in the first frames in which the popup can be seen, while the pieces are
    // still larger than their normal size. Waiting for it to rest would miss that.
    ASSERT_TRUE(Until(5, [&] { return popup->canvasGroup->alpha > 0; }));
    EXPECT_GT(popup->items[0]->transform.LocalScale().x, 1.1f) << "the pieces pop in when they can be seen";
    ASSERT_TRUE(Opens<SpaceMerchantOffer>());
    Photograph("merchant");
    auto owned = [] { return GearInventory::Instance()->GearItems().size(); };
    auto& piece = *popup->items[0];
    size_t before = owned();
    // Without any money the first tap must buy nothing.
    Inventory::Instance()->Reset();
    piece.buyButton->onClick();
    EXPECT_EQ(owned(), before);
    Inventory::Instance()->Add(SpaceMerchantData::Instance()->GetPrice(piece.Model->GetHardData()->gearType,
                                                                       piece.Model->currentRank));
    // Seven gems on top of the exact price must be left over, which shows that no more than the
    // price was taken.
    Inventory::Instance()->Add(ItemId::Gem, 7);
    // The gear that is delivered must have the rank that the piece shows at the moment of the tap.
    piece.Model->currentRank = int(Rarety::Elite);
    piece.buyButton->onClick();
    ASSERT_EQ(owned(), before + 1);
    EXPECT_EQ(GearInventory::Instance()->GearItems().back()->currentRank, int(Rarety::Elite));
    EXPECT_EQ(Inventory::Instance()->GetItem(ItemId::Gem).a, 7);
    EXPECT_FALSE(piece.buyButton->object.Active());
}

TEST(SpinWheels, HaveTheirSpinsBackOnTheNextDay) {
    Calendar::StartAt(1'700'000'000);
    auto data = AdsSpinData::Instance();
    data->DeSpin();
    data->DeSpin();
    // Saved after two spins, which use up the supply. Loading it on the same day must not bring
    // them back; a refill 24 hours later must.
    JSONNode saved = data->ToJSON();
    data->FromJSON(saved);
    EXPECT_FALSE(data->Spinable());
    Calendar::Shift(24 * 3600);
    data->RefillDaily();
    EXPECT_EQ(data->SpinsLeft(), data->maxSpinTimes);
}
