/*
 * Caches each object's place in the world and computes it only when it is read. Setters change the
 * local values and mark the object and its children as stale. World() then calls Refresh, which
 * asks the parent first and so works down from the outermost stale ancestor. If there is a
 * Placement, it supplies the local position and is told of new ones.
 */
#include "engine/object/transform.h"
#include "engine/object/object.h"

namespace engine {

Placement::Placement(Transform& transform) : transform_(transform) { transform.placement_ = this; }
void Placement::Touch() { transform_.Touch(); }

static constexpr Place kOrigin;

const Place& Transform::Outer() const { return object.parent_ ? object.parent_->transform.World() : kOrigin; }

void Transform::Refresh() const {
    stale_ = false;
    const Place& outer = Outer();
    world_.position = outer.ToOutside(LocalPosition());
    world_.Turn(outer.rotation + local_.rotation);
    world_.scale = outer.scale * local_.scale;
}

void Transform::TouchChildren() {
    // Refreshing a child refreshes its parent too, so everything below a stale child is already
    // stale and can be skipped.
    for (Object* child = object.first_; child; child = child->next_)
        if (!child->transform.stale_)
            child->transform.Touch();
}

void Transform::Touch() {
    stale_ = true;
    TouchChildren();
}

void Transform::SetPosition(Vec2 position) {
    local_.position = Outer().ToInside(position);
    if (placement_)
        placement_->SetPlaceInParent(local_.position);
    // The children of a stale object are stale too, so nothing is left to mark.
    if (stale_)
        return;
    // Most objects only change their position, so rotation and scale needn't be computed again.
    world_.position = position;
    TouchChildren();
}

// Under a parent turned by 30 degrees, 90 in the world becomes 60 locally.
void Transform::SetRotation(float degrees) { SetLocalRotation(degrees - Outer().rotation); }

void Transform::Put(Vec2 position, float degrees, Vec2 localScale) {
    const Place& outer = Outer();
    SetLocal(outer.ToInside(position), degrees - outer.rotation, localScale);
}

void Transform::SetLocalRotation(float degrees) {
    local_.Turn(degrees);
    Touch();
}

void Transform::SetLocalScale(Vec2 scale) {
    local_.scale = scale;
    Touch();
}

void Transform::SetLocal(Vec2 position, float degrees, Vec2 scale) {
    local_.position = position;
    if (placement_)
        placement_->SetPlaceInParent(position);
    local_.Turn(degrees);
    local_.scale = scale;
    Touch();
}

} // namespace engine
