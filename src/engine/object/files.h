#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct Files {
    static std::string Assets(); // where the game's own files lie
    static std::string Saves();  // the player's folder: ~/.local/share/emberwake unless an option changes it
    static void SetSaves(const std::string& folder); // call it before the save or a setting is read
    // Locks the player's folder until the program ends. False if another program has already locked it.
    static bool ClaimSaves();

    static std::optional<std::string> Read(const std::string& path); // nothing if it fails; errno says why
    // Replaces the old file only when the new one is complete, so that a crash can't damage the old one.
    // Makes the folder if it is missing. Returns false, with an error in the log, if the system can't write.
    static bool Write(const std::string& path, std::string_view text);
    static bool Exists(const std::string& path); // false only if there surely is no such file
    static bool Rename(const std::string& from, const std::string& to);
    static void Delete(const std::string& path);
};

// The player's settings, kept beside the save. Each change is written to the disk at once. The functions
// return `otherwise` if the value is missing or has another type.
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
