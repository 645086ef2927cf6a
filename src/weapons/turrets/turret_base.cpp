/*
 * Runs a turret as two cooperating components: one is the character with its health, states and
 * removal, the other aims and fires. Setting up the character writes the damage into its
 * CharacterStat, and each volley reads it back from there. The gun looks for an enemy when its
 * countdown has run out, but it turns on every update. The turret destroys itself once the loader
 * has no ship, and the gun takes its level from that same ship.
 */
#include "weapons/turrets/turret_base.h"
#include "combat/allied_hitbox.h"
#include "combat/bullets/front_bullet.h"
#include "combat/game_loader.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "combat/view/health_bars.h"
#include "weapons/find_enemy.h"

COMPONENT(TurretAttack);
COMPONENT(TurretBase);

struct TurretStates : StateGraph {
    TurretStates() {
        Any().To("Dead", &CharacterBase::IsDie);
        In("Idle");
        In("Dead").Start(&CharacterBase::Die);
    }
};
const StateGraph& TurretBase::States() const { return StatesOf<TurretStates>(); }

void TurretBase::Check() const {
    if (!Get<TurretAttack>() || !Get<AlliedHitbox>())
        throw BadData("a turret needs TurretAttack and AlliedHitbox");
}

void TurretBase::Initialize(int damage, int hp, float fireRate) {
    Ref<CharacterStat> stat = Get<CharacterStat>();
    stat->atk.SetBaseValue(damage, true);
    stat->maxHP.SetBaseValue(hp, true);
    Get<TurretAttack>()->fireRate = fireRate;
    Initialize();
    SupportHealthBar::Open(healthBar, this, top);
}

void TurretBase::Updating() {
    if (!GameLoader::Instance()->ship)
        return SelfDestruction(); // the run is over
    CharacterBase::Updating();
}

void TurretBase::RemoveMe() {
    ExplodeAt(transform.Position());
    Destroy();
    Recycle(object);
}

// ---- the turret's gun -------------------------------------------------------------------------------------

void TurretAttack::Check() const {
    if (turretActions.empty())
        throw BadData("needs turretActions");
}

void TurretAttack::PreloadIngame() { bullet->PreloadIngame(); }

void TurretAttack::Initialize() {
    curretPattern_ = 0;
    enemyTarget_ = {};
    gun->SetLocalRotation(0); // a turret from the pool still points to its last enemy
    attackCountdowner_.StartCountdown(0);
}

void TurretAttack::ChangePattern(ShotPatternType type) {
    // The first entry of this type wins. A type without an entry falls back to index 0, which
    // Check guarantees to exist.
    auto same = std::ranges::find(turretActions, type, &PatternAction::PatternType);
    curretPattern_ = same == turretActions.end() ? 0 : size_t(same - turretActions.begin());
}

// Fires at once, even if the gun doesn't point at the enemy yet.
void TurretAttack::Updating() {
    attackCountdowner_.Countdowning();
    // Without an enemy the countdown isn't extended, so the search is repeated on the next update.
    if (!attackCountdowner_.IsCountdowning()) {
        enemyTarget_ = FindEnemy(transform.Position());
        if (enemyTarget_) {
            // The life is kept beside the reference so that Turn can tell when this enemy's life
            // has ended. The gun then holds its angle until the next search.
            targetLife_ = enemyTarget_->object.GetLife();
            Shot();
            attackCountdowner_.Addtime(fireRate / 2);
        }
    }
    Turn();
}

void TurretAttack::Turn() {
    if (!enemyTarget_) {
        // With timeRotation 1 and a frame of 0.02 seconds, this is a step of 3.6 degrees.
        gun->SetRotation(gun->Rotation() - 180 / timeRotation * Clock::delta);
    } else if (targetLife_.Going()) {
        Vec2 way = enemyTarget_->transform.Position() - transform.Position();
        // Covers a share of the remaining angle: 0.02 seconds at speed 10 is a fifth of it, so the
        // turn slows down near the target.
        gun->SetRotation(LerpAngle(gun->Rotation(), AngleOf(way), Clock::delta * speedRotateLook));
    }
}

// The level of the ship's gun sets how many bullets the turret fires.
void TurretAttack::Shot() {
    Ref<GameLoader> loader = GameLoader::Instance();
    // Moving the old list in and clearing it lets its memory serve the next volley.
    volley_ = {gun->Up(), false, std::move(volley_.shots)};
    volley_.shots.clear();
    int level = loader->ship->shipAttack->currentLevelBulletUp;
    const PatternAction& action = turretActions[curretPattern_];
    action.data->Info(level, false).Fill(volley_);
    for (const ::Shot& shot : volley_.shots) {
        Ref<FrontBullet> copy = loader->SpawnBullet(bullet, firePoint->Position() + shot.offset);
        if (!copy)
            return;
        copy->SetHitInfor(objectBase->objectStat->atk.Value(), nullptr, objectBase);
        copy->Shoot(action.PatternType == ShotPatternType::Gun ? shot.speed : speedAttack, shot.direction);
    }
}
