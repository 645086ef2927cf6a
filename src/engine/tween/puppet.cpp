/*
 * Moves the parts of a figure by named animations. On its first call, Play has the tracks of all
 * animations remember their parts' resting values, then runs one linear tween whose value is the
 * time in seconds. At each step the playing tracks read their curves at that time and write the
 * result relative to the remembered value. Stop ends the tween and puts back what the playing
 * animation changed. Wear is independent of this and only swaps pictures.
 */
#include "engine/tween/puppet.h"
#include "engine/draw/sprite.h"
#include "engine/ui/graphic.h"

namespace engine {

COMPONENT(Puppet);

// The first component found decides: a group comes before a graphic, and a graphic before a
// sprite.
static float* AlphaOf(const Object& part) {
    if (CanvasGroup* group = part.Get<CanvasGroup>().Find())
        return &group->alpha;
    if (Graphic* graphic = part.Get<Graphic>().Find())
        return &graphic->color.a;
    return &part.Get<Sprite>()->color.a;
}

void Puppet::Track::Remember() {
    const Transform& t = part->transform;
    own = property == Alpha      ? Vec2{*AlphaOf(*part)}
          : property == Rotation ? Vec2{t.LocalRotation()}
          : property <= Y        ? t.LocalPosition()
                                 : t.LocalScale();
}

// X keeps the part's current y, and Y its current x, so separate tracks can move one part on both
// axes.
void Puppet::Track::Apply(float value) const {
    Transform& t = part->transform;
    Vec2 place = t.LocalPosition(), size = t.LocalScale();
    switch (property) {
    case X:
        return t.SetLocalPosition({own.x + value, place.y});
    case Y:
        return t.SetLocalPosition({place.x, own.y + value});
    case Rotation:
        return t.SetLocalRotation(own.x + value);
    case Scale:
        return t.SetLocalScale(own * value);
    case ScaleX:
        return t.SetLocalScale({own.x * value, size.y});
    case ScaleY:
        return t.SetLocalScale({size.x, own.y * value});
    case Alpha:
        *AlphaOf(*part) = value;
    }
}

// Applies the value that changes nothing: a factor of 1 for sizes, an offset of 0 for places and
// degrees. Alpha is tested first because it also comes after Scale in the enum.
void Puppet::Track::Rest() const { Apply(property == Alpha ? own.x : property >= Scale ? 1 : 0); }

float Puppet::Animation::Seconds() const {
    float longest = 0;
    for (const Track& track : tracks)
        longest = std::max(longest, track.curve.End());
    return longest;
}

const Puppet::Animation& Puppet::Find(Symbol name) const {
    for (const Animation& animation : animations)
        if (animation.name == name)
            return animation;
    throw std::invalid_argument("no animation '" + std::string(name.Text()) + "'");
}

void Puppet::Check() const {
    for (const Animation& animation : animations)
        for (const Track& track : animation.tracks)
            if (!track.part)
                throw BadData("a track of '" + std::string(animation.name.Text()) + "' names no part");
}

void Puppet::Play(Symbol name, bool loop, Action<> onEnd) {
    const Animation& animation = Find(name);
    if (!posed_) {
        posed_ = true;
        for (Animation& any : animations)
            for (Track& track : any.tracks)
                track.Remember();
    }
    // Without this, parts that only the previous animation moves would stay where it left them.
    Stop();
    playing_ = &animation;
    float seconds = animation.Seconds();
    // When the tween completes, `playing_` stays set, so the figure holds its last pose until the
    // next Play or Stop.
    tween_ = Tween::Value(*this, 0, seconds, seconds,
                          [this](float time) {
                              for (const Track& track : playing_->tracks)
                                  track.Apply(track.curve.At(time));
                          })
                 .Ease(Ease::Linear)
                 .Unscaled(unscaled)
                 .Loops(loop ? -1 : 1)
                 .OnComplete(std::move(onEnd));
}

void Puppet::Stop() {
    tween_.Kill();
    if (!playing_)
        return;
    for (const Track& track : playing_->tracks)
        track.Rest();
    playing_ = nullptr;
}

void Puppet::Wear(Symbol name) {
    auto skin = std::find_if(skins.begin(), skins.end(), [&](const Skin& s) { return s.name == name; });
    if (skin == skins.end())
        throw std::invalid_argument("no skin '" + std::string(name.Text()) + "'");
    for (const Piece& piece : skin->pieces) {
        if (Image* image = piece.part->Get<Image>().Find())
            image->picture = piece.picture;
        else
            piece.part->Get<Sprite>()->picture = piece.picture;
    }
}

} // namespace engine
