#pragma once
#include "graphic.h"
#include "pointer.h"

namespace engine {

// One line that the player types.
class InputField : public PointerTarget {
public:
    Ref<Text> label, placeholder;
    int characterLimit = 0; // 0: none
    FIELDS(PointerTarget, label, placeholder, characterLimit)

    Event<const std::string&> onChanged, onSubmit;
    const std::string& Value() const { return value_; }
    void SetValue(std::string_view value);
    void Focus();
    bool Focused() const;

    void OnPointerClick() override;
    void OnFrame() override;
    void OnDisable() override;

private:
    std::string value_;
};

} // namespace engine
