#pragma once
// How a screen starts a lesson, and names the controls that its steps point at:
//
//     TutorialSystem::Instance()
//         .SetTimeActiveCanvas(0.5f)
//         .GetData(TutorialKey::TutorialOpenChest)
//         .AssignTarget(TutorialKey::TutorialOpenChest, 0, shopTab)
//         .ShowTutorial([] { ... });
//
// A screen that opens in the middle of a lesson only calls AssignTarget for its own step. The steps and their
// words are in assets/data/tutorial/TutorialRegister.json.
#include "foundation/provided.h"

enum class TutorialKey {
    TutorialEquipment,
    TutorialIntroduce,
    TutorialOpenChest,
    TutorialPlayGame,
    TutorialPlayInfinity,
    None
};

struct PointerLook {
    float scale = 1;
    float distance = 1; // from the pointing hand to the centre of the control, in world units
    std::string caption{};
    float effectSize = 5; // the size of the ring around the control, in world units
};

// Shows the lessons. The scene's TutorialUI implements it. In a scene without a TutorialUI, no lesson starts.
class TutorialOverlay : public Provided<TutorialOverlay> {
public:
    virtual void SetTimeActiveCanvas(float) {}
    virtual void InitPointer(const PointerLook&) {}
    virtual void AssignTarget(TutorialKey, int /*step*/, Object&) {}
    virtual void ShowTutorial(TutorialKey, Action<>) {}
    virtual TutorialKey Running() const { return TutorialKey::None; }
    virtual bool HoldsPlayer() const { return false; }
};

class TutorialSystem {
public:
    static TutorialSystem& Instance();

    // SetTimeActiveCanvas and InitPointer also apply to later lessons. Each step waits `seconds` before it
    // points at its target.
    TutorialSystem& SetTimeActiveCanvas(float seconds);
    TutorialSystem& InitPointer(const PointerLook& look);

    TutorialSystem& GetData(TutorialKey key); // chooses the lesson that ShowTutorial starts
    TutorialSystem& AssignTarget(TutorialKey key, int step, const Ref<Object>& target);
    // `onComplete` runs at the end of the lesson. If the lesson has a SaveAtStep, `onComplete` also runs
    // after that step.
    TutorialSystem& ShowTutorial(Action<> onComplete);

    static bool IsRunning(TutorialKey key) { return TutorialOverlay::Current().Running() == key; }
    // Whether the player can press only the control that the lesson points at. The pilot finds that control
    // with FindControl("target").
    static bool HoldsPlayer() { return TutorialOverlay::Current().HoldsPlayer(); }

private:
    TutorialKey chosen_ = TutorialKey::None;
};
