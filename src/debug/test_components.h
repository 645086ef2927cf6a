#pragma once
// Components that a developer places by hand in the test scene.
#include "debug/test_panel.h"

// Gives the ship a card, or another shot pattern. Nothing calls its functions yet.
class TestMod : public Component {
public:
    Ref<ModData> mod;
    int number = 1; // how many times the next AddMod gives the card
    std::vector<TestPattern> patterns;
    FIELDS(Component, mod, number, patterns)

    void AddMod();
    void AddPattern(size_t index) { patterns.at(index).Apply(); }
};

// Moves its object outwards on a spiral, so that developers can shoot at it.
class TestMove : public Component {
public:
    float unit = 0; // despite its name: the spiral's radius, which grows by 1 a second
    float freq = 2; // radians a second
    FIELDS(Component, unit, freq)

    void OnFrame() override;
};

// When the developer presses the down arrow, fills `color` with colours that colour-blind people can tell
// apart, and logs how many different ones there are. Their brightness is between `min` and `max`.
class TestClassssssss : public Component {
public:
    std::vector<Color> color;
    float min = 0, max = 1;
    FIELDS(Component, color, min, max)

    void OnFrame() override;
};
