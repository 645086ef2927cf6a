#pragma once
// The part of the object system that only the frame loop and the engine's other modules call.
#include "engine/object/object.h"

namespace engine {

struct Kernel {
    // ---- the phases of a frame, in their order
    static void RunSteps();
    static void RunStarts();
    static void RunFrames();
    static void CallDelayed();
    static void RunLateFrames();
    // Collects the destroyed objects, and returns whether there are any. Before FreeDestroyed frees them,
    // other modules drop their pointers to them.
    static bool CollectDestroyed();
    static void FreeDestroyed();

    // ---- the tops of the trees
    static Object& SceneTop();
    static Object& KeptTop(); // its children stay when the scene changes
    // Returns `parent`, or the scene's top if it is null. Throws when `parent` is being destroyed.
    static Object& HostFor(Object* parent);
    static Object* MakeTemplate(Symbol name, Object* parent); // an empty, inert object: it runs no hooks
    // Returns a copy without a parent. Its hooks haven't run yet.
    static Object* LooseCopy(const Object& original);
    static void LeaveScene(); // destroys all objects of the scene, and switches SceneTop off
    static void EnterScene(); // switches on SceneTop, and so the scene's objects; call it after adding them

    // ---- slots, which objects share with data assets
    static uint32_t TakeSlot(Object* object);
    static void GiveSlot(uint32_t slot);        // references to the slot become empty
    static Object* ObjectOf(Identity identity); // null for a data asset
    static size_t ObjectCount();

private:
    template <class F> static void RunHooks(int list, F call);
    static void ForgetStarts();
};

// Waiting routines, resumed by the frame loop.
class Routines {
public:
    static void ResumeAfterStep();
    static void ResumeAfterFrame();
    static void ResumeAtEndOfFrame();
    static void Sweep(); // ends the routines of objects that are about to be freed
    static size_t Count();

private:
    friend class Component;
    friend struct RoutineRef;
    static bool Going(const RoutineState& state);
    static void Run(RoutineState& state);
    static RoutineState* Start(Component& owner, Routine& steps);
    static void End(RoutineState* state);
    static void Resume(std::initializer_list<Wait::For> waits);
};

} // namespace engine
