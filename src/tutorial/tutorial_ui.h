#pragma once
// Shows a new player what to press: all else goes dark, and a hand points at it.
//
//     co_await Press("shop");
#include "foundation/prelude.h"

class ButtonBase;

class TutorialUI : public Component {
public:
    Ref<Object> background; // the dark: catches all other touches
    Ref<Rect> pointer;      // beside what is to be pressed
    Ref<Text> description;
    float timeActiveCanvas = 0.3f; // the player sees the screen before it goes dark
    Ref<ButtonBase> target;        // what is to be pressed now
    FIELDS(Component, background, pointer, description, timeActiveCanvas, target)

    void OnCreate() override { Release(); }
    void OnDisable() override { Release(); }

protected:
    // Waits until a finger could reach such a control (see FindControl), and until it was pressed. Meanwhile
    // everything else can be used.
    Routine Press(std::string control, std::string caption = "");
    Routine Press(Ref<ButtonBase> button, std::string caption);

private:
    void Lift(std::string_view caption);
    void Release();

    Ref<Canvas> lifted_;
    bool pressed_ = false;
};
