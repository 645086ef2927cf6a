#pragma once

class ConquerorPanel;

// The lessons that the campaign screen starts: on crates, on gear and on the endless mode.
struct HomeLessons {
    static void CountArrival();                      // once for each home scene
    static void ShowTutorial(ConquerorPanel& panel); // each time the panel is shown: starts what is due
};
