#pragma once

class ConquerorPanel;

// The lessons that the campaign screen starts: on chests, on gear and on the endless mode.
struct HomeLessons {
    static void CountArrival(); // call it once for each home scene
    // Starts the lessons that are due; call it each time the panel is shown.
    static void ShowTutorial(ConquerorPanel& panel);
};
