/*
 * Spawns a cluster of pieces that hit on their own but share one falling damage. The trap copies
 * its attack into each piece in SpawnParts. When a piece hits, it reports to its parent, which
 * halves the damage of the pieces that have not hit yet. The trap owns the pieces and recycles
 * them in Destroy.
 */
#include "enemies/traps/t01.h"
#include "enemies/crossing_states.h"
#include "enemies/enemy_move.h"
#include "foundation/random_helper.h"

COMPONENT(T01PartBase);
COMPONENT(T01Base);

// ---- a piece ----------------------------------------------------------------------------------------------

void T01PartBase::Initialize() { mySpriteRenderer->picture = RandomHelper::RandomInCollection(sprites); }

void T01PartBase::OnFrame() {
    // The slot number shifts the phase, so that the pieces don't all flash together. With
    // deltaEffect 1.5 and the clock at 3, slot 0 is at 0 and flashes with 0.7, while slot 1 is at
    // 1 and shows nothing. A flash fades out in 0.35 seconds.
    float since = std::fmod(float(Clock::now) + float(object.GetIdentity().slot), deltaEffect);
    mySpriteRenderer->flash = std::max(0.7f - 2 * since, 0.0f);
}

void T01PartBase::OnEnter(Collider& other) {
    Ref<IHitbox> victim = other.object.Get<IHitbox>();
    Ref<EnemyMove> enemy = other.object.Get<EnemyMove>();
    if (!victim || (enemy && myParent->sparesEnemies))
        return;
    hit_.SetInfor(atk, nullptr, this);
    victim->TakeHit(hit_, transform.Position());
    if (enemy)
        enemy->Knockback(transform.Position());
    // This comes after the hit, which must still use the piece's present damage.
    myParent->ReloadChildDamage(*this);
}

// ---- the cluster ------------------------------------------------------------------------------------------

const StateGraph& T01Base::States() const {
    // The pieces come with the trap's own spawning, in the same state.
    struct T01States : CrossingStates<TrapBase> {
        T01States() { In("Start").Start(&TrapBase::Spawn, &T01Base::SpawnParts); }
    };
    return StatesOf<T01States>();
}

void T01Base::Check() const {
    int sum = 0;
    for (const T01PartRandomSize& size : randomSizes)
        sum += size.percent;
    if (!randomSizes.empty() && sum != 100)
        throw BadData("the percents of randomSizes must add up to 100");
}

void T01Base::PreloadIngame() {
    TrapBase::PreloadIngame();
    for (const T01PartRandomSize& size : randomSizes)
        RegisterPool(size.partTemplate, numberPreload);
}

void T01Base::SpawnParts() {
    for (int i = 0; i < numberPart; ++i) {
        const T01PartRandomSize& size = randomSizes.at(size_t(RandomHelper::RandomWithPercent(randomSizes)));
        Ref<T01PartBase> part =
            ::Spawn(size.partTemplate, &object, transform.Position() + Random::InsideCircle(randomRadius));
        // The damage and the parent must be set before the piece touches anything, because OnEnter
        // uses both.
        part->atk = objectStat->atk.Value();
        part->myParent = this;
        part->Initialize();
        parts_.push_back(part);
    }
}

// Integer division drops the remainder: pieces with 101 go to 50 after the first hit and to 25
// after the second. The piece that hit is listed first, so it keeps its own value.
void T01Base::ReloadChildDamage(T01PartBase& touched) {
    partTriggered_.push_back(&touched);
    for (const Ref<T01PartBase>& part : parts_)
        if (std::ranges::find(partTriggered_, part) == partTriggered_.end())
            part->atk /= 2;
}

// Both lists must be emptied, or a trap that is used again would still hold pieces of its last
// life.
void T01Base::Destroy() {
    for (const Ref<T01PartBase>& part : parts_)
        Recycle(part->object);
    parts_.clear();
    partTriggered_.clear();
    TrapBase::Destroy();
}
