/*
 * Looks for signs that the running game is stuck or contradicts itself, and returns the first one
 * as text; an empty text means that nothing was found. Fault runs the quick checks of the tabs,
 * the closed screens and the run. If they find nothing, it also searches the saved records for
 * negative amounts, at intervals. The run checks measure how long a condition has lasted, so Fault
 * must be called regularly. Situation describes the scene, the open frames and the run in words.
 */
#include "debug/watchdog.h"
#include "app/game_data.h"
#include "combat/game_loader.h"
#include "economy/toolbar_scaler.h"
#include "runs/game_controller.h"
#include "runs/hud/pause_popup.h"
#include "ui/frames/layers.h"

std::string Watchdog::Situation() {
    std::string situation(Scenes::Current().Text());
    for (const HUD* layer : HUDManager::GetHuds())
        for (const Ref<Frame>& frame : layer->GetActiveFrames())
            situation.append(" ").append(frame->TypeName());
    if (GameController::Initialized() && GameController::Instance()->State() != GameState::None) {
        // The index is the number of the GameState, so a new or moved state needs its text at the
        // same place here. The first text is never shown, because the condition above excludes
        // None.
        static constexpr const char* kStates[] = {"", "playing", "lost", "won", "paused", "dead"};
        auto run = GameController::Instance();
        situation += Format(", {0} in wave {1}", kStates[int(run->State())], run->Mode().CurrentWave());
    }
    return situation;
}

// ---- screens ----------------------------------------------------------------------------------------------

// Drawn, although it was closed and has had its time to leave.
static std::string LeftOverScreen() {
    std::string fault;
    for (const HUD* layer : HUDManager::GetHuds())
        layer->object.EachChild([&](const Object& child) {
            // AtRest leaves out a frame that is still playing its way out. EachChild visits the
            // remaining children after a find, so a later find replaces an earlier one.
            if (Ref<Frame> frame = child.Active() ? child.Get<Frame>() : nullptr)
                if (!frame->Showed() && frame->AtRest())
                    fault = Format("{0} is closed, but still there", frame->TypeName());
        });
    return fault;
}

static std::string TabFault() {
    // The test for an empty list also protects the uses of open[0] below.
    if (!ToolbarScaler::Initialized() || PanelHUD::Instance()->GetActiveFrames().empty())
        return {};
    auto toolbar = ToolbarScaler::Instance();
    const std::vector<Ref<Frame>>& open = PanelHUD::Instance()->GetActiveFrames();
    if (open[0]->TypeName() != toolbar->OpenTab().panel)
        return Format("{0} is open under the tab of {1}", open[0]->TypeName(), toolbar->OpenTab().panel);
    // A panel on top of the first is fine unless it belongs to a tab itself.
    for (size_t i = 1; i < open.size(); ++i)
        for (const Ref<ToolBarItem>& tab : toolbar->items)
            if (open[i]->TypeName() == tab->panel)
                return Format("two tabs are open: {0} and {1}", open[0]->TypeName(), tab->panel);
    if (open.size() == 1 && !(toolbar->object.Active() && open[0]->object.Active()))
        return Format("{0} or its toolbar is missing", open[0]->TypeName());
    return {};
}

// ---- amounts ----------------------------------------------------------------------------------------------

// In anything that is saved. Levels count from 0, so a level of -1 is no amount: it stands for "not yet".
static std::string AmountBelowZero() {
    for (const SavedRecord* record = SavedRecord::first; record; record = record->next) {
        const std::string saved = record->find()->ToJSON().ToString();
        for (size_t minus = saved.find('-'); minus != std::string::npos; minus = saved.find('-', minus + 1)) {
            // A minus sign counts only where a JSON value can begin, after a colon, a comma or a
            // bracket. That passes over the dashes in a date and the exponent in 1e-5. With the
            // exception for levels, "l":-1 is accepted, but "l":-2 is reported.
            const std::string_view before = std::string_view(saved).substr(0, minus);
            const double number = std::atof(&saved[minus]);
            if (number < 0 && std::strchr(":,[", before.back()) &&
                !(number == -1 && before.ends_with("\"l\":")))
                return Format("below zero in {0}: {1}", record->section,
                              saved.substr(minus - std::min<size_t>(minus, 30), 40));
        }
    }
    return {};
}

// ---- runs -------------------------------------------------------------------------------------------------

bool Watchdog::Lasts(bool wrong, double& since, double seconds) {
    // `since` keeps the last moment at which all was well. With a limit of 10 seconds and all well
    // at 100, the result turns true after 110. A single good call starts the wait again.
    if (!wrong)
        since = Clock::real;
    return Clock::real - since > seconds;
}

// The random player would get out of these by quitting the run, and so never notice them.
std::string Watchdog::RunFault() {
    const bool playing =
        GameController::Initialized() && GameController::Instance()->State() == GameState::Playing;
    const bool asked = PopupHUD::Initialized() && PopupHUD::Instance()->GetFrameOnTop();
    // Lasts measures in real time, because game time doesn't advance while the scale is 0.
    if (Lasts(Clock::scale == 0 && !asked, stillSince_, 10))
        return "time stands still, and no popup says why";
    if (Lasts(playing && asked && PopupHUD::Instance()->GetActiveFrame<PausePopup>(), behindSince_, 0.5))
        return "the run goes on behind the pause popup";
    const bool empty = playing && !asked && IngameHUD::Instance()->GetActiveFrames().size() == 1 &&
                       GameLoader::Instance()->enemies.empty() && GameLoader::Instance()->chests.empty() &&
                       GameLoader::Instance()->traps.empty();
    if (Lasts(empty, emptySince_, 25))
        return "nothing comes any more: " + Situation();
    return {};
}

std::string Watchdog::Fault() {
    constexpr double kAuditSeconds = 20; // writing all records down takes as long as many frames
    // The list is built before the loop starts, so RunFault updates its timers even when TabFault
    // has already found something.
    for (const std::string& fault : {TabFault(), LeftOverScreen(), RunFault()})
        if (!fault.empty())
            return fault;
    if (Clock::real < nextAudit_ || !ToolbarScaler::Initialized())
        return {};
    // Set before the search, so a negative amount that stays in a record is reported once per
    // interval and not at every call.
    nextAudit_ = Clock::real + kAuditSeconds;
    return AmountBelowZero();
}
