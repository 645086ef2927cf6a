#include "enemies/skills/shot_skill.h"

Routine ShotSkillBase::Volleys(int number, float pause) {
    for (int volley = 0; volley < number; ++volley) {
        Strike();
        Volley();
        co_await Seconds(pause);
    }
}

void ShotSkillBase::Load(BulletBase& bullet, float factor) const {
    bullet.SetHitInfor(Damage(), nullptr, attack->objectBase);
    if (factor != 1)
        bullet.hitInfor.damage.AddModifier({factor - 1, StatModType::PercentMult});
}

void ShotSkillBase::Preload(const Ref<BulletBase>& bullet) const {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}
