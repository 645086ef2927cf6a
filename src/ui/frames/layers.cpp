/*
 * Registers the layers and decides what the back key does at home: it goes to the top frame, leads
 * to the home panel or minimises the game.
 */
#include "ui/frames/layers.h"
#include "app/player_facts.h"
#include "app/sound_manager.h"
#include "ui/widgets/lockbar_notify.h"

COMPONENT(PanelHUD);
COMPONENT(PopupHUD);
COMPONENT(IngameHUD);
COMPONENT(HeadHUD);
COMPONENT(CommonHUD);

void PanelHUD::OnStart() { SoundManager::PlayBackgroundHome(); }

void PanelHUD::Back() {
    if (!Schooling::Current().BackKeyWorks())
        return;
    if (GetActiveFrames().size() != 1)
        return HUD::Back();
    if (!GetFrameOnTop()->IsHome())
        return onBackToHome();
    // After a hint at 10 s, a press before 12 s minimises the game. A later one shows the hint
    // again.
    if (Clock::real < hinted_ + 2)
        return Application::SendToBackground();
    hinted_ = Clock::real;
    exitHint->object.SetLastSibling();
    exitHint->SetContent("tap again to exit!").Show();
}
