#pragma once
// How a screen starts a lesson, and names the controls that its steps point at:
//
//     TutorialSystem::Instance()
//         .SetTimeActiveCanvas(0.5f)
//         .GetData(TutorialKey::TutorialOpenChest)
//         .AssignTarget(TutorialKey::TutorialOpenChest, 0, shopTab)
//         .ShowTutorial([] { ... });
//
// A screen that opens in the middle of a lesson only assigns the target of its own step. The steps and their words
// are in assets/data/tutorial/TutorialRegister.json.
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
    float distance = 1; // from the target's centre, in world units
    std::string caption{};
    float effectSize = 5; // the ring's size on the target, in world units
};

// The scene's TutorialUI provides it. In a scene without one, no lesson starts.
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

    // These two settings stay until they are changed. `seconds` is how long the player sees a step's screen
    // before it is dimmed.
    TutorialSystem& SetTimeActiveCanvas(float seconds);
    TutorialSystem& InitPointer(const PointerLook& look);

    TutorialSystem& GetData(TutorialKey key); // chooses the lesson that ShowTutorial starts
    TutorialSystem& AssignTarget(TutorialKey key, int step, const Ref<Object>& target);
    TutorialSystem& ShowTutorial(Action<> onComplete); // `onComplete` may run more than once

    static bool IsRunning(TutorialKey key) { return TutorialOverlay::Current().Running() == key; }
    // Whether the player can only press the lesson's target. A pilot finds it with FindControl("target").
    static bool HoldsPlayer() { return TutorialOverlay::Current().HoldsPlayer(); }

private:
    TutorialKey chosen_ = TutorialKey::None;
};
