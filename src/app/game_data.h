#pragma once
// The player's progress: two files of JSON, read once at the start, and written as a whole when GameManager
// calls Save.
//
// Every record is a data asset that owns one section. A new file replaces the old one only when it is
// complete, and the old one is kept as ".previous". If a file is damaged, it is kept under another name, and
// the previous one is read.
#include "app/json_node.h"
#include "foundation/prelude.h"

class IJSONData {
public:
    virtual ~IJSONData() = default;
    virtual void Reset() = 0;
    // Values that the section doesn't have stay as Reset has set them.
    virtual void FromJSON(const JSONNode& node) = 0;
    virtual JSONNode ToJSON() const = 0;
    // Called when all sections have been read, so it may use and change other records.
    virtual void AfterLoad() {}
    // Refills everything that has a daily limit, such as free turns, if CountedDay::Renew says that the day
    // is over. Called when all sections have been read, and whenever the date changes.
    virtual void RefillDaily() {}
    // Called before any section is written, so it may change other records.
    virtual void BeforeSave() {}
};

struct GameData {
    // Both return false, and log an error, when the system can't read or write the files. Save does nothing
    // before Load has succeeded, so that an early exit can't erase the progress.
    static bool Load();
    static bool Save();
    static void SaveBehindTheGame(); // saves without waiting for the disk
    static void AwaitTheDisk();      // waits until SaveBehindTheGame has finished
    static bool IsUnsaved();         // the newest save has failed
    static void RefillDaily();       // calls RefillDaily of all records, and refreshes the screens
    // Saves a second pair of files in the folder Backups.
    static void Backup();
    static void Restore();
};

// Write SAVED(Inventory, "inventory"); in the record's own source file.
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
