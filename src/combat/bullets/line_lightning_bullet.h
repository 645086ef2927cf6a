#pragma once
#include "combat/bullets/front_bullet.h"

class LightningLineBolt;

// A part of a larger bullet. It hurts and ends like any other, but stays with its carrier and comes again with
// it.
class MiniLighiningCircle : public BulletBase {
public:
    FIELDS(BulletBase)
    void RemoveMe() override { object.SetActive(false); }
};

// Two circles that fly side by side with lightning between them. Only those parts hurt. The first circle to end
// puts the lightning out.
class LineLightningBullet : public FrontBullet {
public:
    std::vector<Ref<MiniLighiningCircle>> lightningCircles;
    Ref<MiniLighiningCircle> lightningLine;
    Ref<LightningLineBolt> lineBolt;
    FIELDS(FrontBullet, lightningCircles, lightningLine, lineBolt)

    void SetInfor(int damageCircle, int damageLine, const Ref<ObjectBase>& causer);

    void Initalize() override;
    bool IsBlockHit() const override { return true; }
    void OnFrame() override;
};
