#pragma once
// The player's progress: two files of JSON, read once at the start, and written whole whenever GameManager says so.
//
// Every record is a data asset that keeps one section. A new file takes the old one's place only when it is
// complete, and the old one stays beside it. A broken file is kept under another name, and the one before it is
// read.
#include "app/json_node.h"
#include "foundation/prelude.h"

class IJSONData {
public:
    virtual ~IJSONData() = default;
    virtual void Reset() = 0;
    // What the section does not have keeps the value that Reset gave it.
    virtual void FromJSON(const JSONNode& node) = 0;
    virtual JSONNode ToJSON() const = 0;
    // Once all sections are read: for what asks or changes other records.
    virtual void AfterLoad() {}
    // Refills what is counted by the day, such as free turns, if that day is over: CountedDay::Renew tells.
    // Called once all sections are read, and whenever the date changes.
    virtual void RefillDaily() {}
    // Before any section is written: for what changes other records.
    virtual void BeforeSave() {}
};

struct GameData {
    // Both are false, with a line in the log, when the system refuses. Save does nothing before Load has succeeded, so
    // that an early exit can't erase the progress.
    static bool Load();
    static bool Save();
    static void SaveBehindTheGame(); // the same, without waiting for the disk
    static void AwaitTheDisk();      // until that is done
    static bool IsUnsaved();         // the disk has refused the newest save
    static void RefillDaily();       // and tells the screens
    // The same with a second pair of files, in the folder Backups.
    static void Backup();
    static void Restore();
};

// SAVED(Inventory, "inventory"); in the record's own source file.
#define SAVED(CLASS, SECTION)                                                                                \
    static const SavedRecord saved##CLASS(SECTION, [] { return Ref<IJSONData>(FindAsset<CLASS>(#CLASS)); })

struct SavedRecord {
    std::string_view section;
    Ref<IJSONData> (*find)();
    const SavedRecord* next;

    static inline const SavedRecord* first;
    SavedRecord(std::string_view section, Ref<IJSONData> (*find)())
        : section(section), find(find), next(first) {
        first = this;
    }
};
