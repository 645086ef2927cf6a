/*
 * Checks the events that reach the files of two analytics back ends, each of which writes one JSON
 * object per line. app writes the values as text, while social keeps numbers and adds
 * activate_app. The tests read the files back with EventsIn() and cover back ends that start late
 * or not at all, the clicks of a tracked button, and the limit on a file's size.
 */
#include "checks.h"
#include "economy/inventory.h"
#include "engine/object/files.h"
#include "runs/runs.h"
#include "services/analytics/house_analytics.h"
#include "services/tracking.h"
#include "ui/widgets/button_base.h"
#include <filesystem>
#include <fstream>

namespace {

using Events = std::vector<std::string>;

// Returns "name parameters" for each line, without the lines about the ships that a new save unlocks.
Events EventsIn(const EventFile& file) {
    Events events;
    std::ifstream lines(file.Path());
    for (std::string text, name; std::getline(lines, text);)
        if (const JSONNode line = JSONNode::Parse(text).value(); line.Read("event", name) && name != "ship")
            events.push_back(name + " " + line["parameters"].ToString());
    return events;
}

class Analytics : public Runs {
protected:
    Analytics() { Excutor::Instance(); }
    HouseAppAnalytics& app = HouseAppAnalytics::Instance();
    HouseSocial& social = HouseSocial::Instance();
};

TEST_F(Analytics, EventsReachBothFilesInOrderEvenWhenTheBackEndsStartLate) {
    app.delay = social.delay = 2;
    Inventory::Instance()->Add(ItemId::Gem, 80);
    Inventory::Instance()->Remove(ItemId::Gem, 50, "chest");
    Begin();
    AdvanceSeconds(1);
    // With a delay of 2 neither back end writes after one second; the events up to now must be
    // kept and come later.
    EXPECT_EQ(EventsIn(app.file).size() + EventsIn(social.file).size(), 0u);
    ASSERT_TRUE(Until(10, [&] { return run->State() == GameState::Playing; }));
    run->Lose();
    ASSERT_TRUE(Until(10, [&] { return EventsIn(app.file).size() == 3; }));
    Application::onFocus(true);

    const Events texts = EventsIn(app.file), numbers = EventsIn(social.file);
    // Two more than in the other file: one activate_app at the start and one when the focus
    // returns.
    ASSERT_EQ(numbers.size(), 5u);
    // Only the removal of the 50 gems is reported, not the 80 that were added.
    EXPECT_EQ(texts[0], R"(currency {"type":"2","change":"50","action":"1","button":"chest"})");
    EXPECT_EQ(texts[1], R"(start_game {"mode":"conqueror"})");
    EXPECT_TRUE(texts[2].starts_with(R"(end_conqueror {"result":"0","ship":"1","zone":"1","wave":")"))
        << texts[2];
    EXPECT_EQ(numbers[0], "activate_app {}");
    EXPECT_EQ(numbers[1], R"(currency {"type":2,"change":50,"action":1,"button":"chest"})");
    EXPECT_EQ(numbers[2], texts[1]);
    EXPECT_TRUE(numbers[3].starts_with(R"(end_conqueror {"result":0,)")) << numbers[3];
    EXPECT_EQ(numbers[4], "activate_app {}");
}

TEST_F(Analytics, EventsWaitForABackEndThatFailsToStart) {
    app.status = {3, "UnavailableDisabled"};
    social.failsToStart = true;
    ExpectErrors(1);
    // The same name is added twice, and the first value is the one that stays.
    Tracking::SendEvent("note", ParameterBuilder::Create().Add("id", 1).Add("id", 2));
    AdvanceSeconds(5);
    EXPECT_EQ(EventsIn(social.file), Events{});
    social.failsToStart = false;
    Application::onFocus(true); // the back end is started again when the focus returns
    AdvanceSeconds(1);
    EXPECT_EQ(EventsIn(social.file), (Events{"activate_app {}", R"(note {"id":1})"}));
    EXPECT_EQ(EventsIn(app.file), Events{});
}

TEST_F(Analytics, AButtonWithBothNamesReportsItsClicksIntoAFileThatStaysSmall) {
    app.file.maxBytes = 1000;
    Ref<ButtonBase> button = Copy(LoadTemplate<ButtonBase>("ui/close"));
    Ref<ButtonTracking> tracking = button->object.Add<ButtonTracking>();
    tracking->eventName = "menu";
    Tracking::Preload();
    AdvanceSeconds(1);
    // Without a buttonId a click is not reported, so the two clicks make one event.
    button->onClick();
    tracking->buttonId = "close";
    button->onClick();
    EXPECT_EQ(EventsIn(app.file), Events{R"(menu {"id":"close"})"});
    for (int click = 0; click < 200; ++click)
        button->onClick();
    // The 200 clicks write at least 2800 characters, 14 for each {"id":"close"}, so the limit of
    // 1000 is reached. The margin of 100 leaves room for the line that crosses it.
    EXPECT_LT(std::filesystem::file_size(app.file.Path()), 1100u);
    EXPECT_LT(std::filesystem::file_size(app.file.Path() + ".previous"), 1100u);
}

} // namespace
