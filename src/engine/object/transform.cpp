#include "transform.h"
#include "object.h"

namespace engine {

Placement::Placement(Transform& transform) : transform_(transform) { transform.placement_ = this; }
void Placement::Touch() { transform_.Touch(); }

void Transform::Refresh() const {
    stale_ = false;
    const Object* parent = object.parent_;
    if (!parent) {
        world_ = local_;
        return;
    }
    const Place& outer = parent->transform.World();
    world_.position = outer.ToOutside(LocalPosition());
    world_.Turn(outer.rotation + local_.rotation);
    world_.scale = outer.scale * local_.scale;
}

void Transform::TouchChildren() {
    for (Object* child = object.first_; child; child = child->next_)
        if (!child->transform.stale_) // else all below it are stale already
            child->transform.Touch();
}

void Transform::Touch() {
    stale_ = true;
    TouchChildren();
}

void Transform::SetPosition(Vec2 position) {
    local_.position = object.parent_ ? object.parent_->transform.World().ToInside(position) : position;
    if (placement_)
        placement_->SetPlaceInParent(local_.position);
    if (stale_)
        return;
    world_.position = position; // most things that move only move: no need to compute the rest again
    TouchChildren();
}

void Transform::SetRotation(float degrees) {
    SetLocalRotation(object.parent_ ? degrees - object.parent_->transform.Rotation() : degrees);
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
