/*
 * Runs the mine attack. After a charge, each shot picks one landing place per kind, spawns a mine
 * at the boss and lets it fly there while its life already counts down. ShootBullet ties each
 * mine's onDestroy to OnBulletExplosion, which spawns the blast, and keeps the mine in thrown_ so
 * that StopAttack can take it back.
 */
#include "bosses/mine_skill.h"
#include "enemies/skills/scatter.h"

COMPONENT(BossMine);
COMPONENT(BossMineSkill);

void BossMine::Throw(Vec2 place, const BossMines& row) {
    // The flight is part of this time: with the defaults, a mine lies on the ground for 2.4 - 1.2
    // = 1.2 seconds.
    SetTimeLife(row.explosionTime);
    reach->SetActive(false);
    // Dividing by the mine's own scale cancels it out: radius 3 at scale 2 gives 1.5. The mine
    // must therefore have its final size before Throw.
    reach->transform.SetLocalScale(row.blastRadius / transform.Scale().x);
    Tween::Position(transform, place, row.bulletSpeed).OnComplete(this, [this] { reach->SetActive(true); });
}

void BossMineSkill::PreloadIngame() {
    for (const MineKind& kind : kinds) {
        kind.bulletPrefab->PreloadIngame();
        RegisterPool(kind.bulletPrefab, numberPreloadBullet);
        RegisterPool(kind.explosioner, numberPreloadExplosioner);
    }
}

Routine BossMineSkill::Steps() {
    const BossMines& row = Row();
    co_await Charge();
    // Kept across all shots, so a mine also keeps its distance from those of earlier shots.
    std::vector<Vec2> places;
    for (int shot = 0; shot < row.boomCount; ++shot) {
        Strike();
        for (MineKind& kind : kinds) {
            Vec2 place = FreePlace(kind.rangeSpawnBullet, places, distancePerBullet, 100);
            if (IsFree(place, places, distancePerBullet))
                places.push_back(place);
            else
                LogError("Break"); // no free place was found; the mine lands too close to another one
            ShootBullet(kind, place);
        }
        co_await Seconds(timePerShot);
    }
    co_await Seconds(row.explosionTime + row.bulletSpeed);
}

void BossMineSkill::ShootBullet(MineKind& kind, Vec2 place) {
    Ref<BossMine> mine =
        GameLoader::Instance()->SpawnBullet<BossMine>(kind.bulletPrefab, attack->transform.Position());
    if (!mine)
        return;
    kind.shotMove.Play();
    mine->SetHitInfor(Damage(WholeTimes(Row().damagePercent)), nullptr, attack->objectBase);
    mine->SetSize(scaleBoom);
    mine->Throw(place, Row());
    // The lambda holds a reference into `kinds`, so that vector must not be resized while mines
    // are out.
    mine->onDestroy.Add(this, [this, &kind](Vec2 where) { OnBulletExplosion(kind, where); });
    thrown_.Add(mine);
}

void BossMineSkill::OnBulletExplosion(const MineKind& kind, Vec2 place) const {
    if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(kind.explosioner, place))
        blast->SetHitInfor(Damage(Truncated(Row().damageExplosionPercent)), nullptr, attack->objectBase)
            .SetRadius(Row().blastRadius)
            .Explosioning();
}

void BossMineSkill::StopAttack() {
    BossSkill::StopAttack();
    for (MineKind& kind : kinds)
        kind.shotMove.Finish();
    thrown_.TakeBack([](const Ref<BossMine>& mine) { mine->RemoveMe(); });
}
