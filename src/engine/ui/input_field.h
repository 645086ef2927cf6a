#pragma once
#include "engine/ui/pointer.h"
#include "engine/ui/text.h"

namespace engine {

// A field in which the player types one line of text.
class InputField : public PointerTarget {
public:
    Ref<Text> label, placeholder;
    int characterLimit = 0; // 0: no limit
    FIELDS(PointerTarget, label, placeholder, characterLimit)

    Event<const std::string&> onChanged, onSubmit;
    const std::string& Value() const { return value_; }
    void SetValue(std::string_view value);
    void Focus();
    bool Focused() const;

    void OnPointerDown(Vec2) override;
    void OnPointerClick() override { Focus(); }
    void OnFrame() override;
    void OnDisable() override;

private:
    void Show();
    std::string value_;
    uint64_t pressed_ = 0; // the frame of the last press
};

} // namespace engine
