/*
 * Types into a field with a limit of five letters and follows its value, its label and its focus
 * through one test, where each step goes on from the text that the step before has left.
 */
#include "engine/input/input.h"
#include "engine/ui/elements.h"

namespace engine {
namespace input_field_test {

TEST(InputField, TakesWhatIsTypedWhileItHasTheFocus) {
    Ref<Rect> screen = MakeScreen();
    Ref<Rect> rect = MakeRect(screen, R"({"box": [0, 0, 400, 100]})");
    rect->object.Add<Image>();
    Ref<InputField> field = rect->object.Add<InputField>();
    field->label = MakeRect(rect, R"({"fill": 0})")->object.Add<Text>();
    field->characterLimit = 5;
    std::string submitted;
    field->onSubmit.Add(field.Find(), [&](const std::string& value) { submitted = value; });
    auto type = [&](const char* text) {
        Input::Type(text);
        AdvanceFrame();
        return field->Value();
    };
    auto tap = [](Vec2 pixel) {
        Input::Press(pixel);
        Input::Release();
        AdvanceFrames(2);
    };

    EXPECT_EQ(type("early"), "");
    tap({200, 50});
    // The last letter takes several bytes in UTF-8, and Backspace has to remove it as a whole.
    EXPECT_EQ(type("Trị"), "Trị");
    Input::PressKey("Backspace");
    EXPECT_EQ(type(""), "Tr");
    EXPECT_EQ(type("<b>x"), "Tr<b>") << "at most five letters";
    EXPECT_EQ(field->label->Plain(), "Tr<b>_") << "what a player types is no tag";
    tap({200, 500});
    EXPECT_FALSE(field->Focused()) << "pressed beside it";
    for (const char* key : {"Return", "Keypad Enter"}) {
        // Submitting keeps the text, so without this the second key could pass on what the first
        // has sent.
        submitted.clear();
        tap({200, 50});
        Input::PressKey(key);
        AdvanceFrame();
        EXPECT_EQ(submitted, "Tr<b>") << key;
        EXPECT_FALSE(field->Focused()) << key;
    }
}

} // namespace input_field_test
} // namespace engine
