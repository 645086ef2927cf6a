#pragma once
#include "foundation/singleton.h"

// A message above every screen: NotificationText::Show("Not enough gems", NotificationText::Error).
class NotificationText : public SingletonBindAlive<NotificationText> {
public:
    enum NoticeType { Error, Info };
    Need<Text> text;
    Color errorColor{0.65f, 0.09f, 0.16f, 1}, infoColor{0.06f, 0.36f, 0.21f, 1}; // colours of the outline
    FIELDS(SingletonBindAlive<NotificationText>, text, errorColor, infoColor)

    static void Show(std::string_view title, NoticeType type);
    static void Hide();
    // Sets the colour of the letters, and removes the outline until the next message.
    void SetColor(Color color);

    void OnAwake() override { outlineWidth_ = text->outline; }

private:
    void Show(std::string_view title, Color outline);
    Tween rising_, fading_;
    float outlineWidth_ = 0;
};
