/*
 * Scrolling comes down to moving the content's anchored position by an offset that is worked out
 * from the limits in Measure. Drags and the tween of ScrollTo move the content at once, while a
 * turn of the wheel only adds to a debt that Glide pays off. OnLateFrame closes the frame: it
 * glides if no drag came, then turns the distance in `moved_` into the pace and, after a drag,
 * into the velocity.
 */
#include "engine/ui/scroll_view.h"
#include "engine/object/clock.h"

namespace engine {

COMPONENT(ScrollView);

void ScrollView::Check() const {
    RequireRect(*this);
    if (!content)
        throw BadData("it has no content to scroll");
}

const Rect& ScrollView::View() const { return viewport ? *viewport : *Rect::Of(object); }

// Content that is smaller than the view stays at the view's upper left corner.
ScrollView::Range ScrollView::Measure() const {
    Rect::Box view = View().LocalBox(), box = content->BoxIn(View().transform);
    Range range;
    range.now = {box.min.x, box.max.y};
    range.least = range.most = {view.min.x, view.max.y};
    // The excess is at least 0, so `least` never passes `most`, which std::clamp in Inside relies
    // on.
    range.least.x -= std::max(box.Size().x - view.Size().x, 0.0f);
    range.most.y += std::max(box.Size().y - view.Size().y, 0.0f);
    // A locked axis gets limits equal to its present place, so no caller finds any distance to
    // move there.
    if (!horizontal)
        range.least.x = range.most.x = range.now.x;
    if (!vertical)
        range.least.y = range.most.y = range.now.y;
    return range;
}

void ScrollView::Move(Vec2 by) {
    if (by != Vec2{})
        content->SetAnchoredPosition(content->AnchoredPosition() + by);
    moved_ += by;
}

// With 400 units hidden and the content 100 above its top position, y is (400 - 100) / 400 = 0.75.
Vec2 ScrollView::NormalizedPosition() const {
    Range range = Measure();
    Vec2 hidden = range.most - range.least;
    return {hidden.x > 0 ? Clamp01((range.most.x - range.now.x) / hidden.x) : 0,
            hidden.y > 0 ? Clamp01((range.most.y - range.now.y) / hidden.y) : 1};
}

void ScrollView::MoveTo(Vec2 position) {
    Range range = Measure();
    Vec2 share{Clamp01(position.x), Clamp01(position.y)};
    Move(range.most - (range.most - range.least) * share - range.now);
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    MoveTo(position);
    // Must follow MoveTo: it clears `moved_`, so the jump doesn't count as speed.
    Stop();
}

void ScrollView::ScrollTo(Vec2 position, float seconds) {
    Stop();
    const Vec2 from = NormalizedPosition();
    // Calls MoveTo because SetNormalizedPosition would kill this tween at its first step.
    scrolling_ =
        Tween::Value(*this, 0, 1, seconds, [=, this](float way) { MoveTo(Lerp(from, position, way)); });
    scrolling_.Ease(Ease::InOutCubic).Unscaled();
}

// ---- under the finger -------------------------------------------------------------------------------------

bool ScrollView::CanScroll(bool sideways) const {
    if (!content)
        return false;
    Range range = Measure();
    return sideways ? range.most.x - range.least.x > 1 : range.most.y - range.least.y > 1;
}

bool ScrollView::Stop() {
    constexpr float kFast = 5; // canvas units a frame
    velocity_ = owed_ = moved_ = {};
    scrolling_.Kill();
    // `pace_` still holds the last finished frame, as the resets above leave it alone.
    return pace_ > kFast;
}

void ScrollView::Turn(Vec2 notches) {
    constexpr float kNotch = 160;
    scrolling_.Kill();
    owed_ += notches * -kNotch * Vec2{horizontal ? 1.0f : 0, vertical ? 1.0f : 0};
}

static Vec2 Inside(Vec2 place, Vec2 least, Vec2 most) {
    return {std::clamp(place.x, least.x, most.x), std::clamp(place.y, least.y, most.y)};
}

void ScrollView::Drag(Vec2 by) {
    Range range = Measure();
    Vec2 back = Inside(range.now, range.least, range.most) - range.now;
    by = by / View().transform.Scale().x * Vec2{horizontal ? 1.0f : 0, vertical ? 1.0f : 0};
    if (Dot(back, by) < 0) // beyond its end, the list moves less than the finger
        by = by * 0.35f;
    scrolling_.Kill();
    Move(by);
    dragged_ = true;
}

Vec2 ScrollView::Glide() {
    const Range range = Measure();
    if (owed_ != Vec2{}) {
        // A debt of 160 is paid as 40, 30, 22.5 and so on; the last bit under 1 goes at once, so
        // it ends.
        const Vec2 step = owed_.Length() < 1 ? owed_ : owed_ * 0.25f;
        // The full step is deducted even if the limit cuts it short, so no debt is left over at an
        // end.
        owed_ -= step;
        return Inside(range.now + step, range.least, range.most) - range.now;
    }
    Vec2 back = Inside(range.now, range.least, range.most) - range.now;
    if (back != Vec2{}) {
        back = back.Length() < 1 ? back : back * 0.2f;
        velocity_ = velocity_ * 0.7f;
    }
    if (velocity_.Length() < 40)
        velocity_ = {};
    const Vec2 step = back + velocity_ * Clock::kStep;
    velocity_ = velocity_ * 0.965f;
    return step;
}

// Uses real time, because lists also scroll while the game is paused.
void ScrollView::OnLateFrame() {
    if (!content)
        return;
    const bool dragged = std::exchange(dragged_, false);
    if (!dragged)
        Move(Glide());
    const Vec2 way = std::exchange(moved_, {});
    // A finger that rests keeps 60% of the velocity each frame, so a list held still before
    // release doesn't fly off.
    if (dragged)
        velocity_ = Lerp(velocity_, way / Clock::kStep, 0.4f);
    pace_ = way.Length();
}

} // namespace engine
