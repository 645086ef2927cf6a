#pragma once
#include "foundation/prelude.h"

// Shows the text of the label beside it letter by letter, on real time. What a pair of tags encloses comes at once.
class Typewriter : public Component {
public:
    float secondsPerLetter = 0.02f;
    FIELDS(Component, secondsPerLetter)

    void Type(std::string_view text);
    void Finish(); // shows all of it
    bool IsDone() const { return typed_ > text_.size(); }

    void OnFrame() override;

private:
    void TypeNext();

    std::string text_;
    size_t typed_ = 1; // bytes; one beyond the text when the last letter has had its time
    double nextAt_ = 0;
};
