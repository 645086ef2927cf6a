#pragma once
#include <algorithm>
#include <string>
#include <string_view>

namespace engine {

// Suggests the closest known name for a misspelt one.
class Nearest {
public:
    explicit Nearest(std::string_view wrong)
        : wrong_(wrong), distance_(std::min(wrong.size() / 2, 1 + wrong.size() / 3)) {}
    void Try(std::string_view known);
    // Tries the files with this ending, such as ".svg", by their paths in the folder without the ending.
    void TryFiles(const std::string& folder, std::string_view ending);
    // Returns "; did you mean 'x'?", or nothing when no name is close. If there is a file with the right name
    // and another ending, the hint names that file instead.
    std::string Hint() const;

private:
    std::string_view wrong_;
    std::string best_; // a copy, because TryFiles makes its names
    std::string hintOfEnding_;
    size_t distance_; // the number of letters in which `best_` differs from `wrong_`
};

} // namespace engine
