#pragma once
// Each character and trap in a run has a root component, the ObjectBase, and parts: stats, attack, movement
// and hitbox. The root initialises, updates and destroys the parts in a fixed order.
#include "combat/hit.h"
#include "foundation/state_graph.h"

class CharacterBase;
class ObjectAttack;
class ObjectHitbox;
class ObjectMove;
class ObjectStat;

class ObjectBase : public Component {
public:
    FIELDS(Component)

    // The parts, found by Initialize.
    Ref<ObjectStat> objectStat;
    Ref<ObjectAttack> objectAttack;
    Ref<ObjectMove> objectMove;
    Ref<ObjectHitbox> objectHitbox;
    StateController stateController{object};

    bool IsInitialized() const { return isInitialized_; }

    // Called on the template before it is spawned for the first time. Creates the pools that its copies need.
    virtual void PreloadIngame();
    // Called after each spawn. Must reset everything, because the object may have been used before.
    virtual void Initialize();
    virtual void Updating();
    virtual void Destroy();

    virtual void Killing(CharacterBase& victim) { (void)victim; }
    virtual void Assising(CharacterBase& victim) { (void)victim; }

    void OnFrame() override {
        if (isInitialized_)
            Updating();
    }

protected:
    virtual const StateGraph& States() const; // the state table of this class; the default has one idle state

private:
    bool isInitialized_ = false;
};

// A part of an object, such as its attack or movement. ObjectBase initialises, updates and destroys its four
// parts. A class derived from ObjectBase must do this for its other parts.
class ObjectPart : public Component {
public:
    FIELDS(Component)
    Ref<ObjectBase> objectBase;
    // Returns the root as a T. Throws if the root has another class.
    template <class T> T& Owner() const {
        T* owner = As<T>(*objectBase);
        if (!owner)
            RefuseOwner();
        return *owner;
    }

    virtual void PreloadIngame() {}
    virtual void Initialize() {}
    virtual void Updating() {}
    virtual void Destroy() {}

private:
    [[noreturn]] void RefuseOwner() const;
};

class ObjectStat : public ObjectPart {
public:
    IntStat atk;
    FIELDS(ObjectPart, atk)
};

class ObjectAttack : public ObjectPart {
public:
    FIELDS(ObjectPart)
    void Destroy() override { StopRoutines(); }
    // Deals contact damage.
    virtual void CollisionAttack(IHitbox* victim);

protected:
    HitInfor collisionHitInfor;
};

class ObjectMove : public ObjectPart {
public:
    Ref<Body> myRigi;
    FIELDS(ObjectPart, myRigi)
    virtual bool HasOutBorder() const { return false; }
};

class ObjectHitbox : public ObjectPart {
public:
    FIELDS(ObjectPart)
    // True while nothing can be hurt, for example in a pause or while the ship is dead.
    virtual bool IsBlockTakeHit() const;
};
