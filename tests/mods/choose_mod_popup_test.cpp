/*
 * Plays a real run and checks the popup in which the player chooses cards after level-ups. Gain
 * supplies the levels, Open shows the popup with a callback, and `completed` counts how often that
 * callback has come. The tests follow the state of the run along with the popup: it pauses while
 * cards are chosen and goes on afterwards. They also cover the cases in which the popup can't
 * open, and the banner that lists new cards.
 */
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_level.h"
#include "economy/inventory.h"
#include "engine/input/input.h"
#include "mods/chosen_mods.h"
#include "mods/mod_generator.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/cards/choose_mod_popup.h"
#include "runs/hud/combat_panel.h"
#include "runs/hud/pause_popup.h"
#include "runs/runs.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_explorer.h"

namespace {

class Choice : public Runs {
protected:
    Choice() {
        Begin();
        // EXPECT instead of ASSERT, because ASSERT returns from the function and a constructor
        // doesn't allow that.
        EXPECT_TRUE(Until(10, [&] { return run->Ship() && run->State() == GameState::Playing; }));
        AdvanceSeconds(2);
    }
    // Raises the level directly, without experience, and then calls LevelUp. Each round earns the
    // choice of one card.
    void Gain(int levels) {
        for (int i = 0; i < levels; ++i) {
            ++run->Ship()->shipLevel->currentLevel;
            run->Ship()->shipLevel->LevelUp();
        }
    }
    void Open() {
        ChooseModPopup::Open([this] { ++completed; });
    }
    bool IsOpen() const { return bool(PopupHUD::Instance()->GetActiveFrame<ChooseModPopup>()); }
    size_t Taken() const { return run->Ship()->shipSkill->mods.size(); }
    int completed = 0;
};

TEST_F(Choice, OffersACardForEachLevelWhileTheRunIsPaused) {
    Gain(3);
    Open();
    EXPECT_EQ(run->State(), GameState::Pause);
    Input::PressKey("Escape");
    AdvanceSeconds(3.5f);
    EXPECT_TRUE(IsOpen()) << "the back key doesn't close it";
    EXPECT_TRUE(Until(30, [&] { return Taken() == 2; }));
    // The callback belongs to the whole series of choices. After two of three cards it must not
    // have come yet.
    EXPECT_EQ(completed, 0);
    EXPECT_TRUE(Until(30, [&] { return run->State() == GameState::Playing; }));
    EXPECT_EQ(Taken(), 3u);
    EXPECT_EQ(completed, 1);
    EXPECT_FALSE(run->Ship()->shipLevel->HasUpgradePoint());
    EXPECT_FALSE(run->Combat()->CanChooseMod());
}

TEST_F(Choice, CanBeRerolledIfThereAreOtherCards) {
    Inventory::Instance()->Add(ItemId::Reroll, 1);
    ConquerorData::Instance()->unlockZoneIndex = 2;
    Gain(2);
    Open();
    const ChooseModPopup& popup = *PopupHUD::Instance()->GetActiveFrame<ChooseModPopup>();
    // Only the second choice can be rerolled: the first one already shows all cards that change the shot
    // pattern.
    for (bool others : {false, true}) {
        // Gives the cards time to come to rest before the button is checked and tapped.
        AdvanceSeconds(5);
        ASSERT_TRUE(popup.AtRest());
        // `others` is false for the first choice and true for the second.
        EXPECT_EQ(popup.rerollButton->object.Active(), others);
        Pilot::Tap("btnChoose");
    }
}

TEST_F(Choice, ATouchWhileItClosesSteersTheShip) {
    Gain(1);
    Open();
    EXPECT_TRUE(Until(30, [&] { return Taken() == 1; }));
    // The card is taken, but the popup is still closing. The touch has to begin in this phase.
    AdvanceFrames(3);
    const Vec2 pixel{500, 900};
    Input::Press(pixel);
    while (IsOpen() || run->State() != GameState::Playing)
        AdvanceFrame();
    AdvanceSeconds(0.5f); // the popup fades out
    const Vec2 start = run->Ship()->transform.Position();
    // The finger was never lifted, so the touch that began over the popup must now steer the ship.
    Input::Move(pixel + Vec2{100, 0});
    AdvanceFrames(5);
    EXPECT_GT(run->Ship()->transform.Position().x, start.x + 1);
}

TEST_F(Choice, ClosesWhenTheShipDies) {
    Gain(1);
    Open();
    run->Ship()->shipHealth->SetCurrentHp(0); // the ship dies in the frame in which the popup opens
    // No frame passes between this call and the checks, so the popup has to close at once.
    run->OnPlayerDie();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(run->State(), GameState::Revive);
    EXPECT_EQ(completed, 1) << "the next wave doesn't wait for a card";
    // With the ship dead, the popup stays closed but still calls back, so nobody waits in vain.
    // The earned choice isn't used up.
    Open();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(completed, 2);
    EXPECT_TRUE(run->Combat()->CanChooseMod()) << "the player can still choose the card later";
}

TEST_F(Choice, DoesntOpenDuringAPause) {
    Gain(1);
    PopupHUD::Instance()->Show<PausePopup>();
    Open();
    AdvanceSeconds(1);
    EXPECT_FALSE(IsOpen());
    // The pause popup came first and must keep the run paused.
    EXPECT_EQ(run->State(), GameState::Pause);
}

TEST_F(Choice, ShowsSeveralNewCardsAsAList) {
    Ref<ShowModInfoDisplay> banner = FindLive<ShowModInfoDisplay>();
    for (const auto& [card, number] :
         ModGenerator::Instance()->GetRandomModDatasMultiple(*run->Ship(), false)) {
        EXPECT_EQ(number, card->modId + 2);
        // Adds the cards one by one; ShowNewModInfo below then shows them together.
        banner->AddModInfor(card);
    }
    banner->ShowNewModInfo();
    AdvanceSeconds(4);
    EXPECT_EQ(banner->newModTrans->Width(), 800);
    auto rows = banner->object.AllInChildren<NewModInforItemDisplayer>();
    // An ASSERT, because the next line reads the third row.
    ASSERT_EQ(rows.size(), 3u);
    EXPECT_FLOAT_EQ(rows[2]->Get<Rect>()->AnchoredPosition().y, -225);
    // 6.5 s after the start, the banner must have removed its rows.
    AdvanceSeconds(2.5f);
    EXPECT_TRUE(banner->object.AllInChildren<NewModInforItemDisplayer>().empty());
}

} // namespace
