#include "combat/bullets/front_bullet.h"
#include "combat/game_loader.h"

// A drone's bomb. It bursts on whatever it can hurt, or when its fuse has burnt down.
class Drone2Bullet : public FrontBullet {
public:
    Template<Explosioner> droneExplosion; // half as strong as the bomb itself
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
        if (Ref<Explosioner> blast =
                GameLoader::Instance()->SpawnExplosion(droneExplosion, transform.Position()))
            blast->SetHitInfor(hitInfor.damage.Value() / 2, nullptr, hitInfor.causer)
                .SetRadius(radiusBoom)
                .Explosioning();
    }

    float fuse_ = 0; // seconds left
};
COMPONENT(Drone2Bullet);
