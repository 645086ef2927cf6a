/*
 * Times the volleys and prepares the bullets. Volleys shows each strike and then calls the derived
 * class's Volley, while Load and Preload serve the ShotSkill template.
 */
#include "enemies/skills/shot_skill.h"

Routine ShotSkillBase::Volleys(int number, float pause) {
    for (int volley = 0; volley < number; ++volley) {
        Strike();
        Volley();
        co_await Seconds(pause);
    }
}

void ShotSkillBase::Load(BulletBase& bullet, Share share) const {
    bullet.SetHitInfor(Damage(share), nullptr, attack->objectBase);
}

void ShotSkillBase::Preload(const Ref<BulletBase>& bullet) const {
    bullet->PreloadIngame();
    RegisterPool(bullet, numberPreload);
}
