/*
 * Plays short campaign runs of one to three hand-made waves and checks what each kind of wave
 * spawns, when it ends and what it pays. Ranges with equal ends and rates of 100 take chance out
 * of the results. Where a moment matters, the field is checked just before and just after it. The
 * last two tests need no run and work on the campaign's data alone.
 */
#include "checks.h"
#include "combat/character_hitbox.h"
#include "combat/effects/character_skill.h"
#include "combat/ship/ship_attack.h"
#include "economy/inventory.h"
#include "enemies/enemy_data.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/bonus_wave.h"
#include "runs/campaign/boss_wave.h"
#include "runs/campaign/trap_wave.h"
#include "runs/campaign/tutorial_wave.h"
#include "runs/waves.h"

TEST_F(Waves, BringABossThatHasNotComeYet) {
    auto ranks = EnemyData::Instance()->enemies[4].typeEnemies;
    // Only two bosses exist for three waves, so the second wave must bring the one that is left
    // and the third has to repeat one.
    EnemyData::Instance()->bosses = {{{}, ranks[0]}, {{}, ranks[1]}};
    for (int i = 0; i < 3; ++i)
        Add<BossConquerorWaveData>().bossIds = {1, 2};
    Play();
    Ref<Object> first = OnlyEnemy();
    EXPECT_EQ(Enemies(), 1);
    KillAll();
    ASSERT_TRUE(BeginWave(2));
    EXPECT_NE(OnlyEnemy(), first);
    EXPECT_FALSE(run->Ship()->shipAttack->CanShot()) << "the ship waits until the boss has flown in";
    KillAll();
    ASSERT_TRUE(BeginWave(3)) << "both bosses have come, so one comes again";
    KillAll();
    EXPECT_TRUE(Until(10, [&] { return run->State() == GameState::Win; }));
}

TEST_F(Waves, CanBeSkippedByADeveloper) {
    // Two species tell the waves apart: an enemy of the first wave that outlived the cheat would
    // have another name.
    for (int species : {5, 3}) {
        auto& wave = Add<BasicConquerorWaveData>();
        wave.enemyIds = {species};
        wave.difficultPercents.typePercents = {{EnemyType::Normal, 100}};
    }
    Play();
    run->NextWaveCheat();
    AdvanceSeconds(2);
    for (const Ref<CharacterBase>& enemy : run->gameLoader->enemies)
        EXPECT_EQ(enemy->object.name.Text(), "e03-normal");
    EXPECT_EQ(run->Mode().CurrentWave(), 2);
}

TEST_F(Waves, GoOnWhenNothingCanBeSpawned) {
    ExpectErrors(2); // one error from the loader, one from the wave
    // The only miniboss is empty, so the wave brings nothing onto the field and must still end in
    // a win.
    EnemyData::Instance()->minibosses = {{}};
    Add<MinibossConquerorWaveData>().minibossIds = {1};
    Begin();
    EXPECT_TRUE(Until(20, [&] { return run->State() == GameState::Win; }));
}

TEST_F(Waves, TheIntroductionSendsALastEnemy) {
    TutorialWaveData& wave = Add<TutorialWaveData>();
    wave.e01 = LoadTemplate<EnemyBase>("enemies/e01-normal");
    wave.e02 = LoadTemplate<EnemyBase>("enemies/e05-elite");
    wave.numberE01 = 4;
    Play();
    EXPECT_EQ(Enemies(), 4);
    KillAll();
    // The last enemy is due three seconds after the others are gone: none at 2.9 seconds, one at
    // 3.1.
    AdvanceSeconds(2.9f);
    EXPECT_EQ(Enemies(), 0);
    AdvanceSeconds(0.2f);
    ASSERT_EQ(Enemies(), 1);
    EXPECT_EQ(OnlyEnemy(), &wave.e02->object);
    auto allTaken = [&] { return run->gameLoader->drops.empty(); };
    EXPECT_TRUE(Until(5, allTaken));
    EXPECT_EQ(run->Ship()->chipCollection, 6) << "three pickups of two coins";
    KillAll();
    // Gives the drops time to appear. An empty list right after KillAll() could end the wait
    // before the coins are counted.
    AdvanceSeconds(0.5f);
    EXPECT_TRUE(Until(5, allTaken));
    EXPECT_EQ(run->Ship()->chipCollection, 11);
}

TEST_F(Waves, ATrapWaveEndsWhenItsTimeIsOut) {
    TrapConquerorWaveData& wave = Add<TrapConquerorWaveData>();
    wave.waveTime = {6, 6};
    wave.trapIds = {1};
    wave.trapDifficultPercents.typePercents = {{EnemyType::Elite, 100}};
    Play();
    // A lost run would not reach Win, so the ship must outlast the traps.
    run->Ship()->characterHitbox->TurnOnInvulnerable(-1, false);
    AdvanceSeconds(4.9f);
    EXPECT_EQ(run->gameLoader->traps.size(), 4u);
    // Now 5.9 seconds have passed since Play(), and the run must still go on.
    AdvanceSeconds(1);
    EXPECT_FALSE(run->Ship()->shipAttack->CanShot());
    EXPECT_EQ(run->State(), GameState::Playing);
    EXPECT_TRUE(Until(3, [&] { return run->State() == GameState::Win; }));
}

TEST_F(Waves, ChestsPayTheirCoins) {
    BonusWaveData& wave = Add<BonusWaveData>();
    wave.chestCount = wave.maxChestInCamera = wave.waveTime = {1, 1};
    wave.chipPercent = {1, 1.6f, 3.6f}; // the wave has ten coins, so the chests pay 10, 16 and 36
    const struct {
        // One rate for each type of chest: {0, 0, 100} leaves only the third, and 3.6 times ten
        // coins makes 36.
        std::vector<int> kinds;
        int hitPoints, coins;
    } cases[] = {{{100}, 400, 10}, {{0, 100}, 800, 16}, {{0, 0, 100}, 1500, 36}};
    for (const auto& [kinds, hitPoints, coins] : cases) {
        wave.chestTypeRate = kinds;
        // Back to the first zone: each win leads to the next one.
        ConquerorData::Instance()->currentZoneIndex = 0;
        Begin();
        ASSERT_TRUE(Until(20, [&] { return run->gameLoader->ChestCount() == 1; }));
        Ref<CharacterBase> chest = run->gameLoader->chests[0]->Get<CharacterBase>();
        // A shot would also take hit points, so the ship stops firing and bullets in flight go,
        // which leaves the burning alone to be tested.
        run->Ship()->shipAttack->ChangeStateShot(false);
        run->gameLoader->DespawnAllBullet();
        chest->characterSkill->AddCountdownEffect({run->Ship(), 9, 0.1f, 999, 1});
        AdvanceSeconds(0.5f);
        EXPECT_EQ(chest->characterHealth->CurrentHp(), hitPoints) << "burning doesn't hurt a chest";
        chest->characterHealth->SetCurrentHp(0);
        EXPECT_TRUE(Until(10, [&] { return run->State() == GameState::Win; }));
        ASSERT_EQ(run->ItemClaimedCollector().size(), 1u);
        EXPECT_EQ(run->ItemClaimedCollector()[0].a, coins);
    }
}

// An event raises a value of the wave, such as the number of enemies, by a share: 0.5 adds half.
TEST_F(Waves, AreMadeHarderByEvents) {
    SetEventWaveData event;
    event.eventRules = {{EventWaveData::LimitEventWaveData, 0.5f},
                        {EventWaveData::HpEventWaveData, 9}, // no effect: a later rule is for the same value
                        {EventWaveData::HpEventWaveData, 1}};
    BasicConquerorWaveData& wave = Add<BasicConquerorWaveData>();
    wave.setEventRules = {&event};
    wave.enemyIds = {5};
    wave.configModeWaves.limitRange = {3, 3};
    wave.difficultPercents.typePercents = {{EnemyType::Normal, 100}};
    Play();
    // Three enemies and half as many again make 4.5, which counts as five.
    EXPECT_EQ(Enemies(), 5);
    // A share of 1 doubles 400 hit points. If the rule with 9 counted as well, the value would be
    // far above 800.
    EXPECT_EQ(run->gameLoader->enemies[0]->characterStat->maxHP.Value(), 800);
}

// New enemies come after 2.25 seconds if three of four are left, and after 0.75 seconds if one is left.
TEST_F(Waves, AreRefilledSoonerWhenFewerEnemiesAreLeft) {
    BasicConquerorWaveData& wave = Add<BasicConquerorWaveData>();
    wave.enemyIds = {12};
    wave.configModeWaves.limitRange = {4, 4};
    wave.difficultPercents.typePercents = {{EnemyType::Normal, 100}};
    Play();
    run->Ship()->shipAttack->ChangeStateShot(false);
    for (auto [gone, seconds] : {std::pair(1, 2.25f), {3, 0.75f}}) {
        // Index 0 is used each time, so the loop relies on SelfDestruction() taking the enemy off
        // the list at once.
        for (int i = 0; i < gone; ++i)
            run->gameLoader->enemies[0]->SelfDestruction();
        AdvanceSeconds(seconds - 0.1f);
        EXPECT_EQ(Enemies(), 4 - gone);
        AdvanceSeconds(0.2f);
        EXPECT_EQ(Enemies(), 4);
    }
}

TEST_F(Waves, ClearedWavesOfALostRunCountAndTheRecordNeverFalls) {
    for (int i = 0; i < 3; ++i) {
        BasicConquerorWaveData& wave = Add<BasicConquerorWaveData>();
        wave.enemyIds = {5};
        wave.difficultPercents.typePercents = {{EnemyType::Normal, 100}};
    }
    // Lost in wave 3, the run has cleared two waves. Lost in wave 1, it has cleared none, and the
    // record must stay 2.
    for (int lostIn : {3, 1}) {
        Play();
        for (int wave = 2; wave <= lostIn; ++wave) {
            run->NextWaveCheat();
            ASSERT_TRUE(BeginWave(wave));
        }
        run->Lose();
        EXPECT_EQ(ConquerorData::Instance()->zoneDatas[0].highestWave, 2);
    }
}

TEST(Campaign, GivesItsRerollsOnce) {
    auto campaign = ConquerorData::Instance();
    const int before = Inventory::Instance()->GetItem(ItemId::Reroll).a;
    campaign->Reset();
    campaign->AfterLoad();
    // Saved after the gift, so loading it must bring back that the rerolls were given: ten more,
    // not twenty.
    const JSONNode saved = campaign->ToJSON();
    campaign->Reset();
    campaign->FromJSON(saved);
    campaign->AfterLoad();
    EXPECT_EQ(Inventory::Instance()->GetItem(ItemId::Reroll).a, before + 10);
}

TEST(Campaign, AZoneStaysWonWhenAnUpdateTakesAWaveFromIt) {
    ZoneData& zone = ConquerorData::Instance()->zoneDatas[0];
    zone.highestWave = zone.MaxWave();
    zone.waveDatas.pop_back();
    // If the zone had ten waves, its record of ten now stands against nine, so a record above the
    // last wave must count as a win.
    EXPECT_TRUE(zone.IsWon());
}
