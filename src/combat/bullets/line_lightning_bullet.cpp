/*
 * The bullet itself only flies and draws the bolt; its circles and its line are bullets of their
 * own that deal the damage. SetInfor gives them their hits and makes the end of any circle disable
 * the line.
 */
#include "combat/bullets/line_lightning_bullet.h"
#include "combat/effects/lightning.h"

COMPONENT(MiniLighiningCircle);
COMPONENT(LineLightningBullet);

void LineLightningBullet::Initalize() {
    FrontBullet::Initalize();
    // Parts that ended in an earlier flight were only disabled, so they are switched on again
    // here.
    lightningLine->object.SetActive(true);
    lightningLine->Initalize();
    for (const Ref<MiniLighiningCircle>& circle : lightningCircles) {
        circle->object.SetActive(true);
        circle->Initalize();
    }
}

void LineLightningBullet::SetInfor(int damageCircle, int damageLine, const Ref<ObjectBase>& causer) {
    lightningLine->SetHitInfor(damageLine, nullptr, causer);
    for (const Ref<MiniLighiningCircle>& circle : lightningCircles) {
        circle->SetHitInfor(damageCircle, nullptr, causer);
        // Initalize clears these listeners, so SetInfor is needed after it in each flight.
        circle->onDestroy.Add(this, [this] { lightningLine->object.SetActive(false); });
    }
}

void LineLightningBullet::OnFrame() {
    if (lightningLine->object.Active())
        lineBolt->Draw(lightningCircles.front()->transform.Position(),
                       lightningCircles.back()->transform.Position());
}
