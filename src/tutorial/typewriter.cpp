#include "tutorial/typewriter.h"

COMPONENT(Typewriter);

// True for every byte of a UTF-8 letter except the first.
static bool ContinuesLetter(char byte) { return (byte & 0xC0) == 0x80; }

static int LettersIn(std::string_view text) {
    int letters = 0;
    bool inTag = false;
    for (char byte : text) {
        inTag |= byte == '<';
        if (!inTag && !ContinuesLetter(byte))
            ++letters;
        inTag &= byte != '>';
    }
    return letters;
}

void Typewriter::Type(std::string_view text) {
    text_ = text;
    typed_ = 0;
    nextAt_ = Clock::real + secondsPerLetter;
    // Sets the whole text at once, so that no word jumps to the next line while it is typed.
    Get<Text>()->Set(text);
    Get<Text>()->visible = 0;
}

void Typewriter::Finish() {
    typed_ = text_.size() + 1;
    Get<Text>()->visible = -1;
}

void Typewriter::OnFrame() {
    for (; !IsDone() && nextAt_ <= Clock::real + Clock::kSlack; nextAt_ += secondsPerLetter)
        TypeNext();
}

void Typewriter::TypeNext() {
    if (typed_ == text_.size())
        return Finish();
    if (text_[typed_] == '<') {
        const size_t opened = text_.find('>', typed_);
        typed_ = opened == std::string::npos ? opened : text_.find('>', opened + 1);
        if (typed_ == std::string::npos) // the closing tag is missing: show the whole text
            return Finish();
    }
    do
        ++typed_;
    while (ContinuesLetter(text_[typed_]));
    Get<Text>()->visible = LettersIn(std::string_view(text_).substr(0, typed_));
}
