#pragma once
#include "tutorial/tutorial_ui.h"

// What a new player learns at home, one lesson after the other.
class HomeLessons : public TutorialUI {
public:
    FIELDS(TutorialUI)
    void OnStart() override { StartRoutine(Lessons()); }

private:
    Routine Lessons();
    Routine OpenChest();
    Routine Equipment();
    Routine PlayInfinity();
};

// And in the first run of all.
class CardLessons : public TutorialUI {
public:
    FIELDS(TutorialUI)
    void OnStart() override { StartRoutine(Lessons()); }

private:
    Routine Lessons();
    Routine PressMiddleCard(int level, std::string caption); // of the choice that leads to it
};
