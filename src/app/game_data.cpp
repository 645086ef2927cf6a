#include "game_data.h"

struct SaveFile {
    std::string name;
    std::vector<std::string_view> sections; // in the file's order
    JSONNode content;                       // with whatever a newer or older game keeps there

    std::string Path(const std::string& version = "") const {
        return Files::Saves() + "/SaveData/" + name + version;
    }
};
static SaveFile profile{"UserProfile.dat", {"profile"}, {}};
static SaveFile player{"PlayerData.dat",
                       {"inventory",    "ship",         "gear",      "conqueror",    "levelProgress",
                        "energy",       "dailyMission", "gearMode",  "materialMode", "dailyLogin",
                        "tutorial",     "abilities",    "shop",      "rate",         "rookieLogin",
                        "afk",          "adsSpin",      "dailyPack", "challenge",    "iap",
                        "infinityMode", "battlePass"},
                       {}};
static bool loaded;

static bool Succeeds(std::string_view section, const std::function<void(IJSONData&)>& call) {
    try {
        for (const SavedRecord* record = SavedRecord::first; record; record = record->next)
            if (record->section == section)
                call(*record->find());
        return true;
    } catch (...) {
        LogCaught(Format("save section '{0}'", section).c_str());
        return false;
    }
}

// ---- reading

static std::string Stamp() { return std::to_string(Calendar::UnixSeconds()); }

static JSONNode ReadNewest(const SaveFile& file) {
    for (const char* version : {".next", "", ".previous"}) { // the first only when a save was cut off
        std::string path = file.Path(version);
        if (!Files::Exists(path))
            continue;
        if (std::optional<std::string> text = Files::Read(path))
            if (std::optional<JSONNode> content = JSONNode::Parse(*text); content && content->IsRecord())
                return *content;
        std::string kept = path + ".unreadable-" + Stamp();
        LogError(Format("Can't read the save {0}; it is kept as {1}", path, kept));
        Files::Rename(path, kept);
    }
    return {};
}

static void Read(SaveFile& file) {
    file.content = ReadNewest(file);
    std::vector<std::string_view> order = file.sections;
    // The others ask for the account's level while they are read.
    std::stable_partition(order.begin(), order.end(),
                          [](auto section) { return section == "levelProgress"; });
    bool whole = true;
    for (std::string_view section : order)
        if (!Succeeds(section, [&](IJSONData& record) { record.FromJSON(file.content[section]); })) {
            Succeeds(section, [](IJSONData& record) { record.Reset(); });
            whole = false;
        }
    if (!whole) // the next save writes over what could not be used
        Files::Write(file.Path(".damaged-" + Stamp()), file.content.ToString());
}

void GameData::Load() {
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next)
        if (record->section != profile.sections[0] && !std::ranges::count(player.sections, record->section))
            player.sections.push_back(record->section);
    Read(player);
    Read(profile);
    for (std::string_view section : player.sections)
        Succeeds(section, [](IJSONData& record) { record.AfterLoad(); });
    loaded = true;
}

// ---- writing

static void Write(SaveFile& file) {
    for (std::string_view section : file.sections)
        Succeeds(section, [&](IJSONData& record) { file.content.Set(section, record.ToJSON()); });
    if (!Files::Write(file.Path(".next"), file.content.ToString()))
        return;
    Files::Rename(file.Path(), file.Path(".previous"));
    Files::Rename(file.Path(".next"), file.Path());
}

void GameData::Save() {
    if (!loaded)
        return;
    for (std::string_view section : player.sections)
        Succeeds(section, [](IJSONData& record) { record.BeforeSave(); });
    player.content.Set("dataVersion", 1);
    Write(player);
    Write(profile);
}
