#include "bosses/families/b10.h"
#include "bosses/boss_states.h"
#include "enemies/skills/scatter.h"

COMPONENT(B10LightningBallBullet);
COMPONENT(B10Skill2AttackComponent);
COMPONENT(B10Skill3AttackComponent);
COMPONENT(B10RageAttackComponent);
COMPONENT(B10Attack);

const StateGraph& B10Attack::States() const { return StatesOf<RageFlightStates>(); }

// ---- balls that lie in wait -------------------------------------------------------------------------------

void B10LightningBallBullet::Shoot(Vec2 pointTarget, float newSpeed, float lifeTime) {
    RotateFrontBullet::Shoot(newSpeed, pointTarget - transform.Position());
    targetPosition_ = pointTarget;
    lifeTime_ = lifeTime;
}

void B10LightningBallBullet::OnStep() {
    float time = Clock::kStep * Clock::scale;
    if (Distance(transform.Position(), targetPosition_) < speed * time)
        speed = 0;
    RotateFrontBullet::OnStep();
    lifeTime_ -= time;
    if (lifeTime_ <= 0)
        DestroyWithEffect();
}

void B10Skill2AttackComponent::StartAttack() { points_ = Scatter(zoneArea, Row().numberShot, minDistance); }

void B10Skill2AttackComponent::Volley() {
    if (Ref<B10LightningBallBullet> ball = Fire()) {
        ball->SetInfo(deltaAttack);
        ball->Shoot(points_.back(), Row().bulletSpeed, Row().lifeTime);
    }
    points_.pop_back();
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
}

void B10Skill3AttackComponent::SendPair() {
    Vec2 place = BorderHelper::GetWorldPointInsideArea(area), other;
    do
        other = place + DirectionOf(Random::Range(0.0f, 360.0f)) *
                            Random::Range(Row().minDistance, Row().maxDistance);
    while (BorderHelper::IsOutBound(other, -1));
    Ref<ME03B10Base> big = Send(elder, place), small = Send(younger, other);
    if (!big || !small)
        return;
    big->isBigBrother = true;
    small->isBigBrother = false;
    big->myBrother = small;
    small->myBrother = big;
}

Ref<ME03B10Base> B10Skill3AttackComponent::Send(const Template<ME03B10Base>& me, Vec2 place) {
    Ref<ME03B10Base> sent = GameLoader::Instance()->SpawnEnemy<ME03B10Base>(me, firePoint->Position());
    if (!sent)
        return {};
    const EnemyStat& own = *attack->Owner<EnemyBase>().enemyStat;
    sent->SetInfo(int(Row().hpPercent * float(own.maxHP.Value())),
                  int(Row().damageMiniEnemyPercent * float(own.atk.Value())));
    sent->mother = attack->object.GetLife();
    sent->Get<BossMinionMove>()->targetPosition = place;
    sent->Initialize();
    return sent;
}

// ---- rage -------------------------------------------------------------------------------------------------

Routine B10RageAttackComponent::Steps() {
    for (const Ref<LightningLine>& line : {leftLine, rightLine}) {
        line->hitInfor.SetInfor(int(0.1f * float(Damage())), nullptr, attack->objectBase);
        line->SetActive(true);
    }
    wanted_ = length;
    co_await Charge();
    co_await Volleys(Row().numberShot, Row().deltaShot);
    wanted_ = 0;
    co_await Seconds(delayAfterAttack);
}

void B10RageAttackComponent::Volley() {
    Vec2 way = GamePlayHelper::RotateDirection(Aim(), Row().rangeSpreadAngle.GetRandomValue());
    if (Ref<FrontBullet> shot = Fire())
        shot->Shoot(Row().bulletSpeed, way);
}

// It doesn't turn meanwhile.
void B10RageAttackComponent::Updating() {
    reach_ = MoveTowards(reach_, wanted_, speedMove * Clock::delta);
    Vec2 left = BorderHelper::GetWorldPointInsideArea(Vec2{0.1f, 0.5f}),
         right = BorderHelper::GetWorldPointInsideArea(Vec2{0.9f, 0.5f});
    leftLine->UpdatePosition(left + kUp * reach_, left - kUp * reach_);
    rightLine->UpdatePosition(right + kUp * reach_, right - kUp * reach_);
}

void B10RageAttackComponent::StopAttack() {
    BossVolleySkill::StopAttack();
    reach_ = wanted_ = 0;
    leftLine->SetActive(false);
    rightLine->SetActive(false);
}
