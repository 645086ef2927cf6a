#include "tutorial/introduction.h"
#include "app/scene_loader.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "economy/new_tutorial_sytem_data.h"
#include "runs/game_controller.h"
#include "runs/offers/angel_boss.h"
#include "ui/frames/layers.h"
#include "ui/widgets/button_base.h"

COMPONENT(TutorialIntro);
COMPONENT(TutorialIntroducePopup);

// ---- the beginning ------------------------------------------------------------------------------------------

void TutorialIntro::OnCreate() {
    CombatPanel::OnCreate();
    tabToPlayButton->onClick.Add(this, [this] { tapped_ = true; });
}

Routine TutorialIntro::IEPlayGame(Action<> onComplete) {
    co_await Seconds(1);
    for (size_t i = 0; i < textIntroOnLoad.size(); ++i) {
        ShowContentWave(
            {.text = textIntroOnLoad[i], .seconds = 1.5f, .size = {borderSize[i], 180}, .fontSize = 48});
        co_await Seconds(3.5f);
    }
    tabToPlayButton->object.SetActive(true);
    while (!tapped_)
        co_await NextFrame();
    tabToPlayButton->object.SetActive(false);
    co_await Flash();
    ShowUI();
    onComplete();
    StartRoutine(Hint());
}

Routine TutorialIntro::Flash() {
    whiteBackground->object.SetActive(true);
    Tween::Fade(*whiteBackground, 1, timeShowState2 / 2);
    co_await Seconds(timeShowState2);
    Tween::Fade(*whiteBackground, 0, timeShowState2 / 2);
    co_await Seconds(timeShowState2 / 2);
    whiteBackground->object.SetActive(false);
}

Routine TutorialIntro::Hint() {
    co_await Seconds(1.5f);
    textIntroPlayGame->object.SetActive(true);
    Ref<ShipBase> ship = GameController::Instance()->Ship();
    for (Vec2 place = ship->transform.Position(); ship && Distance(place, ship->transform.Position()) < 4;)
        co_await NextFrame();
    Tween::Fade(*textIntroPlayGame, 0, 1);
    co_await Seconds(1);
    textIntroPlayGame->object.SetActive(false);
}

// ---- the end ------------------------------------------------------------------------------------------------

Routine TutorialIntro::Farewell() {
    if (std::exchange(ended_, true))
        co_return;
    HideAllUI();
    co_await RealSeconds(3);
    while (GameController::Instance()->State() == GameState::Pause) // the last card is being chosen
        co_await NextFrame();
    Spawn(angelBoss, &GameLoader::Instance()->object)->Init(true, [] {
        PopupHUD::Instance()->Show<TutorialIntroducePopup>();
    });
}

void TutorialIntroducePopup::OnCreate() {
    tabToHideButton->onClick.Add(this, &TutorialIntroducePopup::GoHome);
}

void TutorialIntroducePopup::OnShow() {
    tabToHideButton->SetState(false);
    tabToHideText->SetActive(false);
    AfterReal(timeShowTabToHide, {this, [this] {
                                      tabToHideText->SetActive(true);
                                      tabToHideButton->SetState(true);
                                  }});
}

// Arriving there finishes the introduction and hands out its gifts.
void TutorialIntroducePopup::GoHome() {
    tabToHideButton->SetState(false);
    SceneLoader::Instance()->LoadHomeScene();
}
