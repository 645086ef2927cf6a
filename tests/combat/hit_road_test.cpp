#include "combat/character_hitbox.h"
#include "combat/effects/character_skill.h"
#include "combat/game_loader.h"
#include "combat/run.h"
#include "engine/platform/frame.h"
#include <gtest/gtest.h>

namespace {

class PlayingRun : public Run {
public:
    // The run is a member of the fixture, so it is provided before any character exists and
    // withdrawn after the test's body has ended.
    PlayingRun() { Provide(*this); }
    ~PlayingRun() override { Withdraw(*this); }
    GameState State() const override { return state; }
    void OnRemoveEnemy(int) override { ++removed; }
    GameState state = GameState::Playing;
    int removed = 0;
};

class Target : public CharacterBase {
public:
    FIELDS(CharacterBase)
    std::vector<CharacterBase*> kills, assists;
    void Killing(CharacterBase& victim) override { kills.push_back(&victim); }
    void Assising(CharacterBase& victim) override { assists.push_back(&victim); }
    // Leaves the scene through the loader, which is how the death of a target reaches
    // OnRemoveEnemy of the run.
    void RemoveMe() override { GameLoader::Instance()->DespawnEnemy(*this); }
};

struct CountedEffect : IEffectAttackModable {
    int hits = 0;
    void EffectTo(CharacterBase&, const Ref<ObjectBase>&, const IntStat&, Vec2) override { ++hits; }
};

class HitRoad : public testing::Test {
protected:
    HitRoad() {
        Ref<Object> scene = Object::New("loader");
        loader = scene->Add<GameLoader>();
        loader->content = &scene->transform;
    }
    Ref<Target> Character() {
        Ref<Object> object = Object::New("target");
        object->tag = "Enemy";
        Ref<Target> target = object->Add<Target>();
        Ref<CharacterStat> stat = object->Add<CharacterStat>();
        stat->maxHP = 95;
        stat->atk = 10;
        object->Add<CharacterAttack>();
        object->Add<CharacterMove>();
        object->Add<CharacterHitbox>();
        object->Add<CharacterHealth>();
        object->Add<CharacterSkill>();
        object->Add<Collider>();
        // Comes last, when all components are in place and maxHP is set, so the health starts at
        // 95.
        target->Initialize();
        return target;
    }
    PlayingRun run;
    Ref<GameLoader> loader;
};

TEST_F(HitRoad, RoundsDamageUpAppliesAllEffectsAndCreditsTheKillAndTheAssist) {
    Ref<Target> victim = Character(), first = Character(), second = Character();
    auto effect = std::make_shared<CountedEffect>();
    HitInfor normal, critical;
    // The same effect is in the list twice and must run twice for one hit.
    normal.SetInfor(7, std::make_shared<HitEffects>(2, effect), first);
    // A chance of 100 makes each hit critical, so the result doesn't depend on luck: 7 * 1.5 =
    // 10.5.
    critical.SetInfor(7, nullptr, second, 100, 1.5f);
    victim->characterHitbox->TakeHit(normal, {});
    EXPECT_EQ(victim->characterHealth->CurrentHp(), 88);
    EXPECT_EQ(effect->hits, 2);
    victim->characterHitbox->TakeHit(critical, {});
    EXPECT_EQ(victim->characterHealth->CurrentHp(), 77); // the damage of 10.5 is rounded up
    // The percentage is taken from the maximum of 95, not from the 77 that are left.
    victim->characterHealth->AddHpByPercent(0.1f);
    EXPECT_EQ(victim->characterHealth->CurrentHp(), 87); // the heal of 9.5 is rounded up

    run.state = GameState::Pause;
    victim->characterHitbox->TakeHit(normal, {});
    EXPECT_EQ(victim->characterHealth->CurrentHp(), 87);
    run.state = GameState::Playing;

    // The victim still has 87 health, so the credit depends on the hits noted before: the last
    // attacker gets the kill and the earlier one the assist.
    victim->Die();
    EXPECT_EQ(second->kills.size(), 1u);
    EXPECT_EQ(first->assists.size(), 1u);
    EXPECT_EQ(run.removed, 1);
}

TEST_F(HitRoad, InvulnerabilityRunsOutAtDoubleSpeed) {
    Ref<Target> victim = Character();
    victim->characterHitbox->TurnOnInvulnerable(1, false);
    // One second at double speed is 30 frames, and the checks are one frame before and one after
    // that.
    AdvanceFrames(29);
    EXPECT_TRUE(victim->characterHitbox->IsInvulnerable());
    AdvanceFrames(2);
    EXPECT_FALSE(victim->characterHitbox->IsInvulnerable());
}

} // namespace
