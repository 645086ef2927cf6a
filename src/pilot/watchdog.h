#pragma once
#include "foundation/prelude.h"

// Finds faults while the pilot plays, for example a run that is stuck.
class Watchdog {
public:
    static std::string Situation(); // the scene, the open screens and the state of the run
    std::string Fault();            // describes a fault; empty if there is none

private:
    // Whether `wrong` has been true for `seconds` without a break; `since` stores when it became true.
    static bool Lasts(bool wrong, double& since, double seconds);
    std::string RunFault();
    std::string TextFault();

    double stillSince_ = 0, emptySince_ = 0, behindSince_ = 0, brokenSince_ = 0; // real time
    // The faulty text that the last check found.
    std::string brokenText_;
};
