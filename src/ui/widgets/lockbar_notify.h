#pragma once
#include "foundation/prelude.h"

// A short message that rises, waits and fades, in real time. Each screen has its own:
//
//     lockbar->SetOriginPos(button->transform.Position() - kUp).SetContent("Insufficient Resources").Show();
class LockbarNotify : public Component {
public:
    Need<Text> content;
    Ref<Text> iconContent;
    Ref<Object> icon; // SetContent can show it instead of the message; `iconContent` is its text
    Need<CanvasGroup> group;
    float distanceMove = 2; // world units
    float time = 1, timeOut = 0.5f;
    FIELDS(Component, content, iconContent, icon, group, distanceMove, time, timeOut)

    LockbarNotify& SetOriginPos(Vec2 position); // the place where it starts to rise, in world units
    LockbarNotify& SetContent(std::string_view text, float timeMove = 0.5f, bool showWithIcon = false,
                              std::string_view iconText = {});
    LockbarNotify& Show();
    void ResetState(); // hides the message at once

    void OnDisable() override;

private:
    void KeepOnScreen();
    Routine RiseAndFade();
    void Rise(float distance, float seconds);
    void Fade(float alpha, float seconds);
    std::optional<Vec2> origin_; // where the message starts to rise; by default, its place in the template
    Tween moving_, fading_;
};
