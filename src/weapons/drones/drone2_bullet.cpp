#include "combat/bullets/explosioner.h"
#include "combat/bullets/front_bullet.h"
#include "combat/game_loader.h"
#include "foundation/event_dispatcher.h"

// The blast of a drone's bomb. If the event ExplosionObject is sent during the blast, the blast moves to the
// event's Position and explodes again.
class Drone2Explosion : public Explosioner {
public:
    FIELDS(Explosioner)

    void InitData(const EventKey::ExplosionObject& blast) {
        transform.SetPosition(blast.Position);
        SetHitInfor(blast.Damage, nullptr, blast.Causer).SetRadius(blast.radius).Explosioning();
    }
    void OnCreate() override {
        Explosioner::OnCreate();
        EventDispatcher::AddListener<EventKey::ExplosionObject>(this, &Drone2Explosion::OnExplosionObject);
    }

private:
    void OnExplosionObject(const EventKey::ExplosionObject& blast) {
        if (object.Active()) // a blast in the pool must not explode
            InitData(blast);
    }
};
COMPONENT(Drone2Explosion);

// A drone's bomb. It explodes when it hits a target, or after `timeLife` seconds.
class Drone2Bullet : public FrontBullet {
public:
    Need<Drone2Explosion> droneExplosion; // deals half of the bomb's own damage
    float radiusBoom = 5, timeLife = 3;
    FIELDS(FrontBullet, droneExplosion, radiusBoom, timeLife)

    void Initalize() override {
        FrontBullet::Initalize();
        fuse_ = timeLife;
    }
    void OnStep() override {
        FrontBullet::OnStep();
        fuse_ -= Clock::kStep * Clock::scale;
        if (fuse_ > 0)
            return;
        SpawnBoomExplosion();
        Destroy();
    }
    void Hit(Collider& other) override {
        if (other.object.Get<IHitbox>())
            SpawnBoomExplosion();
        FrontBullet::Hit(other);
    }

private:
    void SpawnBoomExplosion() const {
        Vec2 place = transform.Position();
        if (Ref<Explosioner> blast = GameLoader::Instance()->SpawnExplosion(droneExplosion, place))
            blast->Get<Drone2Explosion>()->InitData(
                {place, radiusBoom, hitInfor.damage.Value() / 2, hitInfor.Causer()});
    }

    float fuse_ = 0; // seconds until the explosion
};
COMPONENT(Drone2Bullet);
