#pragma once
#include "combat/bullets/front_bullet.h"

class LightningLineBolt;

// A circle or the line of a LineLightningBullet. When it ends, it is only disabled, because it is used again
// at the next spawn of the whole bullet.
class MiniLighiningCircle : public BulletBase {
public:
    FIELDS(BulletBase)
    void RemoveMe() override { object.SetActive(false); }
};

// Two circles that fly side by side, with lightning between them. Only the circles and the lightning hurt.
// When the first circle ends, the lightning ends, too.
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
