/*
 * Checks that tasks scheduled from any thread wait for a frame and then run in order, and that one
 * failing task doesn't stop the others.
 */
#include "checks.h"
#include "engine/platform/frame.h"
#include "foundation/excutor.h"
#include <gtest/gtest.h>
#include <thread>

namespace excutor_test {

TEST(Excutor, RunsTheWorkOfOtherThreads) {
    Excutor::Instance();
    std::string done;
    std::thread([&] {
        Excutor::Schedule([&] { done += "a"; });
        Excutor::Schedule([&] {
            done += "b";
            Excutor::Schedule([&] { done += "d"; });
        });
        Excutor::Schedule([&] { done += "c"; });
        Excutor::Schedule([&] { done += "late"; }, 0.5f);
    }).join();
    // The thread has ended, yet nothing has run: tasks wait for the frame.
    EXPECT_EQ(done, "");
    AdvanceFrame();
    // The task d was scheduled by b while the queue was running. It comes after c but still in the
    // same frame.
    EXPECT_EQ(done, "abcd");
    // Game time stands still from here, so the delay of 0.5 s must be counted in real time.
    Clock::scale = 0;
    AdvanceSeconds(0.5f);
    EXPECT_EQ(done, "abcdlate");
}

TEST(Excutor, GoesOnAfterATaskThatFails) {
    ExpectErrors(1);
    Excutor::Instance();
    int done = 0;
    Excutor::Schedule([] { throw std::runtime_error("expected"); });
    Excutor::Schedule([&] { ++done; });
    AdvanceFrames(2);
    EXPECT_EQ(done, 1);
}

} // namespace excutor_test
