#include "layers.h"
#include "app/sound_manager.h"
#include "ui/player_facts.h"
#include "ui/widgets/lockbar_notify.h"

COMPONENT(PanelHUD);
COMPONENT(PopupHUD);
COMPONENT(IngameHUD);
COMPONENT(HeadHUD);
COMPONENT(CommonHUD);

void PanelHUD::OnStart() { SoundManager::PlayBackgroundHome(); }

// At home, the back key leads from any panel to the home panel, and from there out of the game.
void PanelHUD::Back() {
    if (!PlayerFacts::backKeyWorks())
        return;
    if (GetActiveFrames().size() != 1)
        return HUD::Back();
    if (GetFrameOnTop()->TypeName() != "ConquerorPanel")
        return onBackToHome();
    if (exiting.Waiting())
        return Application::SendToBackground();
    exitHint->SetContent("tap again to exit!", 0.5f).Show();
    exiting = AfterReal(2, Action<>([] {}));
}
