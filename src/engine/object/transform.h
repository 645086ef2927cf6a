#pragma once
// Position, rotation and scale. The play field and the interface share one tree, in world units.
#include "engine/object/maths.h"
#include "engine/object/ref.h"

namespace engine {

class Object;
class Transform;

// Computes the position of an interface element from its parent's size. An object has at most one Placement.
class Placement {
protected:
    explicit Placement(Transform& transform);
    ~Placement() = default;
    void Touch();                       // marks the cached world position as stale
    static inline uint32_t changes = 1; // grows whenever the size or the children of any element change

private:
    friend class Object;
    friend class Transform;
    virtual Vec2 PlaceInParent() const = 0;
    virtual void SetPlaceInParent(Vec2 place) = 0;
    virtual void ChildrenChanged() = 0; // a child was added, removed, reordered or switched
    Transform& transform_;
};

class Transform {
public:
    explicit Transform(Object& object) : object(object) {}
    Transform(const Transform&) = delete;
    Object& object;

    Vec2 Position() const { return World().position; }
    void SetPosition(Vec2 position);
    void Move(Vec2 by) { SetPosition(Position() + by); }
    float Rotation() const { return World().rotation; } // 0 up to 360
    void SetRotation(float degrees);
    Vec2 Scale() const { return World().scale; }
    // Sets position and rotation in the world; the scale is local.
    void Put(Vec2 position, float degrees, Vec2 localScale);

    Vec2 LocalPosition() const { return placement_ ? placement_->PlaceInParent() : local_.position; }
    void SetLocalPosition(Vec2 position) { SetLocal(position, local_.rotation, local_.scale); }
    float LocalRotation() const { return local_.rotation; }
    void SetLocalRotation(float degrees);
    Vec2 LocalScale() const { return local_.scale; }
    void SetLocalScale(Vec2 scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec2{scale, scale}); }
    void SetLocal(Vec2 position, float degrees, Vec2 scale);

    Vec2 Up() const { return {-World().sin, World().cos}; }
    Vec2 Right() const { return {World().cos, World().sin}; }
    void SetUp(Vec2 direction) { SetRotation(AngleOf(direction)); }

    Vec2 ToWorld(Vec2 local) const { return World().ToOutside(local); }
    Vec2 ToLocal(Vec2 world) const { return World().ToInside(world); }

    const Place& World() const {
        if (stale_)
            Refresh();
        return world_;
    }
    Identity GetIdentity() const;
    Placement* GetPlacement() const { return placement_; }

private:
    friend class Object;
    friend class Placement;
    friend struct Copier;
    const Place& Outer() const; // the parent's place in the world
    void Refresh() const;
    void Touch(); // marks `world_` as stale, here and in all children
    void TouchChildren();

    mutable bool stale_ = true; // whether `world_` must be computed again
    // Declared early, because it is read very often: that keeps it in the processor's cache.
    mutable Place world_;
    Place local_;
    Placement* placement_ = nullptr;
};

} // namespace engine
