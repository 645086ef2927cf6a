/*
 * Plays the same 90 seconds of a run twice from one seed, with an AutoPilot steering. The first
 * pass stores a text of the field after each second, and the second pass compares its own text
 * with the stored one, so a failure names the first second that differs.
 */
#include "engine/platform/pilot.h"
#include "pilot/auto_pilot.h"
#include "runs/runs.h"

// The name and place of every object on the field that has a collider.
static std::string WhereAllIs(const GameController& run) {
    std::string field;
    run.gameLoader->content->object.EachChild([&](const Object& thing) {
        // Places are rounded to whole hundredths, so 1.234 becomes 123.
        Vec2 place = thing.transform.Position();
        if (thing.Active() && thing.Get<Collider>())
            field += Format("{0} at {1} {2} hundredths\n", thing.name.Text(), std::lround(place.x * 100),
                            std::lround(place.y * 100));
    });
    return field;
}

TEST_F(Runs, AreTheSameWithTheSameSeed) {
    std::vector<std::string> first;
    for (bool again : {false, true}) {
        Random::Seed(1);
        Begin();
        AutoPilot pilot;
        for (size_t second = 0; second < 90; ++second) {
            for (int frame = 0; frame < 60; ++frame) {
                pilot.Play(run->Ship());
                AdvanceFrame();
            }
            if (again)
                ASSERT_EQ(WhereAllIs(*run), first[second]) << "in second " << second;
            else
                first.push_back(WhereAllIs(*run));
        }
        Pilot::LetGo();
        Scenes::Load("Home");
        AdvanceFrame();
    }
}
