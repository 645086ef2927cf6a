#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct Files {
    static std::string Assets(); // where the game's own files lie
    static std::string Saves();  // the player's folder: ~/.local/share/emberwake, or what --save names
    static void SetSaves(const std::string& folder); // before anything is read from it
    // Until this program ends, no other one can claim the player's folder. False when another one has done so.
    static bool ClaimSaves();

    static std::optional<std::string> Read(const std::string& path); // none: errno says why
    // Makes the folder, too. Goes into a new file that then takes the old one's name: a crash leaves the old
    // or the new one, never half of it. False, with a line in the log, when the disk refuses.
    static bool Write(const std::string& path, std::string_view text);
    static bool Exists(const std::string& path); // also when the system doesn't let us look
    static bool Rename(const std::string& from, const std::string& to);
    static void Delete(const std::string& path);
};

// The player's settings, kept beside the save. Each change is on disk at once; another type than asked gives
// the default.
struct Preferences {
    static bool Has(std::string_view key);
    static int GetInt(std::string_view key, int otherwise = 0);
    static float GetFloat(std::string_view key, float otherwise = 0);
    static std::string GetString(std::string_view key, std::string_view otherwise = "");
    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string_view value);
    static void Delete(std::string_view key);
};

} // namespace engine
