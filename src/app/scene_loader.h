#pragma once
// Changes scenes behind a loading screen. A run has its own loading screen, which stays longer. While a scene
// loads, touches are blocked. A new request replaces one that isn't finished.
#include "foundation/provided.h"
#include "foundation/singleton.h"

// The run whose scene has just been loaded. GameController provides it.
class ComingRun : public Provided<ComingRun> {
public:
    // The steps that fill the run's pools. The loader runs one step in each frame, while its screen is still
    // shown.
    virtual std::vector<Action<>> PreloadSteps() { return {}; }
};

enum class LoadSceneType {
    LoadNormal, // at once: no loading screen and no event
    LoadAsyn
};

class SceneLoader : public SingletonBind<SceneLoader> {
public:
    Need<Graphic> fade; // black, over everything
    Need<Object> background;
    Need<Text> loadingContent;
    float duration = 0.1f; // the minimum seconds of the usual loading screen
    Need<CanvasGroup> ingameBackground;
    Need<Graphic> ingameIcon, ingameLoadingContent;
    float ingameDuration = 2; // the minimum seconds of a run's loading screen
    FIELDS(SingletonBind<SceneLoader>, fade, background, loadingContent, duration, ingameBackground,
           ingameIcon, ingameLoadingContent, ingameDuration)

    // Sends OnLoadHomeScene when the scene is ready, while the loading screen still covers it.
    void LoadHomeScene(LoadSceneType type = LoadSceneType::LoadAsyn);
    void LoadLogoScene(LoadSceneType type = LoadSceneType::LoadAsyn);
    void LoadGamePlayScene(Action<> onFadeIn = {});
    void LoadTutorialScene(); // shows the usual loading screen, then a run's loading screen

private:
    void Cancel();
    void Begin(Routine steps);
    void End();
    void Load(LoadSceneType type, std::string scene, Action<> onFadeOut);
    Routine Ordinary(std::string scene, Action<> onFadeOut);
    Routine Tutorial();
    Routine Ingame(std::string scene, Action<> onFadeIn);
    Routine ShowBackground();
    Routine Change(std::string scene, float minimumSeconds);
    Routine FadeCover(float alpha);
    Routine PulseLabel();

    RoutineRef loading_, pulse_;
    Tween screenFade_, iconFade_, labelFade_;
    Hold inputLock_;
};
