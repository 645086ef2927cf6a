/*
 * Checks special rules of single bosses and their minions: data that must be refused, shields that
 * return, rages that reach or spare a place, and minions that fire, heal, hide or report. The
 * tests spawn a boss from its template, wait for a state or a condition, change one thing by hand
 * and look at the outcome. Dummies stand in for the ship or its shield and record the damage they
 * take. The ship itself is invulnerable, so long fights don't end early.
 */
#include "bosses/families/b03.h"
#include "bosses/families/b05.h"
#include "bosses/families/b08.h"
#include "bosses/mini_shield.h"
#include "bosses/minions/boss_minion.h"
#include "combat/dummy.h"
#include "combat/effects/character_effect.h"
#include "combat/effects/character_skill.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"

// Tests the rules of B01 to B08 that the attack table doesn't cover.
class FirstBossRules : public Arena {
protected:
    FirstBossRules() { ship->Get<ShipHitbox>()->invulnerableCheat = true; }

    void UntilState(const EnemyBase& boss, std::string_view state) {
        Until([&] { return boss.stateController.CurrentState() == state; });
    }
    // Searches below the loader's content instead of the run's enemy list, because the mother's
    // minions aren't in that list.
    template <class T> std::vector<Ref<T>> OnField() const {
        return loader->content->object.AllInChildren<T>(false);
    }
};

TEST_F(FirstBossRules, ABossWithFewerRowsThanPhasesIsRefused) {
    Ref<B08Base> mother = Spawn("bosses/b08")->Get<B08Base>();
    Ref<B08PairSkill> skill = mother->object.GetInChildren<B08PairSkill>();
    // Both checks must pass before the change, which proves that the later errors come from the
    // added phase alone. The boss and its skill each have to notice on their own that they now
    // have too few rows.
    EXPECT_NO_THROW(mother->Check(); skill->Check());
    mother->phases.push_back({10});
    EXPECT_THROW(mother->Check(), BadData);
    EXPECT_THROW(skill->Check(), BadData);
}

TEST_F(FirstBossRules, ANodeKilledRightAfterItsReturnDiesAgain) {
    Ref<MiniShieldBase> node = Spawn("bosses/b03")->Get<B03Base>()->shields.front();
    // The first round only lights the fire and kills the node. The second round starts with the
    // restored node, so a burn stack that outlived the death would show there.
    for (int life = 0; life < 2; ++life) {
        EXPECT_EQ(node->characterSkill->BurnStack(), 0) << "the fire ended with the node's death";
        node->characterSkill->AddCountdownEffect({{}, 100, 100, 0, 1});
        EXPECT_TRUE(node->object.GetInChildren<BurningStackEffect>()->Enabled());
        Kill(*node);
        AdvanceFrames(2);
        EXPECT_FALSE(node->object.Active());
        node->Restore();
    }
}

TEST_F(FirstBossRules, TheLionsRageReachesAShipAtItsUsualPlaceButNotAtTheLowerEdge) {
    Ref<BossBase> lion = Spawn("bosses/b03")->Get<BossBase>();
    UntilState(*lion, "Idle");
    // Set by hand, so that the lion goes into its rage without losing health to a milestone.
    lion->isInRageStatus = true;
    UntilState(*lion, "Rage");
    // Players hold the ship near the place where it starts, and mostly a little lower.
    Ref<Dummy> held = Dummy::Place(ship->transform.Position() + kDown, "Player", 0.3f);
    // Two units above the lower border: a borderH of 32 would give y = -14. The rage has to spare
    // this place, while the dummy near the ship's start must be hit within the same 15 seconds.
    Ref<Dummy> edge = Dummy::Place({0, 2 - ConfigIngameData::borderH / 2}, "Player", 0.3f);
    AdvanceSeconds(15);
    EXPECT_FALSE(held->taken.empty());
    EXPECT_TRUE(edge->taken.empty());
}

TEST_F(FirstBossRules, AShieldInFrontOfTheShipStopsTheBeetlesBeams) {
    Ref<EnemyBase> beetle = Spawn("bosses/b05");
    // Keeps only the attack whose beams start at the ship and move apart.
    beetle->Get<SkillAttack>()->skillAttacks.resize(1);
    UntilState(*beetle, "Attack");
    Vec2 place = ship->transform.Position();
    // Both circles have the same centre, and the shield's radius of 3 encloses the player's radius
    // of 1. Whatever comes from outside therefore meets the shield first.
    Ref<Dummy> behind = Dummy::Place(place, "Player", 1), shield = Dummy::Place(place, "ShieldShip", 3);
    // Waits for the whole attack to pass, so that a late beam counts too.
    UntilState(*beetle, "Move");
    EXPECT_FALSE(shield->taken.empty());
    EXPECT_TRUE(behind->taken.empty());
}

TEST_F(FirstBossRules, ABeetleWithAHeadTurnsOnlyTheHead) {
    Ref<B05Move> move = Spawn("bosses/b05")->Get<B05Move>();
    // Gives the beetle a head as its own child, which is what makes it turn that part instead of
    // its body.
    move->head = &Object::New("head", &move->object)->transform;
    UntilState(move->Owner<EnemyBase>(), "Attack");
    Vec2 toShip = (ship->transform.Position() - move->transform.Position()).Normalized();
    // Two unit vectors 0.1 apart differ by a little less than 6 degrees.
    EXPECT_LT(Distance(move->head->Right(), toShip), 0.1f);
    float before = move->head->Rotation();
    // Asks for far more than one step allows, and the head still moves by one degree only. The
    // body's rotation must stay exactly 0.
    move->Rotate(600);
    EXPECT_NEAR(move->head->Rotation() - before, 1, 0.01f) << "at most a degree a frame";
    EXPECT_EQ(move->transform.Rotation(), 0);
}

TEST_F(FirstBossRules, TheMothUnfoldsWhenARageEndsItsFlight) {
    Ref<BossBase> moth = Spawn("bosses/b07")->Get<BossBase>();
    UntilState(*moth, "Attack");
    UntilState(*moth, "Move");
    // Waits until the moth is nearly folded, so that the phase change interrupts the flight at its
    // worst moment. By the state PreRage the scale must be exactly 1 again.
    Until([&] { return moth->transform.LocalScale().x < 0.1f; });
    moth->ChangeToNextPhase();
    UntilState(*moth, "PreRage");
    EXPECT_EQ(moth->transform.LocalScale().x, 1);
}

TEST_F(FirstBossRules, TheMothersMinionsFireTwoRingsOnArrivalOrOneWhenShotDownAndComeBack) {
    Ref<B08Base> mother = Spawn("bosses/b08")->Get<B08Base>();
    auto lost = [&] {
        return std::ranges::count_if(mother->enemies, [](auto& young) { return young->isDie; });
    };
    size_t ring = size_t(mother->enemies.front()->numberBullet);
    // Without a collider the ship can't stop bullets, and the number on the field stays exact.
    ship->Get<Collider>()->SetEnabled(false);
    // The first minion to be lost is one that arrived. It leaves two rings behind, while one that
    // is shot down leaves a single ring.
    Until([&] { return lost() == 1; });
    EXPECT_EQ(OnField<FrontBullet>().size(), 2 * ring);
    // Removes the minions that are still flying, which would otherwise add their own rings later.
    // The bullets are cleared after this and not before, so nothing that these deaths leave behind
    // is counted below.
    for (const Ref<MESpecialB08Base>& young : mother->enemies)
        if (young->isMoveToTarget)
            young->ForceDie();
    loader->DespawnAllBullet();

    auto inSlot = std::ranges::find_if(mother->enemies, [](auto& young) { return !young->isDie; });
    Kill(**inSlot);
    AdvanceFrame();
    EXPECT_EQ(OnField<FrontBullet>().size(), ring);
    // Looks up the list's first lost minion after the kill. The wait below reads this list entry
    // anew at each step, so the mother must bring minions back within the same list and not
    // rebuild it.
    auto first = std::ranges::find_if(mother->enemies, [](auto& young) { return young->isDie; });
    EXPECT_NEAR(Until([&] { return !(*first)->isDie; }), mother->delaySpawn[0], 0.1f);
}

TEST_F(FirstBossRules, NothingHurtsTheMotherUntilAllHealersAreDead) {
    Ref<B08Base> mother = Spawn("bosses/b08")->Get<B08Base>();
    UntilState(*mother, "Attack");
    int most = mother->enemyStat->maxHP.Value();
    // Half of the health is taken directly. This starts the rage and also leaves room for healing,
    // which a full boss couldn't show.
    mother->characterHealth->HPReduce(most / 2);
    UntilState(*mother, "Rage");
    std::vector<Ref<MERageB08Base>> healers = OnField<MERageB08Base>();
    EXPECT_EQ(loader->enemies.size(), 1u) << "her minions aren't in the run's list";
    int before = mother->characterHealth->CurrentHp();
    AdvanceSeconds(healers.front()->deltaHealTime + 0.1f);
    // One pulse from each healer is expected. The share is rounded down per healer before it is
    // multiplied: with a maximum of 1050 and a share of 0.01, four healers give 4 * 10 = 40 and
    // not 42.
    EXPECT_EQ(mother->characterHealth->CurrentHp() - before,
              int(healers.size()) * int(healers.front()->valueHealPercent * float(most)));
    // The mother is checked before each kill, also when a single healer is left. The three frames
    // let a death take effect before the next look.
    for (const Ref<MERageB08Base>& healer : healers) {
        EXPECT_TRUE(mother->characterHitbox->IsInvulnerable());
        Kill(*healer);
        AdvanceFrames(3);
    }
    EXPECT_FALSE(mother->characterHitbox->IsInvulnerable());

    // The next rage reuses the healers.
    auto original = healers.front()->object.Original()->Get<MERageB08Base>();
    // The new healer is spawned from the same original as the dead ones and can be one of them,
    // with the points of its old line. Initialize has to empty them.
    Ref<MERageB08Base> next = engine::Spawn(original, &loader->content->object);
    next->Initialize();
    EXPECT_TRUE(next->lineEffect->points.empty()) << "the old line would show for a frame";
}

// A boss's skill lasts until each of its minions has called onEndBossAttack.
TEST_F(FirstBossRules, MinionsTellTheirBossOnceThatTheyAreDone) {
    // Runs six cases, with each kind of minion once left alone and once killed.
    for (const char* name : {"me01", "me02b08", "me03b08"})
        for (bool killed : {false, true}) {
            SCOPED_TRACE(name);
            int told = 0;
            auto original = LoadTemplate<BossMinion>(std::string("bosses/minions/") + name);
            Ref<BossMinion> minion = engine::Spawn(original, &loader->content->object);
            minion->SetInfo(100, 10);
            minion->Initialize();
            minion->onEndBossAttack = {&*loader, [&] { ++told; }};
            AdvanceSeconds(2);
            EXPECT_EQ(told, 0);
            if (killed)
                Kill(*minion);
            // A killed minion has to report almost at once. One that is left alone gets ten
            // seconds in all to finish. Exactly one report means that the end of the path and the
            // death don't both call back.
            AdvanceSeconds(killed ? 0.1f : 8);
            EXPECT_EQ(told, 1);
            EXPECT_FALSE(minion->object.Active());
        }
}

TEST_F(FirstBossRules, AMinionThatHidesReportsWhenItsAnimationIsOver) {
    Ref<BossMinion> minion = SpawnMinion<BossMinion>(LoadTemplate<BossMinion>("bosses/minions/me01"), {});
    minion->Initialize();
    AdvanceSeconds(1);
    bool hidden = false;
    minion->Hide({&*loader, [&] { hidden = true; }});
    // The tolerance of 0.04 seconds is a little more than two frames.
    EXPECT_NEAR(Until([&] { return hidden; }), minion->hideAnima.transitions.front().duration, 0.04f);
}

TEST_F(FirstBossRules, APushDoesntMoveAMinionOffItsPath) {
    Ref<EnemyBase> minion = Spawn("bosses/minions/me01");
    UntilState(*minion, "Attack");
    for (int frame = 0; frame < 180; ++frame) {
        const Vec2 before = minion->transform.Position();
        // Pushes nine times in 180 frames, each time toward a place one unit to the right. A push
        // that took effect in one frame would break the limit of 0.3.
        if (frame % 20 == 0)
            minion->enemyMove->Knockback(before + kRight);
        AdvanceFrame();
        ASSERT_LT(Distance(minion->transform.Position(), before), 0.3f) << frame;
    }
}
