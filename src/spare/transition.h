#pragma once
// Nothing in the game uses this file yet, because SceneLoader fades from one scene to the next.
#include "foundation/singleton.h"

// Covers the whole screen with a colour, for example to change the scene, and uncovers it again.
class Transition : public SingletonBindAlive<Transition> {
public:
    Color maskColor{0, 0, 0, 1};
    float fadeDuration = 0.3f; // seconds for covering the screen, and again for uncovering it
    Ref<Image> background;     // if it isn't set: the picture of its own object
    FIELDS(SingletonBindAlive<Transition>, maskColor, fadeDuration, background)

    static Ref<Transition> Instance(); // made from the template ui/transition at its first use

    // `onEntered` runs when the screen is covered, `onExited` when it is visible again. Does nothing during
    // another transition.
    void StartTransition(Action<> onEntered, Action<> onExited = {}, float enterDelayTime = 0,
                         float exitDelayTime = 0);

    void OnAwake() override;

private:
    Routine Play(Action<> onEntered, Action<> onExited, float enterDelayTime, float exitDelayTime);
    Routine Fade(float from, float to, float delay);
    bool transitionRunning_ = false;
};
