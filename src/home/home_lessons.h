#pragma once

class ConquerorPanel;

// The lessons that the campaign screen starts: on chests, on gear and on the endless mode.
struct HomeLessons {
    static void CountArrival(); // call it each time the home scene has opened
    // Starts a lesson if it is time for it. Call this function each time the panel is shown.
    static void ShowTutorial(ConquerorPanel& panel);
};
