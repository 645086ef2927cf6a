#pragma once
#include "foundation/singleton.h"

// Starts the game, and decides when the progress is saved: when home opens, when the player's items, ship or
// gear change there, when a run begins, when the window loses the focus, and at the end.
class GameManager : public SingletonBindAlive<GameManager> {
public:
    bool enableLogs = false;
    // Templates; they are copied one after another, after the save has been read.
    std::vector<Ref<Object>> managers;
    // Data assets that are read before the save, while the logo is shown: those that the save needs, and those
    // that take longer to read than a frame lasts.
    std::vector<std::string> largeTables;
    FIELDS(SingletonBindAlive<GameManager>, enableLogs, managers, largeTables)

    enum class States { None, Loaded, Initialized, Started, Quiting };
    States State() const { return state_; }
    void Quit();

    void OnAwake() override;
    void OnStart() override { StartRoutine(Launch()); }

private:
    Routine Launch();
    bool LoadTables();
    Routine FollowDays();
    void SaveHomeSoon();
    void OnQuit();
    CallRef saving_;
    double rowBegan_ = 0; // when the first of several quick changes came; they are saved together
    States state_ = States::None;
    bool started_ = false; // false during the launch: quitting then doesn't save
};
