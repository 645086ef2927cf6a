#pragma once
#include "foundation/excutor.h"
#include <thread>

// What the game's own replacements of the ad and analytics platforms share. They need no network, and nothing
// leaves the machine. Like a real platform they never answer inside the call.
struct StandIn {
    float delay = 0.05f;      // real seconds until a start or a load is answered
    bool otherThread = false; // reports come from a worker thread

protected:
    void Report(std::function<void()> report) const {
        if (otherThread)
            std::thread(std::move(report)).join(); // joined, so that a seed still gives the same game
        else
            report();
    }
    void ReportLater(std::function<void()> report) const {
        Excutor::Schedule([this, report] { Report(report); }, delay);
    }
};
