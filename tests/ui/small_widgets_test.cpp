/*
 * Checks three small pieces of interface: a button that must reject an unknown frame name, a
 * notification whose single label is reused by each message, and a text written out letter by
 * letter.
 */
#include "engine/platform/frame.h"
#include "ui/tween_animation.h"
#include "ui/widgets/button_open.h"
#include "ui/widgets/notification_text.h"
#include <gtest/gtest.h>

namespace small_widgets_test {

TEST(ButtonOpen, RefusesAMisspeltFrame) {
    Ref<Object> object = Object::New("button");
    // Switched off first, so the button isn't enabled before its frame name is set.
    object->SetActive(false);
    Ref<ButtonOpen> button = object->Add<ButtonOpen>();
    button->frame = "SettingsPopup";
    EXPECT_THROW(button->Check(), BadData);
}

TEST(NotificationText, IsRecolouredAndHiddenEarly) {
    NotificationText::Show("first", NotificationText::Info);
    Text& label = *NotificationText::Instance()->text;
    NotificationText::Instance()->SetColor({1, 0, 0, 1});
    EXPECT_EQ(label.color.g, 0);
    EXPECT_EQ(label.outline, 0);
    AdvanceSeconds(0.5f);
    NotificationText::Hide();
    EXPECT_FALSE(label.object.Active());

    NotificationText::Show("second", NotificationText::Error);
    // Long enough for the first message's fade to have hidden the shared label if Hide() had left
    // it running.
    AdvanceSeconds(0.7f);
    EXPECT_TRUE(label.object.Active()) << "the first message's fade has ended with it";
    EXPECT_GT(label.outline, 0);
}

TEST(WrittenText, ShowsAPartAndScramblesTheRest) {
    Ref<Object> object = Object::New("label");
    object->Add<Rect>();
    Ref<Text> label = object->Add<Text>();
    TweenAnimation animation;
    TweenTransition& write = animation.transitions.emplace_back();
    write.target = object;
    write.property = TweenTransition::Written;
    write.to.pair.x = write.duration = 1;
    write.text = "Vượt";
    animation.Play();
    AdvanceSeconds(0.6f);
    // 0.6 of four letters is 2.4, so two are visible. Letters count, not bytes: the accented ones
    // take several bytes each.
    EXPECT_EQ(label->visible, 2);
    write.scrambleChars = "#";
    animation.Play();
    AdvanceSeconds(0.6f);
    EXPECT_EQ(label->Value(), "Vư##");
    AdvanceSeconds(0.5f);
    EXPECT_EQ(label->Value(), "Vượt");
}

} // namespace small_widgets_test
