/*
 * Runs a character through its parts: Initialize finds and starts them, Updating drives them each
 * frame, and Destroy stops them. The health part sends its changes through SetCurrentHp, which
 * keeps them in range and tells the listeners. IsDie only reads the result; Die rewards the
 * causers, raises onDie and removes the character. Initialize must come first, because the other
 * steps use the parts that it finds.
 */
#include "combat/character_base.h"
#include "combat/character_hitbox.h"
#include "combat/effects/character_effect.h"
#include "combat/effects/character_skill.h"
#include "combat/game_loader.h"
#include "combat/view/text_showup_manager.h"

COMPONENT(CharacterStat);
COMPONENT(CharacterAttack);
COMPONENT(CharacterMove);
COMPONENT(CharacterHealth);

void CharacterBase::PreloadIngame() {
    ObjectBase::PreloadIngame();
    // Looks the part up itself, because characterEffect is empty until Initialize has run.
    if (Ref<CharacterEffect> effect = Get<CharacterEffect>())
        effect->PreloadIngame();
    RegisterPool(explosion, numberExplosion);
}

void CharacterBase::Initialize() {
    // All parts are found before the first one starts, because they use each other: the health
    // reads its maximum from characterStat.
    characterStat = Get<CharacterStat>();
    characterHitbox = Get<CharacterHitbox>();
    characterHealth = Get<CharacterHealth>();
    characterSkill = Get<CharacterSkill>();
    characterEffect = Get<CharacterEffect>();

    ObjectBase::Initialize();
    characterHealth->Initialize();
    characterSkill->Initialize();
    if (characterEffect)
        characterEffect->Initialize();
}

void CharacterBase::Updating() {
    ObjectBase::Updating();
    characterHealth->Updating();
    // Adds the turns beyond the first: one at the default of 2, none if an override returns 1.
    for (int turn = 1; turn < HitboxTurns(); ++turn)
        characterHitbox->Updating();
    characterSkill->Updating();
    if (characterEffect && Clock::delta) // effects stand still in a pause
        characterEffect->Updating();
}

void CharacterBase::Destroy() {
    if (!IsInitialized())
        return;
    ObjectBase::Destroy();
    characterHealth->Destroy();
    characterSkill->Destroy();
    if (characterEffect)
        characterEffect->Destroy();
}

bool CharacterBase::IsDie() const { return characterHealth->CurrentHp() <= 0; }

void CharacterBase::Die() {
    CameraShakeManager::ShakeCamera(shakeType);
    if (Ref<ObjectBase> killer = characterHitbox->lastCauser)
        killer->Killing(*this);
    // Loops over a copy, so the loop stays valid if a call to Assising changes the hitbox's list.
    for (const Ref<ObjectBase>& helper : std::vector(characterHitbox->assisCausers))
        if (helper)
            helper->Assising(*this);
    // Empties onDie before the call, so a listener added while it runs is kept for later and no
    // listener is called twice.
    Event<> died = std::exchange(onDie, {});
    died();
    RemoveMe();
}

void CharacterBase::ExplodeAt(Vec2 position) {
    if (Ref<GameLoader> loader = GameLoader::Instance())
        loader->SpawnEffectExplosions(explosion, position, numberExplosion, radiusExplosion, deltaExplosion);
}

// ---- health -----------------------------------------------------------------------------------------------

int CharacterHealth::MaxHp() const {
    return std::max(Owner<CharacterBase>().characterStat->maxHP.Value(), 1); // never 0, even with modifiers
}
void CharacterHealth::Initialize() { SetCurrentHp(MaxHp()); }
float CharacterHealth::GetPercentHPRemain() const { return float(currentHP_) / float(MaxHp()); }

void CharacterHealth::SetCurrentHp(int hp) {
    hp = std::clamp(hp, 0, MaxHp());
    // Listeners hear only of real changes: healing 20 at 90 of 100 reports 100 and a share of 1,
    // and healing again at 100 reports nothing.
    if (hp == currentHP_)
        return;
    currentHP_ = hp;
    onHpChanged(hp, GetPercentHPRemain());
}

// Shows `amount` as a floating text. `amount` can be larger than the real change, because the hit points stop
// at 0 and at the maximum.
static void ShowChange(const CharacterHealth& health, bool heals, int amount, HitType type) {
    Vec2 place = health.transform.Position();
    if (heals)
        TextShowupManager::ShowHealingText("+ " + ShortNumber(amount), place);
    else
        TextShowupManager::ShowHitText(type, " " + ShortNumber(amount), place);
}

void CharacterHealth::AddHp(int hp) {
    SetCurrentHp(currentHP_ + hp);
    ShowChange(*this, hp > 0, hp, HitType::Normal);
}

void CharacterHealth::AddHpByPercent(float percent) {
    // Rounds up: 10% of 55 heals 6, but -10% takes only 5. So the smallest heal gives 1 point,
    // while a loss of less than 1 point takes none.
    int amount = int(std::ceil(float(MaxHp()) * percent));
    SetCurrentHp(currentHP_ + amount);
    ShowChange(*this, percent >= 0, amount, HitType::Burn);
}

void CharacterHealth::AddFullHP() {
    // Read before the change, so that the text shows the real gain: 70 for a character at 30 of
    // 100.
    int before = currentHP_;
    SetCurrentHp(MaxHp());
    ShowChange(*this, true, MaxHp() - before, HitType::Normal);
}
