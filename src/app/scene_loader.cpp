#include "app/scene_loader.h"
#include "foundation/event_dispatcher.h"

COMPONENT(SceneLoader);

void SceneLoader::LoadHomeScene(Way way) { Begin(way == LoadNormal ? HomeAtOnce() : Home()); }
void SceneLoader::LoadGamePlayScene(Action<> onFadeIn) { Begin(Run("GamePlay", std::move(onFadeIn))); }
void SceneLoader::LoadTutorialScene() { Begin(Run("Tutorial", {})); }

void SceneLoader::Begin(Routine steps) {
    loading_.Stop();
    background->SetActive(false);
    ShowIngame(false);
    deaf_ = Pointer::Block(*this);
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
    deaf_.End();
}

Routine SceneLoader::HomeAtOnce() {
    Scenes::Load("Home");
    co_await Frames(2); // its screens have started
    EventDispatcher::Dispatch(EventKey::OnLoadHomeScene);
    deaf_.End();
}

Routine SceneLoader::Run(std::string scene, Action<> onFadeIn) {
    ShowIngame(true);
    onFadeIn();
    ingameBackground->alpha = 0;
    Tween::Fade(*ingameBackground, 1, 0.2f).Unscaled();
    co_await RealSeconds(0.2f);
    co_await Change(scene, ingameDuration);
    ComingRun::Current().Preload();
    Tween::Fade(*ingameBackground, 0, 0.3f).Unscaled();
    co_await RealSeconds(0.3f);
    ShowIngame(false);
    deaf_.End();
}

void SceneLoader::ShowIngame(bool show) {
    ingameBackground->object.SetActive(show);
    pulse_.Kill();
    if (!show)
        return;
    ingameLoadingContent->color.a = 1;
    pulse_ = Tween::Fade(*ingameLoadingContent, 0.3f, 0.3f).Loops(-1, Tween::BackAndForth).Unscaled();
}

// Reads the scene meanwhile, and holds it back until the screen was up long enough.
Routine SceneLoader::Change(std::string scene, float atLeast) {
    double ready = Clock::real + atLeast;
    Scenes::LoadInBackground(scene);
    while (Scenes::Progress() < 0.9f || Clock::real + Clock::kSlack < ready)
        co_await NextFrame();
    Scenes::Activate();
    while (Scenes::Progress() < 1)
        co_await NextFrame();
}

Routine SceneLoader::Fade(float alpha) {
    Tween::Fade(*fade, alpha, 0.15f).Unscaled();
    co_await RealSeconds(0.15f);
}
