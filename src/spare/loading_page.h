#pragma once
// Nothing in the game uses this file yet, because SceneLoader has the loading screens.
#include "foundation/prelude.h"

// An overlay that fades in, stays for two seconds and fades out.
class LoadingPage : public Component {
public:
    Ref<CanvasGroup> group; // must be on a child object, which Show switches on and off
    FIELDS(Component, group)

    void Show(Action<> onCovered, Action<> onGone);

private:
    Routine Cover(Action<> onCovered, Action<> onGone);
};
