/*
 * Finds the known name with the smallest edit distance to a wrong one. Callers offer names through
 * Try or TryFiles, then add Hint's text to their message. The wrong name is kept as a view, so its
 * text must outlive the Nearest.
 */
#include "engine/object/nearest.h"
#include <algorithm>
#include <cctype>
#include <cstdint>
#include <filesystem>
#include <utility>
#include <vector>

namespace engine {

// The number of letters to change, add or remove. Upper and lower case count as the same.
static size_t Distance(std::string_view a, std::string_view b) {
    // `row[k]` is the distance between the letters of `a` handled so far and the first k letters
    // of `b`.
    std::vector<size_t> row(b.size() + 1);
    for (size_t k = 0; k <= b.size(); ++k)
        row[k] = k;
    for (size_t i = 0; i < a.size(); ++i) {
        size_t diagonal = std::exchange(row[0], i + 1);
        for (size_t k = 0; k < b.size(); ++k) {
            // The casts are needed because tolower is undefined for negative chars.
            bool same = std::tolower(uint8_t(a[i])) == std::tolower(uint8_t(b[k]));
            size_t changed = same ? diagonal : diagonal + 1;
            diagonal = row[k + 1];
            row[k + 1] = std::min({changed, diagonal + 1, row[k] + 1});
        }
    }
    return row.back();
}

void Nearest::Try(std::string_view known) {
    size_t distance = Distance(wrong_, known);
    // `distance_` starts as the greatest distance allowed, 3 for a name of six letters. The first
    // name may equal it; later ones must be closer, so the earliest of equals stays.
    if (distance <= distance_ && (best_.empty() || distance < distance_)) {
        distance_ = distance;
        best_ = known;
    }
}

void Nearest::TryFiles(const std::string& folder, std::string_view ending) {
    namespace fs = std::filesystem;
    // With an error code, a folder that can't be opened gives an empty loop instead of an
    // exception.
    std::error_code absent;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, absent)) {
        if (!entry.is_regular_file(absent))
            continue;
        const fs::path file = entry.path().lexically_relative(folder);
        const std::string name = fs::path(file).replace_extension().string();
        if (file.extension() == ending)
            Try(name);
        else if (name == wrong_)
            hintOfEnding_ =
                ": the game reads only " + std::string(ending) + " files here, not '" + file.string() + "'";
    }
}

std::string Nearest::Hint() const {
    if (!hintOfEnding_.empty())
        return hintOfEnding_;
    return best_.empty() ? "" : "; did you mean '" + best_ + "'?";
}

} // namespace engine
