#include "engine/ui/input_field.h"
#include "engine/input/input.h"
#include "engine/input/keyboard.h"
#include "engine/object/clock.h"

namespace engine {

COMPONENT(InputField);

static Ref<InputField> focused;

bool InputField::Focused() const { return focused.Find() == this; }

void InputField::Focus() {
    focused = this;
    Input::WantText(true);
}

static void EndFocus() {
    focused = nullptr;
    Input::WantText(false);
}

void InputField::OnDisable() {
    if (Focused())
        EndFocus();
}

// Whether this is the second or a later byte of a letter.
static bool Continues(char byte) { return (uint8_t(byte) & 0xC0) == 0x80; }

void InputField::SetValue(std::string_view value) {
    std::string taken;
    int letters = 0;
    for (char byte : value) {
        if (!Continues(byte))
            ++letters;
        if (characterLimit && letters > characterLimit)
            break;
        taken += byte;
    }
    if (taken == value_)
        return;
    value_ = taken;
    Show();
    onChanged(value_);
}

// The cursor is always part of the text, and blinking only hides it. Otherwise a centred text would jump.
// It is no upright line, because that would look like another letter: "Noval" instead of "Nova".
void InputField::Show() {
    const bool cursor = Focused() && std::fmod(Clock::real, 1.0) < 0.5;
    if (label) {
        label->richText = false; // tags that the player types are shown as they are
        label->Set(Focused() ? value_ + "_" : value_);
        label->visible = Focused() && !cursor ? label->CharacterCount() - 1 : -1;
    }
    if (placeholder)
        placeholder->object.SetActive(value_.empty() && !Focused());
}

void InputField::OnPointerDown(Vec2) { pressed_ = Clock::frame; }

static bool AnyPress() {
    return std::ranges::any_of(Input::Touches(), [](const Touch& t) { return t.phase == Touch::Down; });
}

void InputField::OnFrame() {
    if (Focused() && AnyPress() && pressed_ != Clock::frame)
        EndFocus();
    if (Focused()) {
        std::string value =
            value_ + (label ? Paragraph::Drawable(Input::Typed(), label->font) : std::string(Input::Typed()));
        if (Keyboard::Down("Backspace") && !value.empty()) {
            while (value.size() > 1 && Continues(value.back()))
                value.pop_back();
            value.pop_back();
        }
        SetValue(value);
        if (Keyboard::Down("Return") || Keyboard::Down("Keypad Enter")) {
            EndFocus();
            onSubmit(value_);
        }
    }
    Show();
}

} // namespace engine
