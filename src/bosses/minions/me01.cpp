/*
 * Flies a minion along a random path of three points while circles grow one after another. Spawn
 * has the attack component choose the path, and Steps later flies that same path, so the two must
 * run in this order. RadiateCircles runs beside the flight, and ME01Circle picks the picture that
 * suits the radius.
 */
#include "bosses/minions/me01.h"
#include "foundation/random_helper.h"

COMPONENT(ME01Base);
COMPONENT(ME01Circle);
COMPONENT(ME01AttackComponent);

// Skips the Move state, because ME01 attacks while it flies.
struct ME01States : BossMinionStates {
    ME01States() { In("Start").Stay().To("Attack", &BossMinion::canMove); }
};
const StateGraph& ME01Base::States() const { return StatesOf<ME01States>(); }

void ME01Base::Spawn() {
    // Placed before the base call, so that the show effect and animation play at the start of the
    // path.
    transform.SetPosition(object.GetInChildren<ME01AttackComponent>()->GetPointSpawn());
    BossMinion::Spawn();
}

Vec2 ME01AttackComponent::GetPointSpawn() {
    pathMove_[0] = BorderHelper::GetWorldPointInsideArea(topLeftArea);
    pathMove_[2] = BorderHelper::GetWorldPointInsideArea(topRightArea);
    pathMove_[1] = BorderHelper::GetWorldPointInsideArea(midArea);
    // Half of the flights go from right to left. The middle point keeps its index.
    if (RandomHelper::RandomWithProbability(50))
        std::swap(pathMove_[0], pathMove_[2]);
    return pathMove_[0];
}

Routine ME01AttackComponent::Steps() {
    StartRoutine(RadiateCircles());
    Tween::Along(attack->transform, pathMove_, moveDuration, {.orient = true}).Ease(moveEase);
    co_await Seconds(moveDuration);
}

Routine ME01AttackComponent::RadiateCircles() {
    for (;;) {
        // Shrinks the circle before showing it, so the full size of the last round doesn't flash
        // up.
        circleAttack->Grow(0, 0);
        circleAttack->object.SetActive(true);
        for (float time = 0; time < radiateDuration; time += Clock::delta) {
            circleAttack->Grow(maxRadius * time / radiateDuration, time / radiateDuration);
            co_await NextFrame();
        }
        if (deltaAttack <= 0)
            co_return; // without an interval there is only one circle, which stays until the attack ends
        // The full circle stays this long, and the next one starts in the frame that hides it.
        // With the defaults, a round takes 1 + 0.5 = 1.5 seconds.
        co_await Seconds(deltaAttack);
        circleAttack->object.SetActive(false);
    }
}

void ME01AttackComponent::StopAttack() {
    Skill::StopAttack();
    circleAttack->object.SetActive(false);
}

void ME01Circle::Grow(float radius, float share) {
    transform.SetLocalScale(radius);
    bool shown = false;
    for (size_t i = 0; i < circleSprites.size(); ++i) {
        // Picks the first picture whose limit isn't below the radius: with limits 2, 4 and 6,
        // radius 3 shows the second. Above the last limit none is shown. `sizes` needs an entry
        // for each picture.
        bool fits = !shown && radius <= sizes[i];
        shown |= fits;
        circleSprites[i]->SetEnabled(fits);
        circleSprites[i]->color.a = fadeRangeValue.GetRatioValue(share);
    }
}
