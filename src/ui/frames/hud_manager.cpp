/*
 * Keeps the enabled layers sorted by `order`, and passes the back key to the highest one that
 * handles it. Layers add and remove themselves as they are switched on and off.
 */
#include "ui/frames/hud_manager.h"
#include "ui/frames/layers.h"

static std::vector<HUD*>& Huds() {
    // Never deleted, so that layers can still remove themselves while the program exits.
    static auto& huds = *new std::vector<HUD*>;
    return huds;
}
const std::vector<HUD*>& HUDManager::GetHuds() { return Huds(); }

void HUDManager::Add(HUD& hud) {
    Instance(); // makes the manager, which then handles the back key
    Huds().push_back(&hud);
    // Layers with equal `order` stay in the order in which they were added.
    std::stable_sort(Huds().begin(), Huds().end(), [](HUD* a, HUD* b) { return a->order < b->order; });
}

void HUDManager::Remove(HUD& hud) { std::erase(Huds(), &hud); }

Ref<Frame> HUDManager::GetFrameOnTopAllHUD() {
    if (!PopupHUD::Initialized())
        return {};
    if (Ref<Frame> popup = PopupHUD::Instance()->GetActiveFrame<Frame>())
        return popup;
    if (IngameHUD::Initialized())
        return IngameHUD::Instance()->GetFrameOnTop();
    return PanelHUD::Initialized() ? PanelHUD::Instance()->GetFrameOnTop() : nullptr;
}

static bool answersBack;
bool HUDManager::PlayerActs() { return Pointer::Clicks() || answersBack; }

static void GoBack() {
    for (size_t i = Huds().size(); i-- > 0;)
        if (Huds()[i]->HandlesBack())
            return Huds()[i]->Back();
}

void HUDManager::OnFrame() {
    if (!Keyboard::Back() || !Pointer::Enabled())
        return;
    // While this is set, a frame that opens gets no waiting time before it accepts taps.
    answersBack = true;
    Guarded("Back", this, GoBack);
    answersBack = false;
}
