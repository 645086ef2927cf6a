#include "engine/ui/elements.h"
#include "pilot/watchdog.h"

static std::string FaultAfterASecond() {
    Watchdog watchdog;
    for (int frame = 0; frame < 60; ++frame) {
        if (frame % 15 == 0)
            watchdog.Fault();
        AdvanceFrame();
    }
    return watchdog.Fault();
}

// "Level 2" stands at the top of a panel. The panel is 400 x 200 canvas units large, and 100 canvas units
// away from the left and the upper edge of the screen.
TEST(Watchdog, FindsTextsThatCannotBeRead) {
    struct Case {
        const char *place, *text, *fault; // the place is relative to the panel
        bool dark = false;                // the dark layer of a popup covers the text
    } cases[] = {
        {R"({"box": [10, 80, 380, 100]})", "Attack +25", ""},
        {R"({"box": [10, 80, 380, 100]})", "+0.2% Damage reduction", "leaves its panel"},
        {R"({"box": [10, 80, 380, 100]})", "+0.2% Damage reduction", "", true},
        // The text lies on the panel's frame.
        {R"({"box": [10, 160, 380, 40]})", "Attack +25", "leaves its panel"},
        {R"({"box": [0, 210, 400, 50]})", "Missions", ""}, // a name under its button
        {R"({"box": [-150, 210, 100, 50]})", "Missions", "leaves the screen"},
        {R"({"box": [10, 30, 380, 60]})", "Attack +25", "lies over"},
    };
    for (const Case& c : cases) {
        Ref<Rect> screen = MakeScreen();
        Ref<Rect> panel = MakeRect(screen, R"({"box": [100, 100, 400, 200]})", "panel");
        panel->object.Add<Image>()->picture = Picture("kit/well");
        MakeRect(panel, R"({"box": [0, 20, 400, 50]})", "level")->object.Add<Text>()->Set("Level 2");
        Ref<Text> text = MakeRect(panel, c.place, "text")->object.Add<Text>();
        text->font = "number";
        text->Set(c.text);
        if (c.dark)
            MakeRect(screen, R"({"fill": 0})", "dim")->object.Add<Image>()->color = {0, 0, 0, 0.7f};
        const std::string fault = FaultAfterASecond();
        EXPECT_EQ(fault.empty(), !*c.fault) << c.text << ": " << fault;
        EXPECT_NE(fault.find(c.fault), std::string::npos) << c.text << ": " << fault;
        screen->object.Destroy();
    }
}
