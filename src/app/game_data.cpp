/*
 * Moves the player's progress between the registered records and two JSON files. Loading picks the
 * newest readable version of each file and hands the sections to their records, then calls
 * RefillDaily and AfterLoad. Saving has two halves: Collect turns the records into texts on the
 * caller's thread, and WriteAll puts the texts on the disk, perhaps on another thread. Collect
 * gives nothing until a load has succeeded, so a failed first load can't lead to an overwritten
 * save.
 */
#include "app/game_data.h"
#include "foundation/event_dispatcher.h"
#include <cerrno>
#include <cstring>
#include <future>

struct SaveFile {
    std::string name;
    std::vector<std::string_view> sections; // in the file's order
    JSONNode content; // the whole file, also the keys that only older or newer versions of the game use

    std::string PathIn(const std::string& folder) const { return Files::Saves() + "/" + folder + "/" + name; }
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

// A section that no record claims counts as success. An exception ends only this call, so one
// broken record doesn't keep the others from being loaded or saved.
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

static void ForEachRecord(void (IJSONData::*call)()) {
    for (std::string_view section : player.sections)
        Succeeds(section, [call](IJSONData& record) { (record.*call)(); });
}

// ---- reading

static std::string Stamp() { return std::to_string(Calendar::UnixSeconds()); }

static JSONNode ReadNewest(const std::string& file) {
    // ".next" only exists if the program ended while it was saving.
    for (const char* version : {".next", "", ".previous"}) {
        std::string path = file + version;
        if (!Files::Exists(path))
            continue;
        const std::optional<std::string> text = Files::Read(path);
        if (!text) // the file can't be read now, but it may be intact, so the game must not replace it
            throw std::runtime_error("Your progress can't be read from " + path + ": " +
                                     std::strerror(errno));
        LogDetail("[DATA] Read file completed.\n <path>: " + path + "\n <content>: " + *text);
        if (std::optional<JSONNode> content = JSONNode::Parse(*text); content && content->IsRecord())
            return *content;
        // With the damaged file out of the way, the next save finds nothing to move to .previous.
        // Otherwise it would put the damaged file over the good .previous one.
        const std::string kept = path + ".unreadable-" + Stamp();
        LogError(Format("[DATA] Read file failed.\n <path>: {0}\n <error>: it is no save, and {1}", path,
                        Files::Rename(path, kept) ? "is kept as " + kept : "can't be renamed"));
    }
    LogDetail("[DATA] Read file no found.\n <path>: " + file);
    return {};
}

static void ReadSection(const JSONNode& kept, IJSONData& record) {
    // The record's own output shows whether its section should be a list or a record. A missing
    // section is accepted, as in a new game.
    const bool fits = record.ToJSON().IsList() ? kept.IsList() : kept.IsRecord();
    if (!fits && !kept.IsMissing())
        throw std::runtime_error("it has another form than this game writes");
    record.FromJSON(kept);
}

static void Read(SaveFile& file, const std::string& folder) {
    const std::string path = file.PathIn(folder);
    file.content = ReadNewest(path);
    // Sorts a copy, so that the sections keep their order for saving.
    std::vector<std::string_view> order = file.sections;
    // The other sections need the account's level, so it is read first.
    std::stable_partition(order.begin(), order.end(),
                          [](auto section) { return section == "levelProgress"; });
    bool whole = true;
    for (std::string_view section : order)
        if (!Succeeds(section, [&](IJSONData& record) { ReadSection(file.content[section], record); })) {
            // FromJSON may have failed halfway, so the record must not keep what it has read so
            // far.
            Succeeds(section, [](IJSONData& record) { record.Reset(); });
            whole = false;
        }
    if (!whole) // keeps a copy, because the next save replaces the damaged file
        Files::Write(path + ".damaged-" + Stamp(), file.content.ToString());
}

static void LoadFrom(const std::string& folder) {
    // Adds the sections that neither file names yet. The check also keeps Restore, which comes
    // here again, from adding them twice.
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next)
        if (record->section != profile.sections[0] && !std::ranges::count(player.sections, record->section))
            player.sections.push_back(record->section);
    Read(player, folder);
    Read(profile, folder);
    ForEachRecord(&IJSONData::RefillDaily);
    ForEachRecord(&IJSONData::AfterLoad);
    loaded = true;
}

// ---- writing

struct FreshFile {
    std::string path, text;
};

static std::vector<FreshFile> Collect(const std::string& folder) {
    if (!loaded)
        return {};
    ForEachRecord(&IJSONData::BeforeSave);
    player.content.Set("dataVersion", 1);
    std::vector<FreshFile> fresh;
    for (SaveFile* file : {&player, &profile}) {
        // If ToJSON throws, Set isn't reached, and the section keeps the content of the last load
        // or save.
        for (std::string_view section : file->sections)
            Succeeds(section, [&](IJSONData& record) { file->content.Set(section, record.ToJSON()); });
        fresh.push_back({file->PathIn(folder), file->content.ToString()});
    }
    return fresh;
}

static bool Write(const FreshFile& file) {
    auto failed = [&file](std::string_view why) {
        LogDetail(Format("[DATA] Write file failed.\n <path>: {0}\n <error>: {1}", file.path, why));
        return false;
    };
    // After each step a whole version stays under a name that ReadNewest tries: first .next beside
    // the old file, then .next beside .previous, then the new file.
    if (!Files::Write(file.path + ".next", file.text))
        return failed("the disk refused the new file");
    // The result is ignored, because the first save has no old file to move.
    Files::Rename(file.path, file.path + ".previous");
    if (!Files::Rename(file.path + ".next", file.path))
        return failed("the new file could not take the old one's name");
    LogDetail("[DATA] Write file completed.\n <path>: " + file.path + "\n <content>: " + file.text);
    return true;
}

static std::atomic<bool> unsaved;

// Tries to write every file, even if an earlier one has failed.
static bool WriteAll(const std::vector<FreshFile>& files) {
    // An empty list, as Collect gives before loading, counts as saved.
    unsaved = std::ranges::count_if(files, Write) < std::ssize(files);
    return !unsaved;
}
bool GameData::IsUnsaved() { return unsaved; }

// Never destroyed: the destructor of a future from std::async waits for its task, and this one
// would do so while static objects are torn down.
static auto& behindTheGame = *new std::future<bool>;

void GameData::AwaitTheDisk() {
    if (behindTheGame.valid())
        behindTheGame.wait();
}

bool GameData::Load() {
    try {
        LoadFrom("SaveData");
    } catch (const std::exception& problem) {
        LogError(problem.what());
    }
    return loaded;
}
bool GameData::Save() {
    // Two saves at once would write the same .next file.
    AwaitTheDisk();
    return WriteAll(Collect("SaveData"));
}
void GameData::SaveBehindTheGame() {
    // Collect runs here, before the new thread starts, so the thread itself touches no record. The
    // earlier save moves into the task, which waits for it: the files are written in order, and
    // the assignment below replaces an empty future and doesn't block.
    auto write = [before = std::move(behindTheGame), files = Collect("SaveData")]() mutable {
        if (before.valid())
            before.wait();
        before = {}; // otherwise each save would keep the one before it in memory
        return WriteAll(files);
    };
    behindTheGame = std::async(std::launch::async, std::move(write));
}
void GameData::RefillDaily() {
    // The records come first, so that listeners see the new limits.
    ForEachRecord(&IJSONData::RefillDaily);
    EventDispatcher::Dispatch(EventKey::OnNewDay);
}
void GameData::Backup() { WriteAll(Collect("Backups")); }

void GameData::Restore() {
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next)
        record->find()->Reset(); // FromJSON needs a fresh record
    LoadFrom("Backups");
}
