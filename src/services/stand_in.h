#pragma once
#include "foundation/excutor.h"
#include <thread>

// The base of the game's own replacements for the ad and analytics platforms. They use no network. Like a
// real platform, they answer some time after the call.
struct StandIn {
    float delay = 0.05f;      // real seconds until a start or a load is answered
    bool otherThread = false; // reports come from a worker thread

protected:
    void Report(std::function<void()> report) const {
        if (otherThread)
            // Waits for the thread, so that the same seed gives the same game.
            std::thread(std::move(report)).join();
        else
            report();
    }
    void ReportLater(std::function<void()> report) const {
        Excutor::Schedule([this, report] { Report(report); }, delay);
    }
};
