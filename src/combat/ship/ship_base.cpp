/*
 * Joins the parts of the ship and runs its life cycle. Initialize stores the parts first, because
 * they reach each other through the ship. The state graph then calls them: the ship flies in,
 * changes between Idle and Move, and enters Dead from any state. There, Die either starts a
 * revival or lets the ship explode after a delay.
 */
#include "combat/ship/ship_base.h"
#include "app/sound_manager.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_health.h"
#include "combat/ship/ship_hitbox.h"
#include "combat/ship/ship_level.h"
#include "combat/ship/ship_move.h"
#include "combat/ship/ship_skill.h"
#include "combat/ship/ship_skin.h"
#include "combat/ship/ship_stat.h"
#include "foundation/event_dispatcher.h"

COMPONENT(ShipBase);

struct ShipStates : StateGraph {
    ShipStates() {
        Any().To("Dead", &ShipBase::IsDie);
        In("Appear")
            .Start(&ShipMove::StartMoveAppear)
            .End(&ShipMove::EndMoveAppear)
            .To("Idle", &ShipMove::HasFlownIn);
        // The ship fires in Idle and in Move, but only Move steers it.
        In("Idle").Update(&ShipAttack::Attack).To("Move", &ShipMove::CanMoveControl);
        In("Move")
            .Update(&ShipAttack::Attack, &ShipMove::MoveControl)
            .To("Idle", &ShipMove::HasMoveControlComplete);
        // Die sets isReviving itself while lives remain. Otherwise the ship stays in this state
        // until StartRevive is called.
        In("Dead").Start(&ShipBase::Die).To("Revive", &ShipBase::isReviving);
        // EndRevive clears isReviving. If it stayed true, the next death would leave Dead at once.
        In("Revive")
            .Start(&ShipMove::StartMoveReivive)
            .End(&ShipBase::EndRevive)
            .To("Idle", &ShipMove::HasFlownIn);
    }
};
const StateGraph& ShipBase::States() const { return StatesOf<ShipStates>(); }

void ShipBase::Check() const {
    if (!Get<ShipAttack>() || !Get<ShipHealth>() || !Get<ShipHitbox>() || !Get<ShipLevel>() ||
        !Get<ShipMove>() || !Get<ShipSkill>() || !Get<ShipSkin>() || !Get<ShipStat>())
        throw BadData("a ship needs ShipAttack, ShipHealth, ShipHitbox, ShipLevel, ShipMove, ShipSkill, "
                      "ShipSkin and ShipStat");
}

void ShipBase::Initialize() {
    shipAttack = Get<ShipAttack>();
    shipHealth = Get<ShipHealth>();
    shipHitbox = Get<ShipHitbox>();
    shipLevel = Get<ShipLevel>();
    shipMove = Get<ShipMove>();
    shipSkill = Get<ShipSkill>();
    shipSkin = Get<ShipSkin>();
    shipStat = Get<ShipStat>();

    shipHealth->onShowBar.Add(this, [this](bool shown) { shipHealthPoint->object.SetActive(shown); });

    CharacterBase::Initialize();
    shipLevel->Initialize();
    shipSkin->Initialize();
    // Sent last, so that listeners find the level and the skin initialised.
    EventDispatcher::Dispatch(EventKey::OnShipInitilized{this});
}

void ShipBase::AddChip(int chip) {
    chipCollection += chip;
    onChipChanged(chipCollection);
}

void ShipBase::Killing(CharacterBase& victim) {
    // Loops over a copy, because a card's action may change killMods and so invalidate the loop's
    // iterators.
    for (const auto& mod : std::vector(shipSkill->killMods))
        mod->ActionKill(*this, victim);
}

// ---- death and revival ------------------------------------------------------------------------------------

void ShipBase::Die() {
    if (shipLives > 0 || Run::Current().IsTrial()) { // a ship on trial always revives
        // With shipLives at 1, this death leaves 0 and revives the ship; the next one goes on to
        // the explosion, except on trial.
        SubLives();
        StartRevive();
        return;
    }
    shipHealth->onShowBar(false);
    shipPreDieEffect->SetActive(true);
    After(1, {this, &ShipBase::Explode});
    Run::Current().OnPlayerDie();
    // Empties onDie before calling the old handlers, so each runs for one death only.
    std::exchange(onDie, {})();
}

void ShipBase::Explode() {
    object.SetActive(false);
    CameraShakeManager::ShakeCamera(shakeType);
    shipPreDieEffect->SetActive(false);
    ExplodeAt(transform.Position());
    SoundManager::PlayShipDestroy();
}

void ShipBase::StartRevive() {
    // Needed after Explode, which disables the object.
    object.SetActive(true);
    isReviving = true;
    shipHealth->onShowBar(false);
    transform.SetPosition({0, -(ConfigIngameData::borderH * 0.5f + 2)});
    shipHealth->Revive();
    shipHitbox->Revive();
    shipSkill->Revive();
    SoundManager::PlayReward();
}

void ShipBase::SelfDestruction() {
    Destroy();
    object.Destroy();
}
