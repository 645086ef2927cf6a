#include "battle.h"

namespace {

// As a real bullet is made: it moves itself, strikes one kind of target, and goes home at the border.
class Bullet : public Component {
public:
    float speed = 5, acceleration = 0, minSpeed = 0;
    Vec2 direction = kUp;
    Symbol target = "Enemy";
    Ref<Collider> hitCollider;
    FIELDS(Component, speed, acceleration, minSpeed, direction, target, hitCollider)

    void Shoot(float newSpeed, Vec2 newDirection) {
        speed = newSpeed;
        direction = newDirection;
        transform.SetUp(direction);
    }
    void OnEnable() override {
        hasHit_ = false;
        hitCollider->SetEnabled(true);
    }
    void OnStep() override {
        transform.Move(direction * (speed * Clock::delta));
        speed = std::max(speed + acceleration * Clock::delta, minSpeed);
    }
    void OnEnter(Collider& other) override {
        static const Symbol kBorder = "Respawn";
        if (hasHit_)
            return;
        if (other.object.tag == kBorder)
            return Recycle(object);
        if (other.object.tag != target)
            return;
        hasHit_ = true;
        hitCollider->SetEnabled(false);
        if (Ref<IHitbox> hitbox = other.Get<IHitbox>())
            hitbox->TakeHit(1);
        Recycle(object);
    }

private:
    bool hasHit_ = false;
};

// An enemy's parts are called by its root, in a fixed order.
class Part : public Component {
public:
    float rate = 0.1f;
    FIELDS(Component, rate)
    virtual void Updating() { now += rate; }
    float now = 0;
};
class Mover : public Part {
public:
    Ref<Body> body;
    FIELDS(Part, body)
    void Updating() override {
        now += 0.02f;
        body->velocity = {std::sin(now), std::cos(now)};
    }
};
class Hitbox : public Part, public IHitbox {
public:
    FIELDS(Part)
    int taken = 0;
    void TakeHit(int damage) override { taken += damage; }
};
class Enemy : public Component {
public:
    std::vector<Ref<Part>> parts;
    FIELDS(Component, parts)
    void OnFrame() override {
        for (const Ref<Part>& part : parts)
            part->Updating();
    }
};
class Ship : public Component {
public:
    FIELDS(Component)
    int hits = 0, found = 0;
    void OnEnter(Collider&) override { ++hits; }
    void OnFrame() override { // its turrets look for the nearest enemy, wider and wider
        static const LayerMask kEnemies = "Enemy";
        for (float radius = 3; radius < 10; ++radius)
            found += !CastCircle(transform.Position(), radius, kUp, 10, kEnemies).empty();
    }
};

Ref<Object> Make(const char* name, const char* layer, Symbol tag, float radius) {
    Ref<Object> object = Object::New(name);
    object->SetActive(false);
    object->layer = layer;
    object->tag = tag;
    object->Add<Body>();
    object->Add<Collider>()->radius = radius;
    object->Add<Sprite>();
    return object;
}

} // namespace

Battle::Battle() : content_(Object::New("content")) {
    bullet_ = Make("bullet", "Effect", "Bullet", 0.15f);
    bullet_->Add<Bullet>()->hitCollider = bullet_->Get<Collider>();

    Ref<Object> enemy = Make("enemy", "Enemy", "Enemy", 0.8f);
    Ref<Mover> mover = enemy->Add<Mover>();
    mover->body = enemy->Get<Body>();
    enemy->Add<Enemy>()->parts = {enemy->Add<Part>(), mover, enemy->Add<Part>(), enemy->Add<Hitbox>()};
    for (int i = 0; i < 60; ++i)
        Spawn(enemy, content_.Find(), {Random::Range(-9.0f, 9.0f), Random::Range(0.0f, 17.0f)});

    Ref<Object> ship = Make("ship", "Ship", "Player", 0.3f);
    ship->Add<Ship>();
    ship->transform.SetPosition({0, -12});
    ship->SetActive(true);

    for (Vec2 side : {kLeft, kRight, kUp, kDown}) {
        Ref<Object> border = Make("border", "Default", "Respawn", 0);
        Ref<Collider> box = border->Get<Collider>();
        box->shape = Collider::Box;
        box->size = side.x != 0 ? Vec2{4, 60} : Vec2{40, 4};
        border->transform.SetPosition(side * Vec2{13, 21});
        border->SetActive(true);
    }

    RegisterPool(bullet_, kBullets + 100);
    flying_.reserve(kBullets);
}

Ref<Object> Battle::Fire() {
    Vec2 place{Random::Range(-9.0f, 9.0f), Random::Range(-17.0f, 17.0f)};
    Ref<Object> bullet = Spawn(bullet_, content_.Find(), place);
    Ref<Bullet> flight = bullet->Get<Bullet>();
    flight->Shoot(Random::Range(3.0f, 9.0f), DirectionOf(Random::Range(0.0f, 360.0f)));
    flight->target = ++fired_ % 4 ? "Player" : "Enemy";
    return bullet;
}

void Battle::Refill() {
    std::erase_if(flying_, [](const Ref<Object>& bullet) { return !bullet->Active(); });
    while (flying_.size() < kBullets)
        flying_.push_back(Fire());
}
