/*
 * Shows one message at a time in a single shared object. The static Show creates that object at
 * first use and picks the outline colour, and the private Show replaces the message.
 */
#include "ui/widgets/notification_text.h"
#include "app/sound_manager.h"

COMPONENT(NotificationText);

void NotificationText::Show(std::string_view title, NoticeType type) {
    if (!Initialized())
        Copy(*LoadTemplate("ui/notification"));
    Instance()->Show(title, type == Error ? Instance()->errorColor : Instance()->infoColor);
}

void NotificationText::Hide() {
    if (!Initialized())
        return;
    NotificationText& toast = *Instance();
    toast.rising_.Kill();
    toast.fading_.Kill();
    toast.text->object.SetActive(false);
}

void NotificationText::SetColor(Color color) {
    text->color = color;
    text->outline = 0;
}

void NotificationText::Show(std::string_view title, Color outline) {
    // Stops the old tweens first, or the end of the old fade would switch off the new message.
    Hide();
    Rect& place = *text->Get<Rect>();
    place.SetAnchoredPosition({});
    text->Set(title);
    text->outline = outlineWidth_;
    text->outlineColor = outline;
    // The last fade may have left the letters transparent.
    text->color.a = 1;
    text->object.SetActive(true);
    // The text rests for 0.2 s and rises until 1 s. The fade fills the last 0.2 s of that.
    rising_ = Tween::AnchoredPosition(place, {0, 50}, 0.8f).Delay(0.2f).Ease(Ease::Linear).Unscaled();
    fading_ = Tween::Fade(*text, 0, 0.2f).Delay(0.8f).Ease(Ease::Linear).Unscaled();
    fading_.OnComplete(this, [this] { text->object.SetActive(false); });
    SoundManager::PlayToast();
}
