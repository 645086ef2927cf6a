/*
 * Fires lightning balls that survive their hits, sends out linked pairs of minions, and raises two
 * lightning walls in the rage. The skills take their numbers from `Row()` and launch things from
 * `Volley` or `Steps`; after that the balls run on their own countdowns in `OnStep`. Both kinds of
 * ball use `HitOnly` and then pause before they can hit again, one by blocking hits and the other
 * by switching off its collider. A sent minion keeps its boss in `bossParent`, and `BossDestroy`
 * finds the pairs by it.
 */
#include "bosses/families/b10.h"
#include "bosses/boss_states.h"
#include "enemies/skills/scatter.h"

COMPONENT(LightningBallHomingBullet);
COMPONENT(B10Skill1AttackComponent);
COMPONENT(B10LightningBallBullet);
COMPONENT(B10Skill2AttackComponent);
COMPONENT(B10Skill3AttackComponent);
COMPONENT(B10LightningLine);
COMPONENT(B10RageAttackComponent);
COMPONENT(B10Attack);

// Before its rage attack the boss doesn't turn upright, but flies at once.
struct B10States : RageFlightStates {
    B10States() {
        In("StartRage").Update(LookAtShip).Stay().To("MoveRage", [](RageFlight&) { return true; });
    }
};
const StateGraph& B10Attack::States() const { return StatesOf<B10States>(); }

// The pairs are reached through `currentAttack` and compared with this boss, so they are removed
// before the base class destroys it. If there is no current attack, or it is another skill,
// minions sent earlier are left alone.
void B10Attack::Destroy() {
    if (auto pairs = currentAttack ? currentAttack->Get<B10Skill3AttackComponent>() : nullptr)
        pairs->BossDestroy();
    BossAttack::Destroy();
}

// ---- balls that hunt the ship -----------------------------------------------------------------------------

void LightningBallHomingBullet::Initalize() {
    HomingBullet::Initalize();
    // A ball that is used again must not start with the rest of the pause from its last hit.
    deltaAttackCountdowner_ = {};
}

void LightningBallHomingBullet::OnStep() {
    HomingBullet::OnStep();
    // The step is multiplied by the game's speed, so the pause stretches in slow motion: at scale
    // 0.5, half a second of pause takes a full second of steps.
    deltaAttackCountdowner_.Countdowning(Clock::kStep * Clock::scale);
}

void LightningBallHomingBullet::Hit(Collider& other) {
    // While this countdown runs, `IsBlockHit` returns true, so a ball that stays on the ship
    // doesn't hit it at each step.
    deltaAttackCountdowner_.StartCountdown(deltaAttack);
    HitOnly(other);
}

void B10Skill1AttackComponent::Volley() {
    // The first volley stores its aim, and later ones keep it until `StartAttack` empties the
    // field. It is stored before firing, so it stands even if no ball comes back.
    direction_ = direction_.value_or(Aim());
    Ref<LightningBallHomingBullet> ball = Fire();
    if (!ball)
        return;
    ball->SetDelayHoming(Row().delayHoming);
    ball->SetLifeTimeHoming(Row().lifeTime);
    ball->Shoot(Row().bulletSpeed, attack->Target(), *direction_, Row().bulletAcceler);
}

// ---- balls that wait for the ship -------------------------------------------------------------------------

void B10LightningBallBullet::SetInfo(float deltaAttack, float lifeTime) {
    // Must be set before `FallQuiet`, which starts its countdown from it. A new ball therefore
    // can't hit during its first `deltaAttack` seconds.
    deltaAttack_ = deltaAttack;
    lifeTimeCountdowner_.StartCountdown(lifeTime);
    FallQuiet();
}

void B10LightningBallBullet::ShootAt(Vec2 pointTarget, float newSpeed, float acceleration) {
    targetPosition_ = pointTarget;
    Shoot(newSpeed, pointTarget - transform.Position(), acceleration);
}

// Disables the collider for `deltaAttack_` seconds. After that the ball can hit the same ship again.
void B10LightningBallBullet::FallQuiet() {
    hitCollider->SetEnabled(false);
    deltaAttackCountdonwer_.StartCountdown(deltaAttack_);
}

void B10LightningBallBullet::OnStep() {
    float time = Clock::kStep * Clock::scale;
    FrontBullet::OnStep();
    // The ball stops when less than one step of its way is left: at speed 10 and a step of 0.02
    // seconds, within 0.2 units. The acceleration is cleared too, or the ball would start moving
    // again.
    if (Distance(transform.Position(), targetPosition_) < speed * time)
        speed = accelerationSpeed = 0;
    deltaAttackCountdonwer_.Countdowning(time);
    if (deltaAttackCountdonwer_.IsTimeOut())
        hitCollider->SetEnabled(true);
    lifeTimeCountdowner_.Countdowning(time);
    if (lifeTimeCountdowner_.IsTimeOut())
        DestroyWithEffect();
}

void B10LightningBallBullet::Hit(Collider& other) {
    FallQuiet();
    HitOnly(other);
}

void B10Skill2AttackComponent::Volley() {
    // The place is noted before firing, so later balls of this attack keep their distance from it.
    // `StartAttack` empties the list.
    points_.push_back(FreePlace(zoneArea, points_, minDistance, 30));
    if (Ref<B10LightningBallBullet> ball = Fire()) {
        ball->SetInfo(deltaAttack, Row().lifeTime);
        ball->ShootAt(points_.back(), Row().bulletSpeed, Row().bulletAcceler);
    }
}

// ---- pairs ------------------------------------------------------------------------------------------------

void B10Skill3AttackComponent::PreloadIngame() {
    for (const Ref<ME03B10Base>& me : {elder, younger}) {
        me->PreloadIngame();
        RegisterPool(me, 2);
    }
}

Routine B10Skill3AttackComponent::Steps() {
    co_await Charge();
    for (int pair = 0; pair < Row().numberShot; ++pair) {
        Strike();
        SendPair();
        co_await Seconds(Row().deltaShot);
    }
    co_await Seconds(delayAfterAttack);
}

void B10Skill3AttackComponent::SendPair() {
    Vec2 place = BorderHelper::GetWorldPointInsideArea(area);
    Ref<ME03B10Base> big = Send(elder, place), small = Send(younger, PlaceBeside(place));
    if (big && small) // both are empty when the run is over
        big->Adopt(*small);
}

// Draws a random direction and distance from the brother until the point lies in `youngerArea`.
// Clamping leaves an inside point unchanged, so equality means that it fits. The 50th draw is
// taken in its clamped form, which ends the loop but may bring the two closer than `minDistance`.
Vec2 B10Skill3AttackComponent::PlaceBeside(Vec2 brother) const {
    Vec2 low = BorderHelper::GetWorldPointInsideArea(youngerArea.pointBotLeft);
    Vec2 high = BorderHelper::GetWorldPointInsideArea(youngerArea.pointTopRight);
    for (int draws = 1;; ++draws) {
        Vec2 place = brother + DirectionOf(Random::Range(0.0f, 360.0f)) *
                                   Random::Range(Row().minDistance, Row().maxDistance);
        Vec2 inside{std::clamp(place.x, low.x, high.x), std::clamp(place.y, low.y, high.y)};
        if (inside == place || draws == 50)
            return inside;
    }
}

Ref<ME03B10Base> B10Skill3AttackComponent::Send(const Template<ME03B10Base>& me, Vec2 place) {
    Ref<ME03B10Base> sent = GameLoader::Instance()->SpawnEnemy<ME03B10Base>(me, firePoint->Position());
    if (sent) {
        // The minion starts at the fire point. Its boss, attack value and destination are set
        // before `Initialize`, so that it begins with them.
        sent->bossParent = attack->objectBase;
        sent->enemyStat->atk.SetBaseValue(Damage(Truncated(Row().damageMiniEnemyPercent)));
        sent->Get<ME03B10Move>()->movePoint = place;
        sent->Initialize();
    }
    return sent;
}

void B10Skill3AttackComponent::BossDestroy() {
    // Goes through a copy of the list, because a minion that destroys itself may be taken out of
    // the original during the loop.
    for (const Ref<CharacterBase>& enemy : std::vector(GameLoader::Instance()->enemies))
        if (Ref<ME03B10Base> me = enemy->Get<ME03B10Base>(); me && me->bossParent == attack->objectBase)
            me->SelfDestruction();
}

// ---- rage -------------------------------------------------------------------------------------------------

void B10LightningLine::Show(Vec2 viewPoint, const Ref<ObjectBase>& causer) {
    middle_ = BorderHelper::GetWorldPointInsideArea(viewPoint);
    reach_ = 0;
    wanted_ = length;
    // A tenth of the causer's attack, cut to a whole number: an attack of 95 gives 9.
    lightningLine->hitInfor.SetInfor(int(0.1f * float(causer->objectStat->atk.Value())), nullptr, causer);
    lightningLine->SetActive(true);
    // Both ends start in the middle, so the length from an earlier attack doesn't show.
    lightningLine->UpdatePosition(middle_, middle_);
}

void B10LightningLine::OnFrame() {
    reach_ = MoveTowards(reach_, wanted_, speedMove * Clock::delta);
    // Hides the wall only when it is shrinking; a growing wall is also this short at first. With
    // the defaults it grows in 1.2 seconds and shrinks to this point in about 1.15, which fits
    // into the skill's `delayAfterAttack` of 1.5.
    if (wanted_ == 0 && reach_ < 0.5f)
        return Hide();
    lightningLine->UpdatePosition(middle_ + kUp * reach_, middle_ - kUp * reach_);
}

Routine B10RageAttackComponent::Steps() {
    // The walls start before the charge, so they are already closing the sides while the boss
    // prepares to shoot.
    leftLine->Show({0.1f, 0.5f}, attack->objectBase);
    rightLine->Show({0.9f, 0.5f}, attack->objectBase);
    co_await Charge();
    co_await Volleys(Row().numberShot, Row().deltaShot);
    leftLine->StartMoveIn();
    rightLine->StartMoveIn();
    co_await Seconds(delayAfterAttack);
}

void B10RageAttackComponent::Volley() {
    const B10Storm& row = Row();
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), row.rangeSpreadAngle.GetRandomValue());
    if (Ref<FrontBullet> shot = Fire(RoundedUp(row.damageBulletPercent)))
        shot->Shoot(row.bulletSpeed, way, row.bulletAcceler, row.bulletMinSpeed);
}

void B10RageAttackComponent::StopAttack() {
    BossSkill::StopAttack();
    // `Steps` may be cut off before the walls shrink, so they are hidden at once here.
    leftLine->Hide();
    rightLine->Hide();
}
