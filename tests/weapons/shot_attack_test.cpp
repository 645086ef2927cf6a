#include "combat/bullets/bullet_base.h"
#include "combat/character_hitbox.h"
#include "combat/play_field.h"
#include "combat/range.h"
#include "combat/ship/ship_stat.h"
#include "weapons/bullets/front_bounce_bullet.h"
#include "weapons/shot_attack.h"

namespace {

class Guns : public Range {
protected:
    Guns() {
        FlyIn();
        ship->shipAttack->ChangeStateShot(true);
        ship->characterHitbox->TurnOnInvulnerable(-1, false);
    }
    void Take(const char* gun) {
        ship->shipAttack->AddAttackComponent(LoadTemplate<ShipAttackComponent>(gun));
    }
    ShotShipAttackComponent& Gun() {
        return dynamic_cast<ShotShipAttackComponent&>(*ship->shipAttack->currentAttackComponent);
    }
    int FramesToNextVolley() {
        const Ref<Particles>& muzzle = Gun().currentPattern->muzzles[0];
        muzzle->StopAndClear();
        int frames = 0;
        for (; !muzzle->Playing(); ++frames)
            AdvanceFrame();
        return frames;
    }
    // The table of the pattern with a single barrel.
    ShotBasicPatternData& Table() {
        return dynamic_cast<ShotBasicPatternData&>(*FindAsset<ShipPatternData>("ShotBasicPatternData"));
    }
};

TEST_F(Guns, KeepTheirPaceInWholeFrames) {
    for (auto [speed, frames] : {std::pair{3.5f, 18}, {4.0f, 15}, {5.0f, 12}, {10.0f, 6}, {7.0f, 9}}) {
        Table().patternInfos[0].attackSpeed = speed;
        Take("weapons/front");
        for (int volley = 0; volley < 5; ++volley) // the first one, too
            EXPECT_EQ(FramesToNextVolley(), frames) << speed;
    }
}

TEST_F(Guns, FollowTheirTableAndKeepWhatCardsHaveAdded) {
    const char* fan = "weapons/patterns/fan";
    ShotBasicPatternData& single = Table();
    auto& splitter =
        dynamic_cast<ShotSplitterPatternData&>(*FindAsset<ShipPatternData>("ShotSplitterPatternData"));
    single.patternInfos.resize(2);
    single.patternInfos[0].attackSpeed = 5;
    single.patternInfos[1].attackSpeed = 6;
    single.focusPatternInfos[1].attackSpeed = 10;
    splitter.focusPatternInfos[1].attackSpeed = 15;

    Take("weapons/front");
    ShipStat& stat = *ship->shipStat;
    stat.atkSpeed.AddModifier({1, StatModType::PercentAdd});
    EXPECT_EQ(stat.atkSpeed.Value(), 10);
    ship->shipAttack->BulletUp();
    EXPECT_EQ(stat.atkSpeed.Value(), 12);
    ship->shipAttack->Focus();
    EXPECT_EQ(stat.atkSpeed.Value(), 20);
    ship->shipAttack->ChangePattern(LoadTemplate<ShipPattern>(fan));
    EXPECT_EQ(stat.atkSpeed.Value(), 30);
    EXPECT_EQ(stat.dMPercent.Value(), splitter.focusPatternInfos[1].damagePercent);

    ship->shipAttack->currentLevelBulletUp = 50; // more than there are rows: it goes on firing the last
    ship->shipAttack->BulletUp();
    FramesToNextVolley();
    FramesToNextVolley();
}

// A quiet place: what stands there is hit by nothing but the shot.
struct Crowd : Guns {
    Crowd() {
        loader->DespawnAllBullet();
        for (const Ref<CharacterBase>& enemy : loader->enemies)
            enemy->object.SetActive(false);
    }
    Ref<CharacterBase> Enemy(size_t i, Vec2 place) {
        Ref<CharacterBase> enemy = loader->enemies[i];
        enemy->transform.SetPosition(place);
        enemy->object.SetActive(true);
        enemy->characterHitbox->onTakeHit.Add(this->ship.Find(), [this] { ++hits; });
        return enemy;
    }
    int hits = 0;
};

TEST_F(Crowd, IsStruckByLeapsUpToTheirCount) {
    ship->shipStat->bounce = 1;
    for (size_t i = 0; i < 3; ++i)
        Enemy(i, {float(i % 2) * 2, 2 + 3 * float(i)});
    Take("weapons/bounce");
    FramesToNextVolley();
    ship->shipAttack->ChangeStateShot(false);
    AdvanceSeconds(3);
    EXPECT_EQ(hits, 2);
}

TEST_F(Crowd, IsFoundByHomingShots) {
    Enemy(0, {3, 8});
    Take("weapons/homing");
    FramesToNextVolley();
    ship->shipAttack->ChangeStateShot(false);
    AdvanceSeconds(2);
    EXPECT_EQ(hits, 1);
}

} // namespace
