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
    void TryFiles(const std::string& folder); // by their paths in this folder, without their endings
    std::string Hint() const;                 // "; did you mean 'x'?", or nothing when no name is close

private:
    std::string_view wrong_;
    std::string best_; // a copy, because TryFiles makes its names
    size_t distance_;  // the number of letters in which `best_` differs from `wrong_`
};

} // namespace engine
