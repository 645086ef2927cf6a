#pragma once
// Position, rotation and scale. Play field and interface share one tree, measured in world units.
#include "maths.h"
#include "ref.h"

namespace engine {

class Object;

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

    Vec2 LocalPosition() const { return local_.position; }
    void SetLocalPosition(Vec2 position) { SetLocal(position, local_.rotation, local_.scale); }
    float LocalRotation() const { return local_.rotation; }
    void SetLocalRotation(float degrees) { SetLocal(local_.position, degrees, local_.scale); }
    Vec2 LocalScale() const { return local_.scale; }
    void SetLocalScale(Vec2 scale) { SetLocal(local_.position, local_.rotation, scale); }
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

private:
    friend class Object;
    friend struct Copier;
    void Refresh() const;
    void Touch(); // its place is no longer what `world_` says, nor are its children's
    void TouchChildren();

    Place local_;
    mutable Place world_;
    mutable bool stale_ = false;
};

} // namespace engine
