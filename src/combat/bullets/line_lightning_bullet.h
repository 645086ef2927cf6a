#pragma once
#include "combat/bullets/front_bullet.h"

class LightningLineBolt;

// A circle or the line of a LineLightningBullet. It is disabled instead of destroyed, because the next
// LineLightningBullet from the pool needs it.
class MiniLighiningCircle : public BulletBase {
public:
    FIELDS(BulletBase)
    void RemoveMe() override { object.SetActive(false); }
};

// Two circles that fly side by side, with lightning between them. The lightning ends as soon as one circle
// has ended.
class LineLightningBullet : public FrontBullet {
public:
    std::vector<Ref<MiniLighiningCircle>> lightningCircles;
    Need<MiniLighiningCircle> lightningLine;
    Need<LightningLineBolt> lineBolt;
    FIELDS(FrontBullet, lightningCircles, lightningLine, lineBolt)

    void SetInfor(int damageCircle, int damageLine, const Ref<ObjectBase>& causer);

    void Initalize() override;
    bool IsBlockHit() const override { return true; }
    void OnFrame() override;
};
