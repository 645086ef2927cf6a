/*
 * Enters colliders in Triggers and bodies in a list while they are switched on, and checks the
 * shapes that data files describe. Bodies::Move goes through that list and moves and turns each
 * object by its speed times the clock's step.
 */
#include "engine/trigger/collider.h"
#include "engine/trigger/triggers.h"

namespace engine {

COMPONENT(Collider);
COMPONENT(Body);

void Collider::Attach(bool on) { on ? Triggers::Add(*this) : Triggers::Remove(*this); }

void Collider::Check() const {
    if (shape == Circle && size != Vec2{1, 1})
        throw BadData("a Circle has a 'radius'; only a \"shape\": \"Box\" has a 'size'");
    if (shape != Polygon)
        return;
    if (points.size() < 3 || points.size() > 8)
        throw BadData("a polygon has 3 to 8 points");
    for (size_t i = 0; i < points.size(); ++i) {
        Vec2 a = points[i], b = points[(i + 1) % points.size()], c = points[(i + 2) % points.size()];
        // Each corner must turn left. A straight one has the angle 0 and is refused, too.
        if (SignedAngle(b - a, c - b) <= 0)
            throw BadData("a polygon is convex, its points counter-clockwise");
    }
}

static auto& bodies = *new std::vector<Body*>;

void Body::Attach(bool on) {
    if (on) {
        index_ = uint32_t(bodies.size());
        bodies.push_back(this);
    } else {
        // The last body fills the gap, so removal is quick but changes the order. If this body is
        // the last, it just replaces itself.
        bodies[index_] = bodies.back();
        bodies[index_]->index_ = index_;
        bodies.pop_back();
    }
}

void Bodies::Move() {
    for (Body* body : bodies) {
        if (body->velocity != Vec2{})
            body->transform.Move(body->velocity * Clock::delta);
        if (body->spin != 0)
            body->transform.SetRotation(body->transform.Rotation() + body->spin * Clock::delta);
    }
}

} // namespace engine
