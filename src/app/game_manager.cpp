#include "app/game_manager.h"
#include "app/dates.h"
#include "app/game_data.h"
#include "app/player_facts.h"
#include "app/scene_loader.h"
#include "foundation/event_dispatcher.h"
#include "foundation/excutor.h"

COMPONENT(GameManager);

void GameManager::OnAwake() {
    Application::onFocus.Add(this, [this](bool gained) {
        if (!gained && started_)
            GameData::Save();
    });
    Application::onQuit.Add(this, &GameManager::OnQuit);
    for (int change : {EventKey::OnLogin, EventKey::OnInventoryChanged, EventKey::OnGearInventoryChange})
        EventDispatcher::AddListener(change, this, &GameManager::SaveHomeSoon);
    EventDispatcher::AddListener<EventKey::OnEquipGear>(this, &GameManager::SaveHomeSoon);
    EventDispatcher::AddListener<EventKey::OnShipChange>(this, &GameManager::SaveHomeSoon);
    EventDispatcher::AddListener<EventKey::OnStartGame>(this, [] { GameData::SaveBehindTheGame(); });
    Excutor::Instance();

    // This preference keeps detailed logs on at later starts.
    static constexpr const char* kLogs = "ENABLE_LOGS";
    if (enableLogs || Preferences::Has(kLogs)) {
        SetLogDetails(true);
        Preferences::SetInt(kLogs, 1);
    }
}

Routine GameManager::Launch() {
    if (std::ranges::count(managers, nullptr)) // a manager's file is broken; the log tells why
        co_return Application::Fail();
    co_await NextFrame(); // the logo must be on the screen before the slow work begins
    LogDetail("Load Game");
    if (!LoadTables() || !GameData::Load())
        co_return Application::Fail();
    state_ = States::Loaded;
    LogDetail("Initialize Game");
    for (size_t i = 0; i < managers.size(); ++i) {
        Copy(*managers[i], &object);
        co_await NextFrame();
    }
    state_ = States::Initialized;
    co_await NextFrame();
    LogDetail("Start Game");
    state_ = States::Started;
    started_ = true;
    StartRoutine(FollowDays());
    if (Schooling::Current().IsNewPlayer())
        SceneLoader::Instance()->LoadTutorialScene();
    else
        SceneLoader::Instance()->LoadHomeScene();
}

// Loads the records and tables. Returns false, with the reason in the log, if there is a mistake in a file.
// Then the game must not read the save: it would forget all items that the broken file describes, and the
// next save would lose them.
bool GameManager::LoadTables() {
    const std::vector<std::string> faults = FindFaults([this] {
        for (const std::string& table : largeTables)
            LoadAsset(table);
        for (const SavedRecord* record = SavedRecord::first; record; record = record->next)
            record->find();
    });
    if (!faults.empty())
        LogError(faults[0]); // the others may only follow from the first
    return faults.empty();
}

// Refills the daily limits when the date changes. Does so only at home, because a run belongs to the day on
// which it began.
Routine GameManager::FollowDays() {
    for (DayStamp today = DayStamp::Today();; co_await RealSeconds(1))
        if (Scenes::Current() == "Home" && today.FollowClock())
            GameData::RefillDaily();
}

// Saves one second after a change at home. Several quick changes share a save, which comes at most five
// seconds after the first change.
void GameManager::SaveHomeSoon() {
    if (Scenes::Current() != "Home")
        return;
    if (Clock::real < rowBegan_ + 4)
        saving_.Cancel();
    else
        rowBegan_ = Clock::real;
    saving_ = AfterReal(1, &GameData::SaveBehindTheGame);
}

void GameManager::Quit() {
    state_ = States::Quiting;
    Application::Quit();
}

void GameManager::OnQuit() {
    // The game must save even if a listener of OnQuit fails.
    Guarded("OnQuit", this, [] { EventDispatcher::Dispatch<EventKey::OnQuit>(); });
    if (!started_)
        return;
    while (!GameData::Save()) // the disk may be full: the player can make room and try again
        if (!Application::AskToRetry("Your progress could not be saved.\n" + LastError(),
                                     "Close without saving"))
            return;
}
