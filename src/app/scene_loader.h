#pragma once
// Changes scenes behind a loading screen: the usual one, or that of a run, which stays longer. The player's
// input is off meanwhile. A new request takes the place of one that is under way. It runs on real time: the
// scene that is left may stand still.
#include "foundation/provided.h"
#include "foundation/singleton.h"

// The run whose scene has just been loaded. The run controller answers.
class ComingRun : public Provided<ComingRun> {
public:
    virtual void Preload() {} // fills its pools while the loading screen is still up
};

class SceneLoader : public SingletonBind<SceneLoader> {
public:
    Ref<Graphic> fade; // black, over everything
    Ref<Object> background;
    Ref<Text> loadingContent;
    float duration = 0.1f; // at least so long
    Ref<CanvasGroup> ingameBackground;
    Ref<Graphic> ingameIcon, ingameLoadingContent;
    float ingameDuration = 2;
    FIELDS(SingletonBind<SceneLoader>, fade, background, loadingContent, duration, ingameBackground,
           ingameIcon, ingameLoadingContent, ingameDuration)

    enum Way { WithLoadingScreen, LoadNormal };      // LoadNormal: at once
    void LoadHomeScene(Way way = WithLoadingScreen); // OnLoadHomeScene follows when it stands
    void LoadGamePlayScene(Action<> onFadeIn = {});
    void LoadTutorialScene();

private:
    void Begin(Routine steps);
    Routine Home();
    Routine HomeAtOnce();
    Routine Run(std::string scene, Action<> onFadeIn);
    Routine Change(std::string scene, float atLeast);
    Routine Fade(float alpha);
    void ShowIngame(bool show);

    RoutineRef loading_;
    Hold deaf_;
    Tween pulse_;
};
