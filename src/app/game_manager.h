#pragma once
#include "foundation/singleton.h"

// Takes the program from its first scene to a running game, and saves the player's progress when he leaves.
class GameManager : public SingletonBindAlive<GameManager> {
public:
    bool enableLogs = false;
    std::vector<Ref<Object>> managers; // made one after another, once the save is read
    FIELDS(SingletonBindAlive<GameManager>, enableLogs, managers)

    void OnAwake() override;
    void OnStart() override { StartRoutine(Launch()); }

private:
    Routine Launch();
    void OnFocus(bool gained);
    void Save();
    bool started_ = false; // before, there is nothing worth saving
};
