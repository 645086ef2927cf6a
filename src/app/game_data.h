#pragma once
// The player's progress, kept in two JSON files. GameManager decides when it is saved.
//
// Every record is a data asset that owns one section. Each save keeps the old file as ".previous". If a file
// is damaged, the game reads the ".previous" one, and keeps the damaged file under another name.
#include "app/json_node.h"
#include "foundation/prelude.h"

// AfterLoad, RefillDaily and BeforeSave are called for all records except UserProfile.
class IJSONData {
public:
    virtual ~IJSONData() = default;
    virtual void Reset() = 0;
    // Values that the section doesn't have stay as Reset has set them.
    virtual void FromJSON(const JSONNode& node) = 0;
    virtual JSONNode ToJSON() const = 0;
    // Called when all sections have been read, so it may use and change other records.
    virtual void AfterLoad() {}
    // Refills daily limits such as free turns, if CountedDay::Renew says that the day is over. Called after
    // loading, and at home when the date has changed.
    virtual void RefillDaily() {}
    // Called before any section is written, so it may change other records.
    virtual void BeforeSave() {}
};

struct GameData {
    // Load and Save return false, and log an error, if the system can't read or write the files. Before Load
    // has succeeded, Save does nothing, because it would erase the progress.
    static bool Load();
    static bool Save();
    static void SaveBehindTheGame(); // saves without waiting for the disk
    static void AwaitTheDisk();      // waits until SaveBehindTheGame has finished
    static bool IsUnsaved();         // the newest save has failed
    static void RefillDaily();       // calls RefillDaily of all records, and refreshes the screens
    // Saves a copy of the progress in the folder Backups.
    static void Backup();
    static void Restore();
};

template <class T> Ref<IJSONData> FindRecord(const char* name) {
    if (Ref<T> record = FindAsset<T>(name))
        return record;
    throw BadData(
        Format("assets/data has no {0}.json for the saved record {0}; a file with {} is enough", name));
}

// Gives a record its section of the save. Example: SAVED(Inventory, "inventory"); in inventory.cpp.
#define SAVED(CLASS, SECTION)                                                                                \
    static const SavedRecord saved##CLASS(SECTION, [] { return FindRecord<CLASS>(#CLASS); })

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
