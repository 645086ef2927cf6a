/*
 * Burns straight walls of laser across the view. T02Base spawns the walls and keeps them in
 * lasers_, which each new wall searches for a free place. Each T02Laser then runs Burning by
 * itself: a warning, pulses of damage, the retreat, and last RemoveT02Laser, which despawns the
 * trap when the list is empty. The state graph has no transitions, so the walls decide when the
 * trap ends. T02Line draws a line from repeated pieces.
 */
#include "enemies/traps/t02.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_base.h"
#include "enemies/traps/trap_warning.h"
#include "engine/draw/painter.h"

COMPONENT(T02Base);
COMPONENT(T02Line);
COMPONENT(T02Laser);

// ---- the trap ---------------------------------------------------------------------------------------------

const StateGraph& T02Base::States() const {
    struct T02States : StateGraph {
        T02States() { In("Start").Start(&TrapBase::Spawn); }
    };
    return StatesOf<T02States>();
}

void T02Base::PreloadIngame() {
    TrapBase::PreloadIngame();
    RegisterPool(laserTemplate, numberPreload);
}

void T02Base::Spawn() {
    for (int i = 0; i < numberLaser; ++i)
        SpawnLaser(false);
}

void T02Base::SpawnLaser(bool isTarget) {
    Ref<T02Laser> wall = ::Spawn(laserTemplate, &object);
    // The damage is truncated: a share of 0.5 of an attack of 101 gives 50. The wall joins lasers_
    // only after it has chosen its place, otherwise it would be compared with itself.
    wall->Spawn(*this, int(laserAtkPercent * float(objectStat->atk.Value())), isTarget);
    lasers_.push_back(wall);
}

bool T02Base::CheckPositionT02(const T02Laser& wall) const {
    return std::ranges::none_of(lasers_, [&](const auto& other) { return wall.ConflictsWith(*other); });
}

void T02Base::RemoveT02Laser(T02Laser& wall) {
    std::erase(lasers_, Ref<T02Laser>(&wall));
    Recycle(wall.object);
    if (lasers_.empty())
        Despawn();
}

void T02Base::Destroy() {
    // The list is emptied before the walls are recycled, so the loop runs over its own copy.
    for (const Ref<T02Laser>& wall : std::exchange(lasers_, {}))
        Recycle(wall->object);
    TrapBase::Destroy();
}

// ---- a wall -----------------------------------------------------------------------------------------------

EdgeBorder T02Laser::Edge() const {
    if (!isB12Laser)
        return BorderHelper::GetRandomEdge(t02Base_->spawnBorderType, t02Base_->spawnBorderOffset);
    // Both points have the same x, so this edge is vertical and the wall lies horizontally. Unless
    // it targets the ship, its height is between -borderH / 2 and 0.
    Vec2 corner = Vec2{ConfigIngameData::borderW, ConfigIngameData::borderH} / -2;
    return {{corner.x, 0}, corner};
}

void T02Laser::Spawn(T02Base& trap, int damage, bool isTarget) {
    t02Base_ = &trap;
    hitInfo_.SetInfor(damage, nullptr, &trap);
    Vec2 middle = Camera::Main()->transform.Position();
    // The wall is put in place before each test, because the test reads its transform and
    // isVertical_. After 50 failed tries it stays at the last place, even if that is too near
    // another wall. For a target wall, only the direction can change between tries.
    for (int tries = 0; tries < 50; ++tries) {
        EdgeBorder edge = Edge();
        isVertical_ = !edge.IsVertical();
        Vec2 place = isTarget ? GameLoader::Instance()->ship->transform.Position() : edge.GetRandomMidPoint();
        transform.Put(isVertical_ ? Vec2{place.x, middle.y} : Vec2{middle.x, place.y}, isVertical_ ? 0 : 90,
                      {1, 1});
        if (BorderHelper::IsInsideView(transform.Position()) && trap.CheckPositionT02(*this))
            break;
    }
    // Burning and its helpers measure from the middle of the wall, so half_ must be set before the
    // routine starts.
    half_ = (isVertical_ ? ConfigIngameData::borderH : ConfigIngameData::borderW) / 2;
    StartRoutine(Burning());
}

// Only parallel walls can conflict; crossing ones may meet anywhere. With a minDistance of 2,
// vertical walls at x = 1 and x = 2.5 are too close.
bool T02Laser::ConflictsWith(const T02Laser& other) const {
    Vec2 way = transform.Position() - other.transform.Position();
    return isVertical_ == other.isVertical_ && std::abs(isVertical_ ? way.x : way.y) < minDistance;
}

Routine T02Laser::Burning() {
    SetBurning(false);
    startLaser->SetLocalPosition({0, half_ + offsetOut});
    endLaser->SetLocalPosition({0, -half_ - offsetOut});
    // The ends slide in for as long as Hinting runs, so they arrive when the beam starts.
    Slide(-offsetIn, moveInDuration);
    co_await Hinting();

    SetBurning(true);
    laserLine->width = laserSize;
    Tween::Position(transform, transform.Position() + kUp * 0.1f, 1)
        .Loops(-1, Tween::BackAndForth); // the wall sways
    // The beam narrows during this last part of the shot. With a durationShot of 5 and a share of
    // 0.8, that is 1 second.
    const float fades = durationShot * (1 - laserTimeOffLaserPercent);
    Countdowner attack, delta;
    attack.StartCountdown(durationShot);
    delta.StartCountdown(deltaAttack);
    while (attack.IsCountdowning()) {
        co_await NextFrame();
        if (!Clock::delta)
            continue; // a pause must not end a pulse before it hits
        attack.Countdowning();
        delta.Countdowning();
        // The collider is switched before delta restarts. It is thus on for one frame per pulse,
        // as long as deltaAttack is longer than a frame.
        edgeCollider->SetEnabled(delta.IsTimeOut());
        if (delta.IsTimeOut()) {
            delta.StartCountdown(deltaAttack);
            laserLine->width = laserSize * laserSizeRandom.GetRandomValue();
        }
        // This comes after the random width, so a late pulse can't make the fading beam wide
        // again.
        if (attack.Countdown() < fades)
            laserLine->width = laserSize * attack.Countdown() / fades;
    }
    SetBurning(false);

    Slide(offsetOut, moveOutDuration);
    co_await Seconds(moveOutDuration);
    t02Base_->RemoveT02Laser(*this);
}

Routine T02Laser::Hinting() {
    ShowSigns(true);
    hintLine->length = 2 * half_;
    hintLine->SetEnabled(true);
    // The line narrows during this number of seconds at the end.
    const float narrowing = moveInDuration * (1 - hintTimeOffLaserPercent);
    Countdowner left;
    for (left.StartCountdown(moveInDuration); left.IsCountdowning(); left.Countdowning()) {
        // With 0.3 seconds of narrowing, the line has half its width when 0.15 seconds are left.
        hintLine->width = hintSize * (left.Countdown() < narrowing ? left.Countdown() / narrowing : 1);
        co_await NextFrame();
    }
    ShowSigns(false);
    hintLine->SetEnabled(false);
}

// `outside` counts from the wall's full half length, and a negative value lies inside. With a
// half_ of 5, an offsetOut of 1 puts the ends at 6 and -6, and an offsetIn of 0.5, passed as -0.5,
// at 4.5 and -4.5.
void T02Laser::Slide(float outside, float seconds) {
    Tween::LocalPosition(*startLaser, {0, half_ + outside}, seconds);
    Tween::LocalPosition(*endLaser, {0, -half_ - outside}, seconds);
}

void T02Laser::ShowSigns(bool show) {
    startWarningObj->object.SetActive(show);
    endWarningObj->object.SetActive(show);
    Vec2 up = transform.Up(), place = transform.Position();
    // The signs stand where the ends of the beam will be, and their directions are opposite.
    startWarningObj->Updating(place + up * (half_ - offsetIn), up, 0);
    endWarningObj->Updating(place - up * (half_ - offsetIn), -up, 0);
}

void T02Laser::SetBurning(bool burns) {
    laserLine->length = 2 * (half_ - offsetIn);
    laserLine->SetEnabled(burns);
    // The collider keeps the plain laserSize, so the random widths of the pulses change only the
    // picture. It stays off even when the wall starts to burn, because the loop in Burning times
    // the hits.
    edgeCollider->size = {laserSize, laserLine->length};
    edgeCollider->SetEnabled(false);
    for (const Ref<Particles>& muzzle : {startMuzzle, endMuzzle})
        if (burns)
            muzzle->Play();
        else
            muzzle->Stop();
}

void T02Laser::OnEnter(Collider& other) {
    if (Ref<IHitbox> victim = other.object.Get<IHitbox>())
        victim->TakeHit(hitInfo_, transform.Position());
}

void T02Line::Paint(Painter& painter) {
    const float drawn = length + 2 * hiddenEnds;
    Vec2 piece = picture.Size() / kDrawingUnits;
    // A whole number of pieces is stretched or squeezed to fill the line exactly. For a line of 10
    // and pieces of 3, 3.33 is rounded to 3 pieces, each 3.33 long. A very short line still gets
    // one piece.
    int count = std::max(int(std::lround(drawn / piece.y)), 1);
    piece = {piece.x * width / pictureWidth, drawn / float(count)};
    Place place = transform.World();
    // Moves from the middle of the line to the pivot of the first piece. In the same example, with
    // a pivot of 0.5, the pieces are drawn at -3.33, 0 and 3.33.
    place.position += transform.Up() * (picture.Pivot().y * piece.y - drawn / 2);
    for (int i = 0; i < count; ++i) {
        painter.Picture(picture, place, piece, {});
        place.position += transform.Up() * piece.y;
    }
}
