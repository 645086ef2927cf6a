/*
 * Checks the conditions behind the notification badges, and the listeners that turn those
 * conditions into visible dots. A table gives every condition three steps: prepare a state without
 * a badge, cause the badge, and claim what it announced. One parameterized test runs these steps
 * and evaluates the condition after each. The steps change shared singletons and the calendar, so
 * the clock is set before anything else happens. The listener tests use hand-switched conditions
 * instead, to show when a dot is refreshed.
 */
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "engine/platform/frame.h"
#include "hangar/ability_data.h"
#include "hangar/gear_inventory.h"
#include "hangar/ship_conditions.h"
#include "liveops/afk_data.h"
#include "liveops/challenge_data.h"
#include "liveops/daily_mission_data.h"
#include "liveops/daily_packs.h"
#include "liveops/login_data.h"
#include "runs/campaign/conqueror_data.h"
#include "shop/shop_data.h"
#include "ui/widgets/noti_listener.h"
#include <gtest/gtest.h>

namespace {

// The steps are plain function pointers, so a row can use free functions or lambdas, but no lambda
// that captures something.
struct BadgeCase {
    const char *name, *condition;
    void (*prepare)(), (*cause)(), (*claim)();
};

ChallengeData& Challenges() { return *ChallengeData::Instance(); }
// The claim step of FreshChallenges. Nothing is claimed there, so the first check itself must use
// up the news for the second one to be false.
void Nothing() {}
void NextDay() { Calendar::Shift(86400); }
// Called for its effect and not for its answer: afterwards the challenges no longer count as
// unseen.
void SeeChallenges() { Challenges().IsFirstOpen(); }
void FinishChallenge() {
    const ChallengeItemData& challenge = Challenges().Challenge(0);
    // Sends the challenge's first event once per point of its target, so a target of 4 takes four
    // events.
    for (int i = 0; i < challenge.pointTarget; ++i)
        EventDispatcher::Dispatch(challenge.eventRegisters[0]);
}
void ClaimChallenges() {
    for (size_t slot = 0; slot < 3; ++slot)
        Challenges().Apply(slot);
}
void TakeRookieGift() { RookieLoginData::Instance()->Claim(); }
void TakeDailyGift() { DailyLoginData::Instance()->Claim(); }
// Claims every pack marked as free, and leaves the paid ones alone.
void TakeFreePack() {
    for (DailyPacksInfo& pack : DailyPacksData::Instance()->packs)
        if (pack.isFree)
            pack.Claim();
}
LevelProcessReward& FirstMilestone() { return LevelProgressData::Instance()->rewards[0]; }

GearInventory& Gears() { return *GearInventory::Instance(); }
ShopData& Shop() { return *ShopData::Instance(); }
// The id is a template argument, so that WinGear<2001> is an ordinary function without parameters
// and fits into the table.
template <int id> void WinGear() { Gears().Add(id, 0); }
// The save can have gear that was deleted from the game since then.
void OwnDeletedGear() { Gears().FromJSON(*JSONNode::Parse(R"({"d":[{"i":2099},{"i":2099},{"i":2099}]})")); }
// Marks just the last piece, which is the one that the cause step added. Pieces from the prepare
// step stay unseen, so a slot's badge must ignore new gear of other types.
void SeeGear() { Gears().GearItems().back()->isNewChecked = true; }
// Levels count from 0 here, so the loop ends at 2, the third level.
void ReachLevelThree() {
    while (LevelProgressData::Instance()->GetCurrentLevel() < 2)
        LevelProgressData::Instance()->AddExp(10);
    // Empties the stock after levelling up, so that the condition starts with nothing to spend and
    // GetRich is the sole cause of the badge.
    Inventory::Instance()->Reset();
}
void GetRich() { Inventory::Instance()->Add({{ItemId::Coin, 5000}, {ItemId::WeaponMaterial, 100}}); }
// Uses up the shop's free offers, starting from a fresh shop so that they are all there to take.
void TakeAllInTheShop() {
    Shop().Reset();
    Shop().dailyFree.Claim(1);
    Shop().chips.packs[0]->Claim(1, "");
    // The second free turn is ready, but only the first one has a badge.
    Calendar::Shift(Shop().chips.packs[0]->timePerTurn);
}

// Each row reads as name, condition asset, prepare, cause, claim. Where a limit is involved,
// prepare stops just short of it: IdleStore waits until one second before totalTime and then adds
// that second, and ZoneReward stands one wave below the first milestone. The rows for single gear
// slots prepare with a new piece of another type, and NewGear with pieces that no longer exist,
// neither of which may light the badge.
const BadgeCase kBadges[] = {
    {"Mission", "liveops/missions-wait", [] { DailyMissionData::Instance()->Reset(), SeeChallenges(); },
     [] { EventDispatcher::Dispatch(EventKey::OnLogin); }, [] { DailyMissionData::Instance()->Apply(0); }},
    {"Challenge", "liveops/challenges-wait", SeeChallenges, FinishChallenge, ClaimChallenges},
    {"CooldownOver", "liveops/challenges-new", [] { SeeChallenges(), Challenges().Skip(0); },
     [] { Calendar::Shift(Challenges().delayTime + 1); }, [] { Challenges().GetAlreadyFullChallenge(); }},
    {"PeriodOver", "liveops/challenges-new", SeeChallenges, [] { Calendar::Shift(7 * 86400); },
     [] { Challenges().IsReset(), SeeChallenges(); }},
    {"FreshChallenges", "liveops/missions-wait", SeeChallenges, [] { Challenges().Reset(); }, Nothing},
    {"RookieLogin", "liveops/rookie-login-waits", TakeRookieGift, NextDay, TakeRookieGift},
    {"DailyLogin", "liveops/daily-login-waits", TakeDailyGift, NextDay, TakeDailyGift},
    {"FreePack", "liveops/daily-packs-waits", TakeFreePack, NextDay, TakeFreePack},
    {"IdleStore", "liveops/afk-max-waits", [] { Calendar::Shift(AfkData::Instance()->totalTime - 1); },
     [] { Calendar::Shift(1); }, [] { AfkData::Instance()->Claim(1, true); }},
    {"ZoneReward", "liveops/zone-progress-waits",
     [] { ConquerorData::Instance()->zoneDatas[0].highestWave = FirstMilestone().wave - 1; },
     [] { ++ConquerorData::Instance()->zoneDatas[0].highestWave; }, [] { FirstMilestone().claimed = true; }},
    {"NewGear", "gear/has-new", OwnDeletedGear, WinGear<2001>, SeeGear},
    {"NewWeapon", "gear/has-new-weapon", WinGear<2101>, WinGear<2001>, SeeGear},
    {"NewShield", "gear/has-new-shield", WinGear<2001>, WinGear<2101>, SeeGear},
    {"NewCore", "gear/has-new-core", WinGear<2001>, WinGear<2201>, SeeGear},
    {"NewEngine", "gear/has-new-engine", WinGear<2001>, WinGear<2301>, SeeGear},
    {"NewDrone", "gear/has-new-drone", WinGear<2001>, WinGear<2401>, SeeGear},
    {"ThreeOfAKind", "gear/can-fuse",
     [] {
         // The three deleted pieces share an id, yet they must not count as three of a kind.
         OwnDeletedGear();
         for (int rank : {0, 0, 4, 4, 4}) // three pieces of the highest rank can't be fused
             Gears().Add(2001, rank);
     },
     WinGear<2001>,
     [] {
         // The six weapons in the order they were added: indexes 0 and 1 have rank 0, 2 to 4 have
         // rank 4, and 5 is the piece just won. Fusing 0 with 1 and 5 therefore uses the three
         // equal ones.
         const std::vector<Gear> owned = Gears().GetGears(GearType::Weapon);
         Gears().Fuse(owned[0], {owned[1], owned[5]});
     }},
    {"SlotLevel", "gear/can-enhance", ReachLevelThree, GetRich,
     [] { Gears().weaponrySlot->Levelup(), Gears().weaponrySlot->Levelup(); }},
    {"ShipLevel", "ships/can-improve", ReachLevelThree, GetRich,
     [] { ShipData::Instance()->GetCurrentShip()->isSeeChecked = true; }},
    {"ShipThatIsNotOutgrown", "ships/can-improve",
     [] { ReachLevelThree(), GetRich(), ShipData::Instance()->SetCurrentShip(4); },
     [] { ShipData::Instance()->SetCurrentShip(1); },
     [] { ShipData::Instance()->GetCurrentShip()->isSeeChecked = true; }},
    {"Ability", "abilities/can-upgrade", ReachLevelThree, GetRich,
     [] {
         // Spends all upgrade points. The loop ends because every upgrade uses some of them.
         while (AbilityCollectorData::Instance()->currentPointUpgrade > 0)
             AbilityCollectorData::Instance()->Upgrade();
     }},
    {"Key", "shop/has-key", [] { Inventory::Instance()->Reset(); },
     [] { Inventory::Instance()->Add(ItemId::EliteKey, 1); },
     [] { Inventory::Instance()->Remove(ItemId::EliteKey, 1); }},
    {"FreeInTheShop", "shop/has-free", TakeAllInTheShop, NextDay,
     [] { Shop().dailyFree.Claim(1), Shop().normalChest->ResetFreeOpen(); }},
};

// Has no state of its own; it ties the table's rows to the test below.
class Badge : public testing::TestWithParam<BadgeCase> {};

TEST_P(Badge, IsOffThenOnAfterItsCauseThenOffAfterTheClaim) {
    // A fixed date makes the result independent of the real day, and it has to be set before any
    // step stores a time.
    Calendar::StartAt(1'700'000'000);
    const BadgeCase& badge = GetParam();
    const Ref<GameCondition> condition = FindAsset<GameCondition>(badge.condition);
    // Restarts the idle store at the date just set. IdleStore measures totalTime from here, so an
    // earlier start would light its badge too soon.
    AfkData::Instance()->Reset();
    badge.prepare();
    // Without this check, a condition that is always true would go unnoticed until the claim.
    EXPECT_FALSE(condition->CheckCondition());
    badge.cause();
    EXPECT_TRUE(condition->CheckCondition());
    badge.claim();
    EXPECT_FALSE(condition->CheckCondition());
}
// Names each test after its row. Googletest needs these names to be unique and made of letters,
// digits or underscores.
INSTANTIATE_TEST_SUITE_P(All, Badge, testing::ValuesIn(kBadges),
                         [](const auto& row) { return row.param.name; });

// A condition that the test switches by hand, so that a change of the condition and a refresh of
// the dot can be told apart.
struct Lamp : GameCondition {
    bool on = false;
    bool CheckCondition() const override { return on; }
};

TEST(BadgeListener, ChecksOnlyWhenTold) {
    Lamp lamp;
    NotiRegister source;
    Ref<Object> place = Object::New("place"), dot = Object::New("dot");
    // Stays inactive until all fields are set, so that the listener starts with its graphic,
    // registers and conditions in place.
    place->SetActive(false);
    Ref<NotiListener> listener = place->Add<NotiListener>();
    listener->notificationGraphic = dot;
    listener->clickButton = place->Add<ButtonBase>();
    listener->registers = {&source};
    listener->conditions = {&lamp};
    place->SetActive(true);
    // Switching the lamp tells nobody, so the dot must stay dark until the register reports an
    // update. A click on the button is the second way to trigger a check.
    lamp.on = true;
    EXPECT_FALSE(dot->Active());
    source.onUpdate();
    EXPECT_TRUE(dot->Active());
    lamp.on = false;
    listener->clickButton->onClick();
    EXPECT_FALSE(dot->Active());
}

TEST(BadgeListener, CanCheckEverySecond) {
    Lamp lamp;
    Ref<Object> place = Object::New("place"), dot = Object::New("dot");
    place->SetActive(false);
    Ref<NotiListener> listener = place->Add<NotiListener>();
    listener->notificationGraphic = dot;
    listener->conditions = {&lamp};
    listener->everySecond = true;
    place->SetActive(true);
    for (bool on : {true, false}) {
        lamp.on = on;
        // A little more than a second, so that at least one periodic check falls into each round,
        // first to light the dot and then to clear it.
        AdvanceSeconds(1.1f);
        EXPECT_EQ(dot->Active(), on);
    }
}

TEST(BadgeListener, AnEventWithAShipMakesTheRegisterCheckThatShip) {
    // Judges the ship it is given, unlike a plain GameCondition, whose check takes no argument.
    struct Owned : ShipCondition {
        bool CheckCondition(const Ref<ShipInfor>& ship) const override { return ship->unlocked; }
    } owned;
    ShipRegister source;
    // The register is a local object and not a loaded asset, so the test calls OnLoad itself
    // before sending events.
    source.OnLoad();
    Ref<Object> place = Object::New("place"), dot = Object::New("dot");
    place->SetActive(false);
    Ref<ShipNotiListener> listener = place->Add<ShipNotiListener>();
    listener->notificationGraphic = dot;
    listener->registers = {&source};
    listener->conditions = {&owned};
    place->SetActive(true);
    // The last ship is still locked and the current one is unlocked. The different results show
    // that the condition receives the ship from the event.
    EventDispatcher::Dispatch(ShipData::Instance()->datas.back());
    EXPECT_FALSE(dot->Active());
    EventDispatcher::Dispatch(ShipData::Instance()->GetCurrentShip());
    EXPECT_TRUE(dot->Active());
}

TEST(BadgeListener, AGroupShowsOnlyTheFirstBadgeWhoseConditionHolds) {
    Lamp lamps[3];
    Ref<UINotiListeners> group = Object::New("place")->Add<UINotiListeners>();
    // Each entry gets its own dot and one lamp; its two lists in between stay empty.
    for (Lamp& lamp : lamps)
        group->uiNotiListner.push_back({Object::New("dot"), {}, {}, {&lamp}});
    // Refreshes the group and draws its dots as text, one character per entry: "-*-" means that
    // just the middle one is lit.
    auto shown = [&] {
        group->CheckToShow();
        std::string dots;
        for (const auto& entry : group->uiNotiListner)
            dots += entry.notificationGraphic->Active() ? '*' : '-';
        return dots;
    };
    EXPECT_EQ(shown(), "---");
    // Two conditions hold, but the earlier entry wins. When it goes out, the next one takes its
    // place.
    lamps[1].on = lamps[2].on = true;
    EXPECT_EQ(shown(), "-*-");
    lamps[1].on = false;
    EXPECT_EQ(shown(), "--*");
}

} // namespace
