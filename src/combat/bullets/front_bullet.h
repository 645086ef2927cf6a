#pragma once
#include "combat/bullets/bullet_base.h"

// A bullet that flies straight or in waves, and can speed up or slow down.
class FrontBullet : public BulletBase {
public:
    float rotateSpeed = 0; // degrees a second; turns the sprite
    FIELDS(BulletBase, rotateSpeed)

    static constexpr float kNoMinimum = std::numeric_limits<float>::lowest();
    virtual void Shoot(float speed, Vec2 direction, float acceleration = 0, float minSpeed = kNoMinimum);
    void Shoot(float speed, float rotation); // the speed stat isn't added
    // Flies in a sine wave of `cycles` a second; with `r2l` it swings left first. The speed stat isn't added.
    void Shoot(float speed, Vec2 direction, float amplitude, float cycles, bool r2l);

    void Initalize() override;
    void OnStep() override;

protected:
    float speed = 0, accelerationSpeed = 0, minSpeed = kNoMinimum;
    Vec2 direction = kUp;
    float spin = 0; // the current rotateSpeed

private:
    struct Wave {
        Vec2 side; // points to one side of the bullet's way; its length is the amplitude
        float cycles = 0, time = 0;
        float At() const { return std::sin(2 * kPi * cycles * time); }
    } wave_;
};
