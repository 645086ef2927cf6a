/*
 * Turns transitions read from templates into running tweens, and starts, stops or rewinds them as
 * a group. Play puts each property at its `from`, starts its tween and keeps it in running_, where
 * the longest comes last because it carries the completion callback. Later calls act on that list,
 * so a new Play or GlideBack replaces what was running. AutoTween ties an animation to its object
 * being switched on and off, and puts back what was moved by an amount.
 */
#include "ui/tween_animation.h"

COMPONENT(AutoTween);

void Read(const Data& from, TweenTransition::Amount& to) {
    // GoBack tests this mark, so a `from` of 0 that a template writes differs from no `from`.
    to.given = true;
    if (from.GetKind() == Data::Text)
        engine::Read(from, to.color);
    else
        engine::Read(from, to.pair);
}

void Read(const Data& from, TweenAnimation& to) {
    engine::Read(from, to.transitions);
    for (size_t i = 0; i < to.transitions.size(); ++i)
        if (!to.transitions[i].target)
            from.At(i).Fail("says no 'target' that it moves");
}

// ---- one property -----------------------------------------------------------------------------------------

static Tween Fade(const Object& target, float alpha, float seconds) {
    // The first component found wins, so an object with a canvas group never has its graphic faded
    // directly.
    if (Ref<CanvasGroup> group = target.Get<CanvasGroup>())
        return Tween::Fade(*group, alpha, seconds);
    if (Ref<Graphic> graphic = target.Get<Graphic>())
        return Tween::Fade(*graphic, alpha, seconds);
    return Tween::Fade(*target.Get<Sprite>(), alpha, seconds);
}

static Tween Tint(const Object& target, Color color, float seconds) {
    if (Ref<Graphic> graphic = target.Get<Graphic>())
        return Tween::Tint(*graphic, color, seconds);
    return Tween::Tint(*target.Get<Sprite>(), color, seconds);
}

static Tween Switch(Ref<Object> target, float on, float seconds) {
    // The number runs from 1 - on to on, and the object is switched only on exact arrival. For on
    // = 0 it runs from 1 to 0, and the object keeps its state until then.
    return Tween::Value(*target->Get<Component>(), 1 - on, on, seconds, [target, on](float now) {
        if (now == on)
            target->SetActive(on > 0);
    });
}

// Keeps the first `written` characters of a UTF-8 text, and replaces the others with random `standIns`.
static std::string Scrambled(const std::string& text, int written, const std::string& standIns) {
    std::string shown;
    for (char byte : text) {
        const bool beginsCharacter = (byte & 0xC0) != 0x80;
        written -= beginsCharacter;
        if (written >= 0)
            shown += byte;
        else if (beginsCharacter)
            shown += standIns[size_t(Random::Range(0, int(standIns.size())))];
    }
    return shown;
}

Tween TweenTransition::Write(float share, float seconds) const {
    Ref<Text> label = target->Get<Text>();
    return Tween::Value(*label, from.pair.x, share, seconds,
                        [label, whole = text, standIns = scrambleChars](float now) {
                            label->Set(whole);
                            // Rounds down: at 0.5, a label of 5 characters has 2 written.
                            const int written = int(now * float(label->CharacterCount()));
                            label->visible = now < 1 && standIns.empty() ? written : -1;
                            if (now < 1 && !standIns.empty())
                                label->Set(Scrambled(label->Plain(), written, standIns));
                        });
}

Tween TweenTransition::Move(const Amount& end, float seconds) const {
    Transform& transform = target->transform;
    Rect* rect = Rect::Of(*target);
    switch (property) {
    case Alpha:
        return Fade(*target, end.pair.x, seconds);
    case Tint:
        return ::Tint(*target, end.color, seconds);
    case Position:
        return rect ? Tween::AnchoredPosition(*rect, end.pair, seconds)
                    : Tween::LocalPosition(transform, end.pair, seconds);
    case Rotation:
        // The choice looks at `from` and `to`, not at `end`, so GoBack turns by the same rule.
        // From 0 to 360 differs by 360 and is a plain whole turn, while from 0 to 90 takes the
        // short way.
        return Tween::LocalRotation(transform, end.pair.x, seconds,
                                    std::abs(to.pair.x - from.pair.x) > 180 ? Tween::Plain : Tween::ShortWay);
    case Scale:
        return Tween::Scale(transform, end.pair, seconds);
    case Size:
        return Tween::SizeDelta(*target->Get<Rect>(), end.pair, seconds);
    case Fill:
        return Tween::Fill(*target->Get<Image>(), end.pair.x, seconds);
    case Active:
        return Switch(target, end.pair.x, seconds);
    case Written:
        return Write(end.pair.x, seconds);
    }
    return {};
}

Tween TweenTransition::Swing() const {
    Tween::Property what = property == Scale      ? Tween::OfScale
                           : property == Rotation ? Tween::OfRotation
                           : Rect::Of(*target)    ? Tween::OfAnchoredPosition
                                                  : Tween::OfPosition;
    return way == Punch
               ? Tween::Punch(target->transform, what, to.pair, duration, vibrato, elasticity)
               : Tween::Shake(target->transform, what, to.pair, duration, vibrato, randomness, fadeOut);
}

// Without a `from` this gives an empty tween, so callers can chain Finish or Ease without asking
// first.
Tween TweenTransition::GoBack(float seconds) const { return from.given ? Move(from, seconds) : Tween(); }

Tween TweenTransition::Start() const {
    Tween tween = way == Punch || way == Shake ? Swing() : Move(to, duration);
    if (way == By)
        tween.Relative();
    if (useCuver)
        tween.By(cuver);
    else
        tween.Ease(ease);
    return tween.Delay(delay)
        .Unscaled(ignoreTimeScale)
        .SpeedBased(speedBase)
        .Snap(snapping)
        .Loops(loops ? loops : 1, loopType);
}

Tween TweenTransition::Remember() const {
    // Only the start value matters here: FromNow takes it at once, and the pause keeps the tween
    // from going on to `to`.
    Tween place = Move(to, 0).FromNow();
    place.Pause();
    return place;
}

float TweenTransition::TotalDuration() const {
    // Two loops of 0.5 seconds after a delay of 0.2 make 1.2. An endless transition counts as
    // infinite, so Play picks it as the longest.
    return loops > 0 ? duration * float(loops) + delay : std::numeric_limits<float>::infinity();
}

// ---- all transitions --------------------------------------------------------------------------------------

void TweenAnimation::Play(Action<> onCompleted, bool restart) {
    Stop();
    if (transitions.empty())
        return onCompleted();
    size_t longest = 0;
    for (size_t i = 0; i < transitions.size(); ++i) {
        // Sets the property to `from` at once, even if the transition itself has a delay. Without
        // `restart`, a property such as the position sets off from where it is.
        if (restart)
            transitions[i].GoBack(0).Finish();
        running_.push_back(transitions[i].Start());
        // Among equally long transitions the first one stays chosen.
        if (transitions[i].TotalDuration() > transitions[longest].TotalDuration())
            longest = i;
    }
    // With lengths 0.2, 0.5 and 0.3, the order becomes first, third, second. From here on, an
    // index into running_ no longer matches one into transitions.
    std::swap(running_[longest], running_.back());
    running_.back().OnComplete(std::move(onCompleted));
}

void TweenAnimation::Stop(bool onComplete) {
    // The list is emptied first, because the last tween's callback may play the animation again.
    if (onComplete)
        for (Tween& tween : std::exchange(running_, {}))
            tween.Complete();
    for (Tween& tween : running_)
        tween.Kill();
    running_.clear();
}

void TweenAnimation::Finish() {
    for (Tween& tween : running_)
        tween.Finish();
    running_.clear();
}

void TweenAnimation::ResetState() {
    Stop();
    // Properties without a `from` stay where Stop left them.
    for (const TweenTransition& transition : transitions)
        transition.GoBack(0).Finish();
}

void TweenAnimation::GlideBack(float seconds) {
    Stop();
    // These tweens carry no callback. They are kept in running_ so that Playing sees them and a
    // later Stop can end them.
    for (const TweenTransition& transition : transitions)
        running_.push_back(transition.GoBack(seconds).Ease(Ease::InOutSine).FromNow());
}

bool TweenAnimation::Playing() const {
    // Ended tweens stay in the list until the next Stop or Finish, so a list that isn't empty
    // proves nothing.
    return std::any_of(running_.begin(), running_.end(), [](const Tween& tween) { return tween.Active(); });
}

// ---- played by itself -------------------------------------------------------------------------------------

void AutoTween::OnEnable() {
    // The places must be taken before Play, which already moves properties that have a `from`.
    for (const TweenTransition& transition : animation.transitions)
        if (transition.way != TweenTransition::To)
            places_.push_back(transition.Remember());
    animation.Play();
}

void AutoTween::OnDisable() {
    // The animation must stop first, or its tweens could move the properties again after the
    // rewind. If x is 5 and the animation adds 10, Rewind brings 15 back to 5; otherwise the next
    // run would end at 25.
    animation.Stop();
    for (Tween& place : places_) {
        place.Rewind();
        place.Kill();
    }
    places_.clear();
}
