/*
 * Clicks on the words of the home screens instead of the middle of their buttons, to check that
 * text inside a control doesn't block it. The fixture finds a word among the drawn elements and
 * taps the centre of its letters. The tests then look for the popup's text or for a change in the
 * login data.
 */
#include "economy/reward_popup.h"
#include "engine/draw/camera.h"
#include "engine/ui/interface.h"
#include "hangar/ability_data.h"
#include "liveops/login_popups.h"
#include "runs/campaign/conqueror_data.h"
#include "shop/home_screens.h"

namespace {

class HomeClicks : public HomeScreens {
public:
    // Clicks the letters themselves, wherever the rest of their control is.
    static void ClickWord(std::string_view word) {
        // Stays empty if no text matches the whole word; if several do, the last one visited wins.
        std::optional<Vec2> place;
        Interface::Each([&](const Interface::Element& element) {
            if (const Text* text = As<Text>(*element.graphic); text && text->Plain() == word)
                place = text->transform.ToWorld(text->Letters().Middle());
        });
        // Leaves just this function when the word is missing, so the calling test goes on to its
        // own checks.
        ASSERT_TRUE(place) << word;
        TapAt(Camera::Main()->WorldToScreen(*place), 0.7f);
    }
};

TEST_F(HomeClicks, OnAWordCount) {
    ConquerorData& campaign = *ConquerorData::Instance();
    // Unlocks the second zone as new; its index is 1, and the "New" case expects "Zone 2".
    campaign.unlockZoneIndex = 1;
    campaign.zoneDatas[1].firstUnlock = true;
    AbilityData& ability = *AbilityCollectorData::Instance()->normalAbilityDatas[0];
    // Must come before the table is built, because the table stores the description at that
    // moment.
    ability.SetCurrentLevel(0);
    const struct {
        const char* tab;
        std::string word, shown;
    } cases[] = {
        {"abilities", ability.abilityName, ability.GetDescription()},
        {"campaign", "Missions", "Daily Missions"},
        {"campaign", "Gifts", "Daily Gifts"},
        {"campaign", "Welcome", "Welcome Gifts"},
        {"campaign", "Packs", "Daily Packs"},
        {"campaign", "Patrol", "AFK Time"},
        {"campaign", "New", "Zone 2"},
    };
    for (const auto& each : cases) {
        Tap(each.tab);
        EXPECT_FALSE(ShowsText(each.shown)) << each.word;
        ClickWord(each.word);
        EXPECT_TRUE(ShowsText(each.shown)) << each.word;
        PopupHUD::Instance()->HideAll();
        AdvanceSeconds(1);
    }
}

TEST_F(HomeClicks, OnTheTileOfTodaysWelcomeGiftTakeIt) {
    RookieLoginData& week = *RookieLoginData::Instance();
    week.Reset();
    Tap("campaign");
    for (int day = 1; day <= 7; ++day) {
        Tap("Welcome");
        // The other tile is tomorrow's: on day 3 it is "Day 4", and on day 7 it wraps round to
        // "Day 1".
        const std::string today = Format("Day {0}", day), another = Format("Day {0}", day % 7 + 1);
        ClickWord(another);
        EXPECT_EQ(week.CurrentDay(), day - 1) << another << " can't be taken on " << today;
        ClickWord(today);
        EXPECT_EQ(week.CurrentDay(), day) << today;
        EXPECT_TRUE(IsOpen<RewardPopup>()) << today;
        PopupHUD::Instance()->HideAll();
        // The next gift needs a new date, so each round ends by moving on one day.
        Calendar::Shift(86400);
        AdvanceSeconds(1);
    }
}

} // namespace
