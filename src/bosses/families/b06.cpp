/*
 * Each attack here is a timeline in Steps: it charges, fires darts through FireTracked, waits for
 * times from its row and then lets the darts go, pulls them back or removes them. Later steps
 * reach the darts through tracked.Left(), so they work on those that remain. Where a second
 * routine does the firing, Steps stops it after a fixed time, and that time ends the firing even
 * if darts are still due. FireTracked may yield no dart, so its result is tested before use.
 */
#include "bosses/families/b06.h"
#include "enemies/guardians/guardian_move.h"
#include "enemies/skills/scatter.h"

COMPONENT(B06Skill1AttackComponent);
COMPONENT(B06Skill2AttackComponent);
COMPONENT(B06Skill3AttackComponent);
COMPONENT(B06RageAttackComponent);

// Pulls the darts to `home`. They start slowly, so that the player sees them coming.
static void PullHome(const std::vector<Ref<RotateFrontBullet>>& darts, Vec2 home, float seconds) {
    for (const Ref<RotateFrontBullet>& dart : darts) {
        Transform& body = dart->transform;
        // A dart may still be flying out or drifting. That tween would fight the pull for its
        // position.
        Tween::KillAll(body);
        Tween::Rotation(body, AngleOf(home - body.Position()), seconds / 5);
        // InCubic covers an eighth of the way in the first half of the time. The turn towards home
        // takes a fifth of the time, so it is over before the dart moves noticeably.
        Tween::Position(body, home, seconds).Ease(Ease::InCubic);
    }
}

// ---- the stream -------------------------------------------------------------------------------------------

Routine B06Skill1AttackComponent::Steps() {
    co_await Charge();
    // The number of volleys has no practical limit; the Stop after Row().duration ends the stream.
    RoutineRef stream = StartRoutine(Volleys(std::numeric_limits<int>::max(), Row().deltaShot));
    co_await Seconds(Row().duration);
    stream.Stop();
    tracked.LetGo(); // the darts fly on after the skill
}

void B06Skill1AttackComponent::Volley() {
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), Row().rangeSpreadAngle.GetRandomValue());
    if (Ref<RotateFrontBullet> dart = FireTracked(firePoint->Position(), RoundedUp(Row().damagePercent))) {
        dart->SetInfo(0.1f);
        dart->Shoot(Row().bulletSpeed, way, Row().acceleration);
    }
}

// ---- the wheel --------------------------------------------------------------------------------------------

Routine B06Skill2AttackComponent::Steps() {
    // Still true from an earlier run. Without the reset, the boss would turn to the ship during
    // its flight.
    hasArrived_ = false;
    co_await FlyTo({0.5f, 0.5f});
    hasArrived_ = true;
    co_await Charge();
    Unfold();
    // Should be no shorter than the flight to the ring (bulletSpeed). Otherwise the flight's tween
    // and Spin would both set the darts' positions.
    co_await Seconds(Row().attack1Time);
    co_await Spin();
    PullHome(tracked.Left(), attack->transform.Position(), timeRevoke);
    // As long as the pull itself, so the darts reach the boss before they are removed.
    co_await Seconds(timeRevoke);
    RemoveTracked();
    co_await Seconds(0.1f);
}

void B06Skill2AttackComponent::Unfold() {
    const B06Wheel& row = Row();
    Strike();
    // Stored once, because the boss goes on turning to the ship and may carry firePoint along.
    // Spin needs the centre from which the darts flew out.
    centre_ = firePoint->Position();
    for (int i = 0; i < row.dartCount; ++i)
        if (Ref<RotateFrontBullet> dart = FireTracked(centre_, WholeTimes(row.damagePercent))) {
            // The first dart flies to the right.
            Vec2 way = DirectionOf(WholeDegrees(row.dartCount) * float(i) - 90);
            // The dart's top must point outwards, since Spin takes it as the spoke on which the
            // dart sits. With 8 darts, 45 degrees apart, the second has -45 and flies up and to
            // the right.
            dart->transform.SetUp(way);
            Tween::Position(dart->transform, centre_ + way * row.radiusRoundSize, row.bulletSpeed);
        }
}

Routine B06Skill2AttackComponent::Spin() {
    Countdowner left;
    for (left.StartCountdown(Row().attack2Time); left.IsCountdowning(); left.Countdowning()) {
        for (const Ref<RotateFrontBullet>& dart : tracked.Left()) {
            Transform& body = dart->transform;
            // Negative is clockwise. The default of 1.6 seconds for half a turn gives 112.5
            // degrees a second, or one and a quarter turns in 4 seconds.
            body.SetRotation(body.Rotation() - 180 / Row().timeRotation * Clock::delta);
            // Put back on the turned spoke at its present distance, so the radius stays the same.
            body.SetPosition(centre_ + body.Up() * Distance(body.Position(), centre_));
        }
        co_await NextFrame();
    }
}

void B06Skill2AttackComponent::Updating() {
    if (hasArrived_)
        LookAtShip();
}

// ---- darts all over the field -----------------------------------------------------------------------------

Routine B06Skill3AttackComponent::Steps() {
    co_await Charge();
    RoutineRef sowing = StartRoutine(Sow());
    co_await Seconds(Row().attack1Time);
    // Eight darts at 0.35 seconds need 2.8 of the 4.5 seconds. With a longer row, the darts not
    // yet laid are dropped here, so none starts after the pull-back.
    sowing.Stop();
    Move().EndMoveIdle();
    PullHome(tracked.Left(), attack->transform.Position(), timeRevoke);
    co_await Seconds(timeRevoke);
}

Routine B06Skill3AttackComponent::Sow() {
    std::vector<Vec2> places;
    for (int dart = 0; dart < Row().dartCount; ++dart) {
        Vec2 place = FreePlace(rangeSpawnBullet, places, distancePerBullet, 100);
        // FreePlace can return a place that isn't free, hence the second test. Such a place is
        // used but not remembered, so later darts keep no distance from it.
        if (IsFree(place, places, distancePerBullet))
            places.push_back(place);
        else
            LogDetail("Break"); // no free place was found; the dart lands too close to another one
        Strike();
        Lay(place);
        co_await Seconds(Row().deltaShot);
    }
}

void B06Skill3AttackComponent::Lay(Vec2 place) {
    Vec2 start = attack->transform.Position();
    Ref<RotateFrontBullet> dart = FireTracked(start, WholeTimes(Row().damagePercent));
    if (!dart)
        return;
    Transform& body = dart->transform;
    body.SetUp(place - start);
    Tween::Position(body, place, Row().bulletSpeed).By(bulletMoveCurve).OnComplete(this, [this, &body] {
        Tween::Rotation(body, 180, 0.5f);
        // Starts from where the dart has landed. The pull-back usually cuts this drift short, as
        // it comes 4.5 seconds after the first dart by default.
        Tween::Position(body, body.Position() + kUp * offsetMove, 5).By(bulletMoveCurve);
    });
}

// ---- rage -------------------------------------------------------------------------------------------------

void B06RageAttackComponent::PreloadIngame() {
    BossSkill::PreloadIngame();
    RegisterPool(warningEffect, numberPreload);
}

Routine B06RageAttackComponent::Steps() {
    co_await Charge();
    for (int turn = 0; turn < turns; ++turn) {
        RoutineRef wave = StartRoutine(Wave());
        co_await Seconds(Row().attack1Time);
        wave.Stop();
        // Wave shoots whatever is left in `tracked`, so darts of the last wave must be gone before
        // the next one starts.
        RemoveTracked();
    }
}

Routine B06RageAttackComponent::Wave() {
    Strike();
    // PostOf picks at random, so its results are kept: the darts must appear where the warnings
    // were shown.
    std::vector<Post> posts;
    for (int dart = 0; dart < Row().dartCount; ++dart) {
        posts.push_back(PostOf(dart));
        GameLoader::Instance()->SpawnEffectExplosion(warningEffect, posts.back().place);
    }
    co_await Seconds(0.5f);
    for (const Post& post : posts)
        if (Ref<RotateFrontBullet> dart = FireTracked(post.place, WholeTimes(Row().damagePercent)))
            dart->transform.SetUp(post.way);
    // With the half second of warning, 1.5 of the default 4 seconds are gone before the darts fly.
    // The remaining 2.5 seconds at speed 16 are enough for 40 units.
    co_await Seconds(timeWaitToFly);
    for (const Ref<RotateFrontBullet>& dart : tracked.Left())
        dart->Shoot(Row().bulletSpeed, dart->transform.Up());
}

// Each edge has equal slots from 0.1 to 0.9 of its length. A dart appears at a random place in its own slot.
B06RageAttackComponent::Post B06RageAttackComponent::PostOf(int dart) const {
    // With 12 darts an edge has 3 slots, each about 0.267 wide. Dart 4 gets the second slot of the
    // left edge, from 0.367 to 0.633. A dartCount that is a multiple of four keeps the slots
    // within 0.1 to 0.9.
    float perEdge = float(Row().dartCount) * 0.25f, width = 0.8f / perEdge;
    float slot = 0.1f + width * std::trunc(std::fmod(float(dart), perEdge));
    float along = Random::Range(slot, slot + width);
    const Post edges[] = {{{along, minBottomPos}, kUp},
                          {{minLeftPos, along}, kRight},
                          {{along, maxTopPos}, kDown},
                          {{maxRightPos, along}, kLeft}};
    const Post& edge = edges[std::min(int(float(dart) / perEdge), 3)];
    return {BorderHelper::GetWorldPointInsideArea(edge.place), edge.way};
}
