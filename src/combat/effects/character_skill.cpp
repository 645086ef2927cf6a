/*
 * Runs the burn on a character. AddCountdownEffect merges a new burn into the running one, and
 * Updating counts two timers: one for the whole burn, one for the gap between hits. A stack of 0
 * means no burn, and SetStack keeps the flames in line with it.
 */
#include "combat/effects/character_skill.h"
#include "combat/character_hitbox.h"
#include "combat/effects/character_effect.h"
#include "combat/ship/ship_stat.h"

COMPONENT(CharacterSkill);

void CharacterSkill::OnCreate() { flames_ = object.GetInChildren<BurningStackEffect>(); }

void CharacterSkill::SetStack(int stack) {
    stack_ = stack;
    if (flames_)
        flames_->ShowStack(stack);
}

void CharacterSkill::AddCountdownEffect(BurnEffect burn) {
    if (Ref<ShipStat> ship = burn.causer ? burn.causer->Get<ShipStat>() : nullptr) {
        burn.duration *= 1 + ship->burnDurationPercent.Value();
        // Rounds up: 10 damage with a bonus of 0.25 becomes 13.
        burn.damage = int(std::ceil((1 + ship->burnDamagePercent.Value()) * float(burn.damage)));
        burn.maxStack += ship->burnStack.Value();
    }
    if (stack_) {
        burn_.damage = std::max(burn_.damage, burn.damage);
        burn_.duration = std::max(burn_.duration, burn.duration);
        // The newest limit counts, even if it is lower; stacks above it stay. The hit timer is
        // left alone, so that repeated burns can't delay the next hit.
        burn_.maxStack = burn.maxStack;
        if (stack_ < burn_.maxStack)
            SetStack(stack_ + 1);
    } else {
        burn_ = burn;
        deltaBurnTimer_.StartCountdown(0);
        SetStack(1);
    }
    effectCountdowner_.StartCountdown(burn_.duration);
}

void CharacterSkill::Updating() {
    if (!stack_)
        return;
    // Taken before SetStack(0) can clear the stack, otherwise the last hit would deal 0.
    int damage = stack_ * burn_.damage;
    effectCountdowner_.Countdowning();
    deltaBurnTimer_.Countdowning();
    if (effectCountdowner_.IsTimeOut())
        SetStack(0); // the burn is over; its last hit may follow in this frame
    if (deltaBurnTimer_.IsCountdowning())
        return;
    // Restarted before the invulnerability check, so a hit on an invulnerable character is lost,
    // not postponed.
    deltaBurnTimer_.StartCountdown(burn_.deltaBurn);
    CharacterHitbox& victim = *Owner<CharacterBase>().characterHitbox;
    if (victim.IsInvulnerable())
        return;
    hit_.SetInfor(damage, nullptr, burn_.causer);
    victim.TakeHitDamage(hit_, transform.Position(), HitType::Burn);
}
