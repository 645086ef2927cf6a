/*
 * Simulates and paints short-lived particles. Each frame, OnLateFrame first moves the existing
 * particles with Fly, then advances the emission's clock `played_` and lets Emit add new ones;
 * Paint derives size and colour from each particle's age. Play, Stop and Clear only set this
 * state, for one object or its whole tree, through EachSystem.
 */
#include "engine/draw/particles.h"
#include "engine/draw/painter.h"

namespace engine {

COMPONENT(Particles);

void Read(const Data& from, Particles::Range& to) {
    Vec2 both;
    // `both` holds the least value in x and the most in y, so that the list form can be read as a
    // Vec2.
    if (Data least = from.GetKind() == Data::Record ? from.Find("least") : Data()) {
        Read(least, both.x);
        Read(from.Find("most"), both.y);
    } else {
        Read(from, both);
    }
    to = {both.x, both.y};
}

// Particles have their own random generator, so that sparks don't change the random numbers of the game's
// rules.
static float Any(const Particles::Range& range) {
    static uint32_t state = 1;
    state = state * 1664525 + 1013904223;
    // A float holds 24 bits exactly, so the share stays below 1. The seed is fixed: the first
    // share of each run is about 0.236.
    return range.least + (range.most - range.least) * float(state >> 8) / float(1 << 24);
}

template <class F> static void EachSystem(const Object& top, bool withChildren, const F& call) {
    for (Component* component : top.Components())
        if (Particles* system = As<Particles>(*component))
            call(*system);
    if (withChildren)
        top.EachChild([&](const Object& child) { EachSystem(child, true, call); });
}

// ---- switching --------------------------------------------------------------------------------------------

void Particles::Play(bool withChildren) {
    EachSystem(object, withChildren, [](Particles& system) {
        // A looping system keeps its rhythm if it is played again. Others restart, and keep their
        // existing particles.
        if (system.loop && system.emitting_)
            return;
        system.emitting_ = true;
        system.played_ = -system.delay;
        system.owed_ = 0;
        // Otherwise the first particles would be spread along the way from an outdated place.
        system.last_ = system.transform.Position();
    });
}

void Particles::Stop(bool withChildren) {
    EachSystem(object, withChildren, [](Particles& system) { system.emitting_ = false; });
}
void Particles::Clear(bool withChildren) {
    EachSystem(object, withChildren, [](Particles& system) { system.particles_.clear(); });
}
void Particles::StopAndClear(bool withChildren) {
    Stop(withChildren);
    Clear(withChildren);
}

bool Particles::Playing(bool withChildren) const {
    bool any = false;
    EachSystem(object, withChildren, [&](const Particles& system) {
        // A system that still waits for its delay counts as playing, since Play has already set
        // `emitting_`.
        any |= system.object.Active() && (system.emitting_ || !system.particles_.empty());
    });
    return any;
}

void Particles::OnEnable() {
    if (playOnEnable)
        Play(false);
}

void Particles::PreparePictures() {
    for (Picture picture : pictures)
        Prepare(picture);
}

// ---- a frame ----------------------------------------------------------------------------------------------

void Particles::OnLateFrame() {
    float seconds = unscaled ? Clock::kStep : Clock::delta;
    // Runs even when nothing is emitted, so that particles finish after Stop. It precedes Emit, so
    // new particles are first painted where they began.
    Fly(seconds);
    if (!emitting_ || seconds <= 0)
        return;
    float before = played_;
    played_ += seconds;
    Vec2 place = transform.Position();
    // True in the one frame in which the clock leaves 0 or the delay, and again after each loop
    // sets it to 0.
    if (before <= 0 && played_ > 0)
        Emit(burst, place, place);
    if (played_ > 0) {
        // At 50 a second and 60 frames a second, 0.83 is owed and none is emitted; then 1.67, so
        // one is emitted and 0.67 is kept.
        owed_ += rate * seconds;
        Emit(int(owed_), last_, place);
        owed_ -= std::floor(owed_);
    }
    last_ = place;
    if (played_ + float(Clock::kSlack) < duration)
        return;
    played_ = 0;
    emitting_ = loop;
}

void Particles::Fly(float seconds) {
    // Without the limit, drag 3 in a step of 0.5 seconds would give -0.5 and turn the flight
    // around.
    float kept = std::max(1 - drag * seconds, 0.0f);
    for (size_t i = 0; i < particles_.size();) {
        Particle& one = particles_[i];
        one.age += seconds;
        if (one.age + float(Clock::kSlack) >= one.lifetime) {
            // The last particle fills the gap, so the order isn't by age. `i` stays, because the
            // moved particle still needs its step.
            one = particles_.back();
            particles_.pop_back();
            continue;
        }
        one.velocity = (one.velocity + gravity * seconds) * kept;
        one.place += one.velocity * seconds;
        one.rotation += one.spin * seconds;
        ++i;
    }
}

void Particles::Emit(int count, Vec2 from, Vec2 to) {
    // With 95 of 100 particles alive, a burst of 10 adds 5. The rest isn't made up for later.
    count = std::min(count, most - int(particles_.size()));
    const Place& place = transform.World();
    // In world space, the object's rotation and scale are fixed into the particle here. Otherwise
    // Paint applies them anew each frame.
    float turn = worldSpace ? place.rotation : 0;
    Vec2 scale = worldSpace ? place.scale : Vec2{1, 1};
    for (int i = 0; i < count; ++i) {
        // Of 4 particles, the first gets -0.5 to -0.25 and the last 0.25 to 0.5.
        float side = (float(i) + Any({0, 1})) / float(count) - 0.5f; // spreads the directions evenly
        Vec2 way = DirectionOf(turn + direction + spread * side);
        // The whole circle is filled, also if all particles fly in nearly the same direction.
        Vec2 begin = DirectionOf(turn + direction + 360 * side) * (radius * std::sqrt(Any({0, 1})));
        Particle one{};
        // Places the particles along the object's way since the last frame: two of them start
        // halfway and at its end.
        one.place = begin * scale + (worldSpace ? Lerp(from, to, float(i + 1) / float(count)) : Vec2{});
        one.velocity = way * Any(speed) * scale;
        one.lifetime = Any(lifetime);
        one.size = Any(startSize) * scale.x;
        one.rotation = turn + Any(startRotation);
        one.spin = Any(spin);
        // Three pictures give 0 to 2.999, cut to 0, 1 or 2. The index must fit into 8 bits.
        one.picture = uint8_t(Any({0, float(pictures.size()) - 0.001f}));
        particles_.push_back(one);
    }
}

static Color ColorAt(const std::vector<Color>& colors, float share) {
    if (colors.empty())
        return {};
    // `share` must lie in 0..1. With 3 colours, 0.75 gives place 1.5: halfway between the last
    // two.
    float place = share * float(colors.size() - 1);
    size_t i = size_t(place);
    return Lerp(colors[i], colors[std::min(i + 1, colors.size() - 1)], place - float(i));
}

void Particles::Paint(Painter& painter) {
    const Place& own = transform.World();
    for (const Particle& one : particles_) {
        float share = one.age / one.lifetime;
        Picture picture = pictures.empty() ? Picture() : pictures[one.picture];
        Vec2 size = picture.Size();
        // Scales the longer side to the particle's size: 200 x 100 at 0.3 becomes 0.3 x 0.15.
        size = size * (one.size * sizeCurve.At(share) / std::max(size.x, size.y));
        float rotation = one.rotation;
        if (stretch > 0) {
            // Replaces the particle's own rotation, so `spin` has no visible effect here.
            rotation = AngleOf(one.velocity);
            size.y += one.velocity.Length() * stretch;
        }
        Place place;
        place.position = worldSpace ? one.place : own.ToOutside(one.place);
        place.scale = worldSpace ? Vec2{1, 1} : own.scale;
        place.Turn(worldSpace ? rotation : own.rotation + rotation);
        painter.Picture(picture, place, size, startColor * ColorAt(colors, share), blend);
    }
}

} // namespace engine
