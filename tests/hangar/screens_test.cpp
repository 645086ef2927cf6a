/*
 * Plays through the hangar, gear, ship and offer screens by tapping named controls, then compares
 * the open panels with the game data behind them. The fixture hands every test the gear inventory,
 * and tests fill it or the item stock before they open a screen. Screens, popups and data are
 * reached through singletons, so a tap and a direct call on the data act on the same state.
 * Simulated seconds drive animations and waits, while Calendar::Shift moves the date for things
 * that last a day. The order of taps, waits and checks therefore matters, because many checks look
 * at a state that lasts for a moment.
 */
#include "combat/ship/player_stat_manager.h"
#include "economy/item_view.h"
#include "economy/reward_popup.h"
#include "hangar/ability_data.h"
#include "hangar/gear_slot_popup.h"
#include "hangar/gear_upgrade_panel.h"
#include "hangar/ship_panel.h"
#include "hangar/show_stat_popup.h"
#include "hangar/timed_offers.h"
#include "shop/home_screens.h"
#include "ui/widgets/noti_listener.h"

namespace {

class InTheHangar : public HomeScreens {
public:
    // Adds the pieces one by one, so each copy is a piece of its own that can be equipped or fused
    // separately.
    void AddGear(int id, int rank, int copies) {
        for (int i = 0; i < copies; ++i)
            inventory.Add(id, rank);
    }
    GearInventory& inventory = *GearInventory::Instance();
};

TEST_F(InTheHangar, TheOfferButtonFollowsTheOffer) {
    // Two pieces of rank 3 are there before the offer, so taking it must bring the count to
    // exactly 3.
    AddGear(2101, 3, 2);
    EXPECT_FALSE(FindControl("offer"));
    Tap("gears");
    // Owning the shield isn't enough for the offer button, as the check above shows. It appears
    // after the piece is equipped and the campaign tab is opened again.
    inventory.shieldSlot->EquipItem(inventory.GetItem(2101));
    Tap("campaign");
    Photograph("offer-button");
    Tap("offer");
    // Leaves 245 seconds of the offer's day. The text starts with "4 : " while 240 to 299 seconds
    // remain, so about five seconds are spare for the taps before and the second after this line.
    Calendar::Shift(86400 - 245);
    AdvanceSeconds(1);
    Photograph("offer-popup");
    EXPECT_TRUE(PopupHUD::Instance()->Get<SmartOfferPopup>()->timeText->Value().starts_with("4 : "));
    Tap("Get", 1.5f);
    EXPECT_EQ(inventory.Count(2101, 3), 3);
    // Read the reward before the tap on "dim" closes its popup. The picture must come from the
    // piece itself and the frame from its rank, 3.
    const ItemView& reward = *PopupHUD::Instance()->Get<RewardPopup>()->items->Rows()[0];
    EXPECT_EQ(reward.icon->picture, inventory.GetItem(2101)->GetIcon());
    EXPECT_EQ(reward.Get<Image>()->picture, GearData::Instance()->GetRarety(3).frame);
    Photograph("offer-taken");
    Tap("dim");
    EXPECT_FALSE(FindControl("offer"));
}

TEST_F(InTheHangar, AnOfferFromADamagedSaveStillEnds) {
    SmartOfferData& offer = IapPackData::Instance()->smartOffer;
    // 1e300 fits in no integer type, so the numbers have to be limited before they are converted
    // or used as times.
    offer.FromJSON(*JSONNode::Parse(R"({"tp": 0, "ta": 1e300, "ts": 1e300, "ac": true, "rw": [2001]})"));
    // Whatever the save says, at most one day may remain. That is why a shift of 86401 seconds,
    // one more than a day, is enough to end the offer below.
    EXPECT_LE(offer.SecondsLeft(), 86400);
    Calendar::Shift(86401);
    EXPECT_FALSE(offer.Renew());
}

TEST_F(InTheHangar, OnlyAFailedEnhanceBringsTheResourcePack) {
    Tap("gears");
    // First the counterexample: a slot popup that is opened and closed without an attempt to
    // enhance brings no pack.
    Tap("engine");
    Tap("close");
    EXPECT_FALSE(IsOpen<ResourcesPackPopup>());
    Tap("shield");
    Tap("enhanceButton");
    Tap("close", 1); // now the resource pack opens, and ignores taps for a moment
    ASSERT_TRUE(IsOpen<ResourcesPackPopup>());
    Tap("buyButton");
    // Compares with the pack's amount alone, so it also relies on the player having no shield
    // material before the purchase.
    EXPECT_EQ(Owned(ItemId::ShieldMaterial), IapPackData::Instance()->resourcePack.rewards[2].amount);
}

TEST_F(InTheHangar, ASecondResourcePackOpensAtHomeTheNextDay) {
    ResourcePackData& pack = IapPackData::Instance()->resourcePack;
    pack.SetAppear(ItemId::ShieldMaterial);
    ASSERT_TRUE(pack.CanSpecialTrigger());
    // The second request falls on the same day as the first. It is kept, but coming home today
    // must not open the popup yet.
    pack.SetAppear(ItemId::ShieldMaterial);
    // Runs the popup's home trigger directly instead of walking through the tabs, then gives the
    // popup a second to appear.
    auto comeHome = [] {
        LoadTemplate<Frame>("frames/ResourcesPackPopup")->SpecialTrigger();
        AdvanceSeconds(1);
    };
    comeHome();
    EXPECT_FALSE(IsOpen<ResourcesPackPopup>());

    // A whole day always changes the date, whatever the time of day at which the test starts.
    Calendar::Shift(86400);
    comeHome();
    EXPECT_TRUE(IsOpen<ResourcesPackPopup>());
}

TEST_F(InTheHangar, ADroneIsFusedAndItsResultCantBeSkipped) {
    // One drone to improve and two as material. Fusing uses up all three and returns one, hence
    // the single piece at the end.
    AddGear(2401, 0, 3);
    Tap("gears");
    // The badge on the drone tab. It goes out as soon as the tab is opened, before any drone is
    // tapped.
    auto dot =
        PanelHUD::Instance()->Get<GearPanel>()->gearMenuBar[4]->Get<NotiListener>()->notificationGraphic;
    EXPECT_TRUE(dot->ActiveSelf());
    Tap("tab-drone");
    EXPECT_FALSE(dot->ActiveSelf());
    Tap("item");
    Photograph("drone-detail");
    Tap("Fuse");
    // Each material is picked through its info popup, so this also covers choosing from there and
    // coming back to the fuse panel.
    for (int material = 0; material < 2; ++material) {
        Tap("fuse-item");
        Tap("infoButton");
        Tap("Choose");
    }
    // Stops 0.3 seconds into the animation. At that point there must be no "dim" control to close
    // the result with, and the head HUD must be hidden. After 1.5 seconds more the same control
    // works and brings the head HUD back.
    Tap("fuse", 0.3f);
    EXPECT_FALSE(FindControl("dim"));
    EXPECT_TRUE(HeadHUD::Instance()->GetActiveFrames().empty());
    AdvanceSeconds(1.5f);
    Photograph("drone-fused");
    // Index 1 is the second stat, which a drone of rank 0 doesn't have yet, so this is the row to
    // highlight after the fusion.
    EXPECT_TRUE(
        PopupHUD::Instance()->Get<GearUpgradeSuccesPanel>()->gearDetailItemStats[1]->background->Active());
    Tap("dim");
    EXPECT_FALSE(HeadHUD::Instance()->GetActiveFrames().empty());
    EXPECT_EQ(inventory.GearItems().size(), 1u);
}

TEST_F(InTheHangar, TheListNeverCutsOffTheButtonsOfATappedMaterial) {
    // Thirty pieces make the list longer than its view, so that rows at the upper and lower edge
    // get tested at many scroll positions.
    AddGear(2401, 0, 30);
    GearUpgradePanel1::Open(inventory.GearItems().front());
    AdvanceSeconds(1);
    const GearUpgradePanel1& panel = *PanelHUD::Instance()->Get<GearUpgradePanel1>();
    ScrollView& list = *panel.choosePanel->GetInParents<ScrollView>();
    // Taken once before the loop, because scrolling moves the content and not the view itself.
    const Rect::Box view = list.Get<Rect>()->WorldBox();
    // Steps of 0.125 are exact in binary, so the loop reaches 1 precisely and tests nine
    // positions, both ends included.
    for (float scrolled = 0; scrolled <= 1; scrolled += 0.125f) {
        list.SetNormalizedPosition({0, scrolled});
        for (const Ref<GearUpgradeItemItem>& material : panel.gearUpgradeItemContainer->Rows()) {
            const float height = material->transform.Position().y;
            // A row whose position lies outside the view can't be tapped by a player, so it is
            // passed over.
            if (height < view.min.y || height > view.max.y)
                continue;
            // Calls the handler directly, without a wait, so the buttons must already be in their
            // final place when their box is read.
            material->selectButton->onClick();
            const Rect::Box buttons = panel.choosePanel->Get<Rect>()->WorldBox();
            EXPECT_GE(buttons.min.y, view.min.y) << scrolled;
            EXPECT_LE(buttons.max.y, view.max.y) << scrolled;
        }
    }
}

TEST_F(InTheHangar, EveryRankOfADroneBringsAStat) {
    for (int id = 2401; id <= 2404; ++id) {
        // The pointers outlive the temporary GearSoftData, so they must refer to data that it
        // doesn't own.
        const std::vector<const RankStat*> stats = GearSoftData(id).GetStats();
        // Stops here if the count is wrong, since the loops below index five rows.
        ASSERT_EQ(stats.size(), 5u) << id;
        // Row r must have a value from rank r upwards and zero below it. Row 2, for example, is
        // zero at ranks 0 and 1 and set at ranks 2, 3 and 4.
        for (size_t row = 0; row < 5; ++row)
            for (size_t rank = 0; rank < 5; ++rank)
                EXPECT_EQ(stats[row]->statValues[rank].Value != 0, row <= rank) << id << ", row " << row;
    }
}

TEST_F(InTheHangar, AToastIsGoneWhenItsPopupOpensAgain) {
    Tap("gears");
    Tap("shield");
    // The wait is kept short so that the toast is still on the screen for the next check.
    Tap("enhanceButton", 0.1f);
    ASSERT_TRUE(ShowsText("Insufficient Resources"));
    Tap("close", 1); // now the resource pack opens
    Tap("close");
    // Opens the same popup again. A toast that was merely hidden together with its popup would
    // reappear here.
    Tap("shield", 3);
    EXPECT_FALSE(ShowsText("Insufficient Resources"));
}

TEST_F(InTheHangar, TheGearPanelOpensWithTheTabThatWasUsedLast) {
    Tap("gears");
    // Opens the gear panel's drone tab by way of an empty slot. After leaving and returning, the
    // message for an empty drone list proves that this tab is still selected.
    Tap("drone-right");
    Photograph("drone-slot");
    Tap("close");
    Tap("campaign");
    Tap("gears");
    EXPECT_TRUE(ShowsText("You have no drone."));
}

TEST_F(InTheHangar, AShipsPriceAndBadgesFollowTheCoins) {
    // Set before the ship list is opened, which then must not offer the Heron.
    ShipData::Instance()->GetShipInfor(3)->comingSoon = true;
    Tap("gears");
    Tap("Ships");
    ShipPanel& panel = *PanelHUD::Instance()->Get<ShipPanel>();
    // Held as a Ref because the test returns to this row and its model after switching between
    // ships.
    const Ref<ShipItem> row = panel.shipContainer->Rows()[1];
    EXPECT_FALSE(FindControl("Heron"));
    Tap("Shrike");
    EXPECT_EQ(panel.unlockPrice->valueText->color, panel.unlockPrice->notEnoughColor);
    EXPECT_FALSE(panel.buyNoti->notificationGraphic->Active());
    // A short press: the text outlives the release by more than one second but less than two.
    Input::Press(FindControl("info").pixel);
    AdvanceSeconds(0.2f);
    Photograph("ship-info");
    EXPECT_TRUE(ShowsText(row->Model->extDescription));
    Input::Release();
    AdvanceSeconds(1);
    EXPECT_TRUE(ShowsText(row->Model->extDescription)) << "after a tap, the text stays for a moment";
    AdvanceSeconds(1);
    EXPECT_FALSE(ShowsText(row->Model->extDescription));
    // A long press: the text stays for as long as the finger is down, and disappears on the first
    // frame after the release.
    Input::Press(FindControl("info").pixel);
    AdvanceSeconds(3);
    EXPECT_TRUE(ShowsText(row->Model->extDescription));
    Input::Release();
    AdvanceFrame();
    EXPECT_FALSE(ShowsText(row->Model->extDescription));

    // Gives exactly the price, so having just enough must count as affordable, and the purchase
    // below must leave 0 coins.
    Give(ItemId::Coin, row->Model->levels[0].Price.a);
    EXPECT_EQ(panel.unlockPrice->valueText->color, panel.unlockPrice->normalColor);
    EXPECT_TRUE(panel.buyNoti->notificationGraphic->Active());
    // Looks at another ship, so that the Shrike's row can show its own badge. Selecting the Shrike
    // again counts as having seen it and clears the badge.
    Tap("Lark");
    EXPECT_TRUE(panel.enhanceNoti->notificationGraphic->Active());
    EXPECT_TRUE(row->selectShipNoti->notificationGraphic->Active())
        << "the player couldn't afford the ship when he last looked at it";
    Photograph("ship-dots");
    Tap("Shrike");
    EXPECT_FALSE(row->selectShipNoti->notificationGraphic->Active());
    Tap("buyButton");
    EXPECT_EQ(Owned(ItemId::Coin), 0);
    EXPECT_TRUE(row->Model->unlocked);
    Tap("coins");
    EXPECT_EQ(PlayerStatManager::Instance()->pierceStack.Value(), 0)
        << "the Lark is equipped, and only its special counts";
}

TEST_F(InTheHangar, AllBonusesOfAShipAreWrittenInOneSize) {
    const Ref<Text> line = Copy(*LoadTemplate("ship/special"))->Find("special")->Get<Text>();
    for (const Ref<ShipInfor>& ship : ShipData::Instance()->datas) {
        // Holds the distinct heights of one ship's bonus lines. Exactly one means that they all
        // match; a ship without any bonus would leave the set empty and fail too.
        std::set<float> heights;
        for (size_t i = 1; i < ship->shipSpecial.size(); ++i) { // the first line has no bonus
            line->Set(ship->shipSpecial[i].GetDescription());
            heights.insert(line->PreferredSize().y);
        }
        EXPECT_EQ(heights.size(), 1u) << ship->name;
    }
}

TEST_F(InTheHangar, GearIsPutOnAndTakenOff) {
    AddGear(2001, 0, 1);
    AddGear(2002, 0, 1);
    AddGear(2401, 0, 2);
    // Opens the detail popup of one piece, lets it settle for a second and taps the button with
    // the given label.
    auto press = [](const char* button, const Gear& gear) {
        GearDetailItemPopup::Open(gear);
        AdvanceSeconds(1);
        Tap(button);
    };
    const Gear old = inventory.GetItem(2001), other = inventory.GetItem(2002);
    press("EQUIP", old);
    // Equipping into an occupied slot replaces the piece, and the old one must lose its equipped
    // flag as well.
    press("EQUIP", other);
    EXPECT_EQ(inventory.weaponrySlot->ItemEquip(), other);
    EXPECT_FALSE(old->isEquiped);
    press("Unequip", other);
    EXPECT_FALSE(inventory.weaponrySlot->IsExist());

    // A copy of the list, so drones[0] and drones[1] remain the same two pieces even if equipping
    // reorders the inventory.
    const std::vector<Gear> drones = inventory.GetDrones();
    // With both sides free the game asks which one to use. For the second drone just one side is
    // left, so no question is expected.
    press("EQUIP", drones[0]);
    Photograph("which-side");
    Tap("Right");
    EXPECT_EQ(inventory.droneRSlot->ItemEquip(), drones[0]);
    press("EQUIP", drones[1]);
    EXPECT_EQ(inventory.droneLSlot->ItemEquip(), drones[1]) << "the free side";
    EXPECT_EQ(inventory.droneRSlot->ItemEquip(), drones[0]);
}

TEST_F(InTheHangar, AbilitiesKeepTheirPurchasesAndTheCombineLevel) {
    AbilityCollectorData& abilities = *AbilityCollectorData::Instance();
    // The two levels differ, 3 outside and 2 inside "ca", so mixing them up would show in the
    // price or in the saved value.
    abilities.FromJSON(*JSONNode::Parse(R"({"l": 3, "ca": {"l": 2}})"));
    EXPECT_EQ(abilities.Price().a, 2000);
    // Starts at a value other than the expected 2, so an entry that is absent from the save can't
    // pass.
    int level = 0;
    abilities.ToJSON()["ca"].Read("l", level);
    EXPECT_EQ(level, 2);
}

// ---- features that no screen uses yet

TEST_F(InTheHangar, AnInfiniteItemIsNeverUsedUp) {
    // While the item is infinite, removing 5 takes nothing and a million is enough. Once that
    // ends, the count is 0 and not -5.
    Inventory::Instance()->AddInfiniteItem(ItemId::Reroll);
    Inventory::Instance()->Remove(ItemId::Reroll, 5);
    EXPECT_TRUE(Inventory::Instance()->Enough({ItemId::Reroll, 1'000'000}));
    Inventory::Instance()->RemoveInfiniteItem(ItemId::Reroll);
    EXPECT_EQ(Owned(ItemId::Reroll), 0);
}

TEST_F(InTheHangar, ACellCanMarkAPieceWhoseNextLevelIsAffordable) {
    AddGear(2001, 0, 1);
    const LevelGear row{{{inventory.weaponrySlot->materialID, 2}}, {ItemId::Coin, 100}};
    // Both levels cost the same, 2 materials and 100 coins, so the result doesn't depend on which
    // of them the cell looks up.
    inventory.GetItem(2001)->GetHardData()->levels = {row, row};
    Tap("gears");
    GearItemView& cell = *PanelHUD::Instance()->Get<GearPanel>()->gearContainer->Rows()[0];
    cell.upgradeableGO = Object::New("mark");
    Give(ItemId::Coin, 100);
    // The coins are already there, so the material decides: 1 of 2 is too few in the first round,
    // and 2 of 2 is enough in the second.
    for (bool enough : {false, true}) {
        Give(inventory.weaponrySlot->materialID, 1);
        cell.Show();
        EXPECT_EQ(cell.upgradeableGO->ActiveSelf(), enough);
    }
}

TEST_F(InTheHangar, TheStatListShowsSharesAsPercent) {
    Ref<ShowStatPopup> popup = PopupHUD::Instance()->Show<ShowStatPopup>();
    AdvanceSeconds(0.5f);
    Photograph("stats");
    EXPECT_EQ(popup->txtCritDamage->Value(), "50%") << "a critical hit adds half";
}

} // namespace
