/*
 * Grows, draws and casts laser beams. In each Beaming call the length is updated first, because
 * both the drawn line and the cast depend on it; damage is dealt only when the owner passes
 * `isHit`. Warning uses the same path without damage. OnLateFrame then corrects the line for
 * movement later in the frame.
 */
#include "combat/effects/laser.h"
#include "combat/game_loader.h"

COMPONENT(BasicLaser);
COMPONENT(PierceLaser);

void Laser::StartBeam() {
    object.SetActive(true);
    laserLine->SetEnabled(true);
    laserLine->points.clear();
    curLength = 0;
    // Undoes the thinning that a warning leaves behind, just as the line is enabled again after
    // its blinking.
    percentSize_ = 1;
}

void Laser::Warning(float secondsLeft, float timeOff, int warningMaxStack) {
    // While the game's time stands still, the blinking stands still too.
    if (secondsLeft < timeOff && Clock::delta > 0) {
        SetPercentSize(secondsLeft / timeOff);
        // With a `warningMaxStack` of 4, counts 0 to 3 show the line and 4 to 7 hide it. The value
        // must not be 0, because it divides.
        laserLine->SetEnabled(warningStack / warningMaxStack % 2 == 0);
        ++warningStack;
    }
    Beaming(false);
}

void Laser::UpdateLength(bool isMax) {
    // At a speed of 80, a frame of 0.02 seconds adds 1.6, so a length of 40 takes half a second.
    curLength = isMax ? maxLength : std::min(curLength + speed * Clock::delta, maxLength);
}

Hits Laser::Cast(Vec2 direction) const {
    return CastBox(transform.Position(), {Width(), 0.1f}, direction, curLength, layerTarget);
}

void Laser::Draw(Vec2 end) {
    Vec2 start = transform.Position();
    laserLine->startWidth = Width();
    laserLine->points.assign({start, end});
    if (muzzleEffect)
        Show(*muzzleEffect, start);
}

// Moves the line to the laser, because the owner can move after Beaming. Otherwise the line would trail behind the
// lights at its ends.
void Laser::OnLateFrame() {
    std::vector<Vec2>& points = laserLine->points;
    // The gap between the laser and the line's first point. Shifting all points by it keeps the
    // beam's length and direction.
    const Vec2 way = points.empty() ? Vec2{} : transform.Position() - points.front();
    for (Vec2& point : points)
        point += way;
}

void Laser::Show(Particles& effect, Vec2 place) const {
    effect.transform.Put(place, 0, {1, 1});
    // Dividing by the scale cancels it: a width of 0.5 under a scale of 2 gives a local scale of
    // 0.25. A scale of 0 is skipped, since it can't divide.
    if (float scale = effect.transform.Scale().x) // the beam isn't wider when its owner is scaled
        effect.transform.SetLocalScale(Width() / scale);
    // Show runs every frame for lasting effects, so an unconditional Play would keep asking for a
    // new start.
    if (!effect.Playing())
        effect.Play();
}

void Laser::Hurt(const Hit& hit, Vec2 place) const {
    if (Ref<IHitbox> victim = hit.collider ? hit.collider->object.Get<IHitbox>() : nullptr)
        victim->TakeHit(hitInfor, place);
}

void BasicLaser::Beaming(bool isHit, Vec2 direction) {
    UpdateLength(false);
    Hits hits = Cast(direction);
    // Only the drawn end stops at the obstacle. `curLength` keeps growing, so the beam reaches on
    // at once when the obstacle leaves.
    Vec2 end = transform.Position() + direction * (hits.empty() ? curLength : hits.front().distance);
    Draw(end);
    if (hitEffect) {
        if (!hits.empty() || showHitEffectEnd)
            Show(*hitEffect, end);
        else
            hitEffect->StopAndClear();
    }
    if (isHit && !hits.empty())
        Hurt(hits.front(), end);
}

void PierceLaser::Beaming(bool isHit, Vec2 direction) {
    constexpr size_t kMostVictims = 8;
    UpdateLength(isHit);
    Vec2 end = transform.Position() + direction * curLength;
    Draw(end);
    if (endEffect)
        Show(*endEffect, end);
    Hits hits = Cast(direction);
    // The limit counts colliders, nearest first, including those without a hitbox that are skipped
    // below.
    for (size_t i = 0; i < std::min(hits.size(), kMostVictims); ++i) {
        if (!hits[i].collider || !hits[i].collider->object.Get<IHitbox>())
            continue;
        // Appears in frames without damage too. The result may be empty.
        if (Ref<Particles> effect = GameLoader::Instance()->SpawnEffectExplosion(hitEffect, hits[i].point))
            Show(*effect, hits[i].point);
        if (isHit)
            Hurt(hits[i], hits[i].point);
    }
}
