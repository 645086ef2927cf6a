#pragma once
#include "foundation/singleton.h"

// Takes the program from its first scene to a running game, and saves the progress: at home whenever the purse, the ship
// or the gear changes, when a run begins, on focus loss and on exit.
class GameManager : public SingletonBindAlive<GameManager> {
public:
    bool enableLogs = false;
    std::vector<Ref<Object>> managers; // made one after another, once the save is read
    // Data assets that take longer to read than a frame lasts. They are read behind the logo, not on first use.
    std::vector<std::string> largeTables;
    FIELDS(SingletonBindAlive<GameManager>, enableLogs, managers, largeTables)

    enum class States { None, Loaded, Initialized, Started, Quiting };
    States State() const { return state_; }
    void Quit();

    void OnAwake() override;
    void OnStart() override { StartRoutine(Launch()); }

private:
    Routine Launch();
    Routine FollowDays();
    void SaveHomeSoon();
    void OnQuit();
    CallRef saving_;
    double rowBegan_ = 0; // of the changes that share a save
    States state_ = States::None;
    bool started_ = false; // quitting before the launch has finished must not write over the save
};
