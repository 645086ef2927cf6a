/*
 * Keeps the settings as one JSON object in memory and mirrors it to a file in the saves folder.
 * The first call that needs a setting reads the file, and later reads use memory alone. A change
 * writes the whole file again at once, and a getter returns the caller's fallback when the key is
 * absent or holds another type.
 */
#include "engine/object/files.h"
#include "engine/object/log.h"
#include "engine/object/saved_json.h"
#include <nlohmann/json.hpp>

namespace engine {

using Json = nlohmann::ordered_json;

static std::string Path() { return Files::Saves() + "/Preferences.json"; }

static Json& Kept() {
    // Never deleted, so settings can still be read and saved while other static objects are being
    // destroyed.
    static Json& kept = *[] {
        Json read = ParseSaved(Files::Read(Path()).value_or("{}"));
        if (read.is_object())
            return new Json(std::move(read));
        LogError(Path() + " is damaged; it is kept as Preferences.damaged, and all settings start afresh");
        // Moved away first, because the next Write would overwrite the damaged file.
        Files::Rename(Path(), Files::Saves() + "/Preferences.damaged");
        return new Json(Json::object());
    }();
    return kept;
}

static void Write() {
    // With `replace`, text that is not valid UTF-8 is written with a substitute character; by
    // default dump would throw.
    Files::Write(Path(), Kept().dump(2, ' ', false, Json::error_handler_t::replace) + "\n");
}

template <class T> static void Set(std::string_view key, const T& value) {
    Json& place = Kept()[std::string(key)];
    // Json compares numbers by value, so 1 equals 1.0. Without the type check, SetFloat(key, 1)
    // over a stored integer 1 would change nothing, and GetFloat would go on returning its
    // fallback.
    if (place == Json(value) && place.type() == Json(value).type())
        return;
    place = value;
    Write();
}

static const Json* Find(std::string_view key) {
    auto found = Kept().find(std::string(key));
    return found == Kept().end() ? nullptr : &*found;
}

bool Preferences::Has(std::string_view key) { return Find(key); }
int Preferences::GetInt(std::string_view key, int otherwise) {
    const Json* kept = Find(key);
    return kept && kept->is_number_integer() ? kept->get<int>() : otherwise;
}
float Preferences::GetFloat(std::string_view key, float otherwise) {
    const Json* kept = Find(key);
    return kept && kept->is_number_float() ? kept->get<float>() : otherwise;
}
std::string Preferences::GetString(std::string_view key, std::string_view otherwise) {
    const Json* kept = Find(key);
    return kept && kept->is_string() ? kept->get<std::string>() : std::string(otherwise);
}
void Preferences::SetInt(std::string_view key, int value) { Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { Set(key, value); }
void Preferences::SetString(std::string_view key, std::string_view value) { Set(key, value); }
void Preferences::Delete(std::string_view key) {
    if (Kept().erase(std::string(key)))
        Write();
}

} // namespace engine
