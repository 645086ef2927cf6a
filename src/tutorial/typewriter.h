#pragma once
#include "foundation/prelude.h"

// Shows the text of the label beside it letter by letter, on real time. Text between an opening and a closing
// tag appears at once.
class Typewriter : public Component {
public:
    float secondsPerLetter = 0.02f;
    FIELDS(Component, secondsPerLetter)

    void Type(std::string_view text);
    void Finish(); // shows the whole text
    bool IsDone() const { return typed_ > text_.size(); }

    void OnFrame() override;

private:
    void TypeNext();

    std::string text_;
    // How many bytes of the text are shown; when typing is over, the text's size plus one.
    size_t typed_ = 1;
    double nextAt_ = 0;
};
