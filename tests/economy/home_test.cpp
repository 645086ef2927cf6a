/*
 * Builds the home screen from its head and popup layers, then changes the inventory or the account
 * and checks what the player sees. The data changes at once, but counters and popups follow over
 * several frames, so the tests advance time between a change and a check. Taps go through the real
 * input, at the place where the named control is on the screen.
 */
#include "checks.h"
#include "economy/currency_view.h"
#include "economy/head_panel.h"
#include "economy/inventory.h"
#include "economy/level_progress_data.h"
#include "economy/reward_popup.h"
#include "engine/input/input.h"
#include "engine/platform/frame.h"
#include "engine/ui/control.h"
#include "mods/level_up_popup.h"
#include "ui/frames/layers.h"
#include <gtest/gtest.h>

namespace {

class AtHome : public testing::Test {
public:
    AtHome() {
        Object::New("camera")->Add<Camera>();
        Copy(LoadTemplate<HeadHUD>("layers/head"));
        Copy(LoadTemplate<PopupHUD>("layers/popup"));
        HeadHUD::Instance()->Show<HeadPanel>();
        // Gives the head panel time to appear before a test reads it or taps on something.
        AdvanceSeconds(1);
    }
    // Press and release each get a frame of their own, so the game sees both. If the control isn't
    // found, the assertion leaves only this function, and the test goes on.
    void Tap(const char* control) {
        Control found = FindControl(control);
        ASSERT_TRUE(found) << found.problem;
        Input::Press(found.pixel);
        AdvanceFrame();
        Input::Release();
        AdvanceFrame();
    }
    // The amount that the head panel shows.
    std::string Counted(size_t currency) {
        // The tests read coins at index 0 and gems at index 1.
        Ref<HeadPanel> panel = HeadHUD::Instance()->GetFrame<HeadPanel>();
        return panel->currencyButtons[currency]->itemAmount->Value();
    }
};

TEST_F(AtHome, RewardsFlyToTheirCounters) {
    Inventory::Instance()->Add(ItemId::Coin, 100);
    AdvanceSeconds(1.2f);
    EXPECT_EQ(Counted(0), "100");

    std::string closed;
    // Claim puts the rewards into the inventory before the popup opens. The counter still shows
    // 100 after the tap because it waits for the flying coins, not because the coins are missing.
    std::vector<ItemClaim> given =
        ItemExtension::Claim({{ItemId::Coin, 1200}, {ItemId::Gem, 40}, {111, 1}, {114, 2}, {903, 6}});
    PopupHUD::Instance()
        ->Show<RewardPopup>()
        ->UpdateUI(given)
        .AddOnClose([&] { closed += "a"; })
        .AddOnClose([&] { closed += "b"; });
    AdvanceSeconds(1.5f);
    Photograph("reward");
    Tap("dim");
    EXPECT_EQ(Counted(0), "100") << "the coins are still flying";
    AdvanceSeconds(0.4f);
    Photograph("reward-flies");
    // Both callbacks ran, in the order in which they were added. The same check at the end proves
    // that the second showing doesn't run them again.
    EXPECT_EQ(closed, "ab");
    AdvanceSeconds(2);
    EXPECT_EQ(Counted(0), "1300");
    EXPECT_EQ(Counted(1), "40");
    // The icons that flew to the counters are all back in their pools.
    EXPECT_EQ(PoolManager::InUse(), 0u);

    PopupHUD::Instance()->Show<RewardPopup>()->UpdateUI({{ItemId::Energy, 0}, {ItemId::Gem, 1}});
    AdvanceSeconds(1);
    EXPECT_FALSE(ShowsText("1200"));
    Tap("dim");
    // The popup is still closing, but must show the new rewards.
    PopupHUD::Instance()->Get<RewardPopup>()->UpdateUI({{ItemId::Gem, 70}, {ItemId::Gem, 7}});
    AdvanceSeconds(1);
    // Two entries of the same item are shown as one: 70 + 7 = 77.
    EXPECT_TRUE(ShowsText("77"));
    EXPECT_EQ(closed, "ab");
}

TEST_F(AtHome, ACounterStopsIfItAlreadyShowsTheNewAmount) {
    Inventory::Instance()->Add(ItemId::Gem, 40);
    // Catches the counter on its way from 0 to 40. If it shows 27, the test removes 13, so the new
    // amount is the 27 already on the screen.
    while (std::stoi(Counted(1)) < 25)
        AdvanceFrame();
    const int shown = std::stoi(Counted(1));
    Inventory::Instance()->Remove(ItemId::Gem, 40 - shown);
    AdvanceSeconds(2);
    EXPECT_EQ(Counted(1), std::to_string(shown));
}

TEST_F(AtHome, TheNextLevelDoesntShowTheLastCardsDescription) {
    LevelProgressData& account = *LevelProgressData::Instance();
    const auto popup = [] { return PopupHUD::Instance()->Get<LevelUpPopup>(); };
    // Not every level offers cards, so this gains one level at a time until the popup has some.
    // The popup of the last level is closed first.
    do {
        PopupHUD::Instance()->Back();
        account.AddExp(account.GetMaxExpInLevel());
        AdvanceSeconds(4);
    } while (popup()->levelUpModLayout->GetAllItem().empty());
    // Choosing a card opens its description, which is the state that the next level must not
    // inherit.
    Tap("selectButton");
    EXPECT_TRUE(popup()->levelUpModLayout->infoPanel->Active());
    PopupHUD::Instance()->Back();
    account.AddExp(account.GetMaxExpInLevel());
    AdvanceSeconds(1);
    EXPECT_FALSE(popup()->levelUpModLayout->infoPanel->Active());
}

TEST_F(AtHome, EachNewLevelIsAnnounced) {
    LevelProgressData& account = *LevelProgressData::Instance();
    // Two levels in one call must give two popups, one after the other. The account counts levels
    // from 0 and the popup from 1, so they say 2 and 3.
    account.AddExp(account.expProgress[1].exp + account.expProgress[2].exp);
    for (const char* level : {"2", "3"}) {
        AdvanceSeconds(0.3f);
        PopupHUD::Instance()->Back();
        AdvanceSeconds(6);
        EXPECT_TRUE(PopupHUD::Instance()->GetActiveFrame<LevelUpPopup>())
            << "the popup ignores the back key until it has shown everything";
        EXPECT_EQ(PopupHUD::Instance()->Get<LevelUpPopup>()->levelText->Value(), level);
        Photograph("level-up");
        Tap("dim");
    }
    AdvanceSeconds(1);
    EXPECT_FALSE(PopupHUD::Instance()->GetActiveFrame<LevelUpPopup>());
    EXPECT_FALSE(account.HasNewLevel());
}

} // namespace
