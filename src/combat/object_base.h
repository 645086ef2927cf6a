#pragma once
// Everything that takes part in a run is one root on an object, with its parts beside it: stats, attack,
// movement and hitbox. The root prepares, updates and tears them down in a fixed order, which rules count on,
// and turns its kind's state table once a frame.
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

    // On the template, before the first copy: registers the pools that its copies need.
    virtual void PreloadIngame();
    // After each spawn. Nothing of an earlier life may survive it.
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
    virtual const StateGraph& States() const; // the kind's state table; the default has one idle state

private:
    bool isInitialized_ = false;
};

// What the parts have in common: whom they belong to, and their turn in its passes.
class ObjectPart : public Component {
public:
    FIELDS(Component)
    Ref<ObjectBase> objectBase;
    // Throws when the template put this part beside a root of another class.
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
    virtual bool IsBlockTakeHit() const; // nothing is hurt while the run stands still or is over
};
