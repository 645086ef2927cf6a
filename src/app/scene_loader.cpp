#include "app/scene_loader.h"
#include "foundation/event_dispatcher.h"

COMPONENT(SceneLoader);

// ---- requests ---------------------------------------------------------------------------------------------

void SceneLoader::LoadHomeScene(LoadSceneType type) {
    Load(type, "Home", [] { EventDispatcher::Dispatch(EventKey::OnLoadHomeScene); });
}
void SceneLoader::LoadLogoScene(LoadSceneType type) { Load(type, "Logo", {}); }
void SceneLoader::LoadGamePlayScene(Action<> onFadeIn) { Begin(Ingame("GamePlay", std::move(onFadeIn))); }
void SceneLoader::LoadTutorialScene() { Begin(Tutorial()); }

void SceneLoader::Load(LoadSceneType type, std::string scene, Action<> onFadeOut) {
    if (type == LoadSceneType::LoadAsyn)
        return Begin(Ordinary(std::move(scene), std::move(onFadeOut)));
    Cancel();
    fade->color.a = 0;
    Scenes::Load(scene);
}

void SceneLoader::Begin(Routine steps) {
    Cancel();
    inputLock_ = Pointer::Block(*this);
    loading_ = StartRoutine(std::move(steps));
}

// The loading screen has gone: the player sees the scene, and can touch it.
void SceneLoader::End() {
    Pointer::Uncover();
    inputLock_.End();
}

void SceneLoader::Cancel() {
    Scenes::Cancel();
    loading_.Stop();
    pulse_.Stop();
    for (Tween* tween : {&screenFade_, &iconFade_, &labelFade_})
        tween->Kill();
    background->SetActive(false);
    ingameBackground->object.SetActive(false);
    inputLock_.End();
}

// ---- the usual screen -------------------------------------------------------------------------------------

Routine SceneLoader::Ordinary(std::string scene, Action<> onFadeOut) {
    co_await ShowBackground();
    co_await Change(scene, duration);
    co_await FadeCover(1);
    background->SetActive(false);
    onFadeOut();
    co_await FadeCover(0);
    End();
}

Routine SceneLoader::ShowBackground() {
    co_await FadeCover(1);
    background->SetActive(true);
    loadingContent->Set("Loading...");
    // Rasterises the pictures of a run's loading screen. Otherwise a busy machine would show them too late.
    if (Screen::Shown())
        for (const Ref<Image>& image : ingameBackground->object.AllInChildren<Image>())
            Prepare(image->picture);
    co_await FadeCover(0);
}

Routine SceneLoader::FadeCover(float alpha) {
    screenFade_ = Tween::Fade(*fade, alpha, 0.15f).Ease(Ease::Linear).Unscaled();
    co_await RealSeconds(0.15f);
    screenFade_.Finish();
}

// ---- a run's screen ---------------------------------------------------------------------------------------

Routine SceneLoader::Tutorial() {
    co_await ShowBackground();
    co_await FadeCover(1);
    background->SetActive(false);
    co_await Ingame("Tutorial", {});
}

// An error in a designer's file ends the game with its message. Otherwise the loading screen would stay for
// ever.
static bool Loads(const Action<>& step) try {
    step();
    return true;
} catch (const std::exception& problem) {
    LogError(problem.what());
    Application::Fail();
    return false;
}

Routine SceneLoader::Ingame(std::string scene, Action<> onFadeIn) {
    ingameBackground->alpha = ingameIcon->color.a = ingameLoadingContent->color.a = 0;
    ingameBackground->object.SetActive(true);
    onFadeIn();
    pulse_ = StartRoutine(PulseLabel());
    iconFade_ = Tween::Fade(*ingameIcon, 1, 0.3f).Unscaled();
    screenFade_ = Tween::Fade(*ingameBackground, 1, 0.2f).Ease(Ease::Linear).Unscaled();
    co_await RealSeconds(0.2f);
    fade->color.a = 0; // it may have covered the old screen until now

    co_await Change(scene, ingameDuration);
    const std::vector<Action<>> steps = ComingRun::Current().PreloadSteps();
    for (const Action<>& step : steps) {
        if (!Loads(step))
            co_return;
        co_await NextFrame();
    }

    screenFade_ = Tween::Fade(*ingameBackground, 0, 0.3f).Ease(Ease::Linear).Unscaled();
    co_await RealSeconds(0.3f);
    pulse_.Stop();
    ingameBackground->object.SetActive(false);
    End();
}

Routine SceneLoader::PulseLabel() {
    for (;;) {
        labelFade_ = Tween::Fade(*ingameLoadingContent, 1, 0.2f).Ease(Ease::OutBack).Unscaled();
        co_await RealSeconds(0.2f);
        labelFade_ = Tween::Fade(*ingameLoadingContent, 0, 0.4f).Ease(Ease::Linear).Unscaled();
        co_await RealSeconds(0.4f);
    }
}

// Reads the scene in the background, and starts it when the loading screen has been shown for the minimum
// time.
Routine SceneLoader::Change(std::string scene, float minimumSeconds) {
    double ready = Clock::real + minimumSeconds;
    Scenes::LoadInBackground(scene);
    while (Scenes::Progress() < 0.9f || Clock::real + Clock::kSlack < ready)
        co_await NextFrame();
    Scenes::Activate();
    while (Scenes::Progress() < 1)
        co_await NextFrame();
}
