#include "pilot/watchdog.h"
#include "combat/game_loader.h"
#include "combat/view/text_ingame.h"
#include "economy/toolbar_scaler.h"
#include "engine/draw/camera.h"
#include "engine/ui/control.h"
#include "engine/ui/interface.h"
#include "pilot/hand.h"
#include "runs/game_controller.h"
#include "runs/hud/pause_popup.h"
#include "ui/frames/layers.h"
#include "ui/widgets/lockbar_notify.h"
#include "ui/widgets/notification_text.h"

std::string Watchdog::Situation() {
    std::string situation(Scenes::Current().Text());
    for (const HUD* layer : HUDManager::GetHuds())
        for (const Ref<Frame>& frame : layer->GetActiveFrames())
            situation.append(" ").append(frame->TypeName());
    if (GameController::Initialized() && GameController::Instance()->State() != GameState::None) {
        static constexpr const char* kStates[] = {"", "playing", "lost", "won", "paused", "dead"};
        auto run = GameController::Instance();
        situation += Format(", {0} in wave {1}", kStates[int(run->State())], run->Mode().CurrentWave());
    }
    return situation;
}

// ---- screens ----------------------------------------------------------------------------------------------

// Finds a screen that is still visible, although it was closed and its animation is over.
static std::string LeftOverScreen() {
    std::string fault;
    for (const HUD* layer : HUDManager::GetHuds())
        layer->object.EachChild([&](const Object& child) {
            if (Ref<Frame> frame = child.Active() ? child.Get<Frame>() : nullptr)
                if (!frame->Showed() && frame->AtRest())
                    fault = Format("{0} is closed, but still drawn", frame->TypeName());
        });
    return fault;
}

static std::string TabFault() {
    if (!ToolbarScaler::Initialized() || PanelHUD::Instance()->GetActiveFrames().empty())
        return {};
    auto toolbar = ToolbarScaler::Instance();
    const std::vector<Ref<Frame>>& open = PanelHUD::Instance()->GetActiveFrames();
    if (open[0]->TypeName() != toolbar->OpenTab().panel)
        return Format("{0} is open under the tab of {1}", open[0]->TypeName(), toolbar->OpenTab().panel);
    for (size_t i = 1; i < open.size(); ++i)
        for (const Ref<ToolBarItem>& tab : toolbar->items)
            if (open[i]->TypeName() == tab->panel)
                return Format("two tabs are open: {0} and {1}", open[0]->TypeName(), tab->panel);
    if (open.size() == 1 && !(toolbar->object.Active() && open[0]->object.Active()))
        return Format("{0} or its toolbar is missing", open[0]->TypeName());
    return {};
}

// ---- texts ------------------------------------------------------------------------------------------------

using Box = Rect::Box;
static constexpr float kSlack = 0.08f; // ignores overlaps up to 0.08 world units, which are 4 canvas units

static Box Common(const Box& a, const Box& b) {
    return {{std::max(a.min.x, b.min.x), std::max(a.min.y, b.min.y)},
            {std::min(a.max.x, b.max.x), std::min(a.max.y, b.max.y)}};
}
static bool Meet(const Box& a, const Box& b) {
    const Vec2 both = Common(a, b).Size();
    return both.x > kSlack && both.y > kSlack;
}
static bool Leaves(const Box& letters, const Box& room) {
    const Vec2 lost = letters.Size() - Common(letters, room).Size();
    return lost.x > kSlack || lost.y > kSlack;
}

// Short messages and the damage numbers of a fight may lie over other texts.
static bool Floats(const Object& text) {
    return text.GetInParents<LockbarNotify>() || text.GetInParents<NotificationText>() ||
           text.GetInParents<TextIngame>() || text.GetInParents<CommonHUD>();
}

// Whether the text is too large for the picture behind it. Ignores a picture that isn't behind the text, such
// as a button above its name.
static bool LeavesPanel(const Object& text, const Box& letters) {
    for (const Object* above = text.Parent(); above; above = above->Parent()) {
        const Ref<Image> panel = above->Get<Image>();
        if (!panel || !panel->picture)
            continue;
        Box room = Rect::Of(*above)->WorldBox();
        if (letters.Middle().y < room.min.y || letters.Middle().y > room.max.y)
            continue;
        const Picture::Border border = panel->picture.NineSlice();
        // The text may cover the inner half of the panel's border, but not the outer half.
        const Vec2 half = panel->transform.Scale() * 0.5f;
        room.min += half * Vec2{border.left, border.bottom};
        room.max -= half * Vec2{border.right, border.top};
        return Leaves(letters, room);
    }
    return false;
}

// Removes from `letters` the part that `picture` hides. Ignores a picture that is narrower than the text, or
// hides only the middle of the text.
static void Cover(Box& letters, const Box& picture) {
    if (picture.min.x > letters.min.x + kSlack || picture.max.x < letters.max.x - kSlack)
        return;
    if (picture.max.y > letters.max.y - kSlack)
        letters.max.y = std::min(letters.max.y, picture.min.y);
    else if (picture.min.y < letters.min.y + kSlack)
        letters.min.y = std::max(letters.min.y, picture.max.y);
}

static std::string BrokenText() {
    const Ref<Camera> camera = Camera::Main();
    if (!camera)
        return {};
    const Box screen{camera->ViewportToWorld({0, 0}), camera->ViewportToWorld({1, 1})};
    struct Seen {
        const Object* text;
        Box letters;
        const char* fault;
    };
    std::vector<Seen> seen;
    Interface::Each([&](const Interface::Element& element) {
        const float alpha = element.window.alpha * element.graphic->color.a;
        const Text* text = As<Text>(*element.graphic);
        if (!text && alpha > 0.5f)
            for (Seen& below : seen)
                Cover(below.letters, element.rect->WorldBox());
        if (!text || alpha < 0.3f || text->Value().empty() || Floats(text->object))
            return;
        const Box own = text->Letters();
        const Box all{text->transform.ToWorld(own.min), text->transform.ToWorld(own.max)};
        // A scrolled list shows only a part of the text.
        const Box letters = Common(all, {element.window.min, element.window.max});
        if (Meet(letters, screen))
            seen.push_back({&text->object, Common(letters, screen),
                            Leaves(letters, screen)                    ? " leaves the screen"
                            : LeavesPanel(text->object, letters)       ? " leaves its panel"
                            : all.Size().x > letters.Size().x + kSlack ? " is cut off"
                                                                       : nullptr});
    });
    for (auto text = seen.begin(); text != seen.end(); ++text) {
        if (text->letters.Size().y < kSlack) // a picture hides the text, so Cover has shrunk `letters`
            continue;
        std::string fault = text->fault ? text->fault : "";
        for (auto below = seen.begin(); below != text && fault.empty(); ++below)
            if (Meet(text->letters, below->letters))
                fault = " lies over " + PathOf(*below->text);
        if (!fault.empty())
            return Format("{0}{1}, at {2} {3}", PathOf(*text->text), fault, text->letters.Middle().x,
                          text->letters.Middle().y);
    }
    return {};
}

// Ignores short faults, because a moving text can lie over another text for a moment.
std::string Watchdog::TextFault() {
    std::string broken = BrokenText();
    const bool stays = !broken.empty() && broken == brokenText_;
    brokenText_ = std::move(broken);
    return Lasts(stays, brokenSince_, 0.7) ? brokenText_ : "";
}

// ---- runs -------------------------------------------------------------------------------------------------

bool Watchdog::Lasts(bool wrong, double& since, double seconds) {
    if (!wrong)
        since = Clock::real;
    return Clock::real - since > seconds;
}

// Finds runs that are stuck. The random player can't find them, because he can always pause and quit a stuck
// run.
std::string Watchdog::RunFault() {
    const bool playing =
        GameController::Initialized() && GameController::Instance()->State() == GameState::Playing;
    const bool asked = PopupHUD::Initialized() && PopupHUD::Instance()->GetFrameOnTop();
    if (Lasts(Clock::scale == 0 && !asked, stillSince_, 10))
        return "time stands still, although no popup is open";
    if (Lasts(playing && asked && PopupHUD::Instance()->GetActiveFrame<PausePopup>(), behindSince_, 0.5))
        return "the run goes on behind the pause popup";
    const bool empty = playing && !asked && IngameHUD::Instance()->GetActiveFrames().size() == 1 &&
                       GameLoader::Instance()->enemies.empty() && GameLoader::Instance()->chests.empty() &&
                       GameLoader::Instance()->traps.empty();
    if (Lasts(empty, emptySince_, 25))
        return "no enemies come any more: " + Situation();
    return {};
}

std::string Watchdog::Fault() {
    for (const std::string& fault : {TabFault(), LeftOverScreen(), TextFault(), RunFault()})
        if (!fault.empty())
            return fault;
    return {};
}
