#include "app/scene_loader.h"
#include "foundation/event_dispatcher.h"

COMPONENT(SceneLoader);

void SceneLoader::LoadHomeScene() { Begin(Home()); }
void SceneLoader::LoadGamePlayScene(Action<> onFadeIn) { Begin(Run("GamePlay", std::move(onFadeIn))); }
void SceneLoader::LoadTutorialScene() { Begin(Run("Tutorial", {})); }

void SceneLoader::Begin(Routine steps) {
    if (Clock::scale == 0) { // all waits here would last for ever
        LogError("a scene was asked for while the game stands still");
        Clock::scale = 1;
    }
    loading_.Stop();
    background->SetActive(false);
    ShowIngame(false);
    Pointer::SetEnabled(false);
    loading_ = StartRoutine(std::move(steps));
}

Routine SceneLoader::Home() {
    co_await Fade(1);
    background->SetActive(true);
    loadingContent->Set("Loading...");
    co_await Fade(0);
    co_await Change("Home", duration);
    co_await Fade(1);
    background->SetActive(false);
    EventDispatcher::Dispatch(EventKey::OnLoadHomeScene);
    co_await Fade(0);
    Pointer::SetEnabled(true);
}

Routine SceneLoader::Run(std::string scene, Action<> onFadeIn) {
    ShowIngame(true);
    onFadeIn();
    ingameBackground->alpha = 0;
    Tween::Fade(*ingameBackground, 1, 0.2f);
    co_await Seconds(0.2f);
    co_await Change(scene, ingameDuration);
    ComingRun::Current().Preload();
    Tween::Fade(*ingameBackground, 0, 0.3f);
    co_await Seconds(0.3f);
    ShowIngame(false);
    Pointer::SetEnabled(true);
}

void SceneLoader::ShowIngame(bool show) {
    ingameBackground->object.SetActive(show);
    pulse_.Kill();
    if (!show)
        return;
    ingameLoadingContent->color.a = 1;
    pulse_ = Tween::Fade(*ingameLoadingContent, 0.3f, 0.3f).Loops(-1, Tween::BackAndForth);
}

// Reads the scene meanwhile, and holds it back until the screen was up long enough.
Routine SceneLoader::Change(std::string scene, float atLeast) {
    double ready = Clock::now + atLeast;
    Scenes::LoadInBackground(scene);
    while (Scenes::Progress() < 0.9f || Clock::now + Clock::kSlack < ready)
        co_await NextFrame();
    Scenes::Activate();
    while (Scenes::Progress() < 1)
        co_await NextFrame();
    Pointer::SetEnabled(false); // leaving a scene has allowed it again
}

Routine SceneLoader::Fade(float alpha) {
    Tween::Fade(*fade, alpha, 0.15f);
    co_await Seconds(0.15f);
}
