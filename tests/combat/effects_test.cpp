/*
 * Tests burns, beams, lightning and blasts, with one test of slow motion among them. The burn
 * tests use the scene of Range and note the frame and damage of each hit that the victim reports.
 * The beam, lightning and blast tests build their own scenes, mostly of Dummy targets, step
 * through the frames and then compare what each target has taken. A second is 60 frames
 * throughout.
 */
#include "combat/bullets/explosioner.h"
#include "combat/bullets/line_lightning_bullet.h"
#include "combat/character_hitbox.h"
#include "combat/dummy.h"
#include "combat/effects/character_skill.h"
#include "combat/effects/laser.h"
#include "combat/effects/lightning.h"
#include "combat/range.h"
#include "combat/ship/ship_stat.h"
#include "combat/view/slow_time.h"

namespace {

using Damages = std::vector<int>;

// ---- fire

class Fire : public Range {
protected:
    Fire() : victim(loader->enemies[0]) {
        victim->characterHitbox->onTakeHit.Add(ship.Find(), [this](int damage) {
            ticks.push_back({frame, damage});
        });
    }
    // The frame number runs on from call to call and rises after AdvanceFrame, so a hit in the
    // very first frame is noted as frame 0. Rounding keeps a product such as 0.9 * 60 from losing
    // a frame.
    void Burn(float seconds) {
        for (int end = frame + int(std::lround(seconds * 60)); frame < end; ++frame)
            AdvanceFrame();
    }
    Ref<CharacterBase> victim;
    struct Tick {
        int frame, damage;
        friend bool operator==(const Tick&, const Tick&) = default;
        friend std::ostream& operator<<(std::ostream& out, const Tick& t) {
            return out << t.damage << " in frame " << t.frame;
        }
    };
    std::vector<Tick> ticks;
    int frame = 0;
};

TEST_F(Fire, TicksAtOnceAndAsLongAsItBurns) {
    ship->shipStat->burnDurationPercent.SetBaseValue(0.5f);
    ship->shipStat->burnDamagePercent.SetBaseValue(0.25f);
    // The ship's bonuses stretch the duration from 1 to 1.5 seconds and raise the damage from 10
    // to 12.5. Frame 90 is the very end of the burn and brings no further hit.
    victim->characterSkill->AddCountdownEffect({ship, 1, 0.5f, 10, 1});
    Burn(3);
    EXPECT_EQ(ticks, (std::vector<Tick>{{0, 13}, {30, 13}, {60, 13}})); // each hit deals 12.5, rounded up
}

TEST_F(Fire, IsStackedUpToTheNewestLimit) {
    CharacterSkill& skill = *victim->characterSkill;
    skill.AddCountdownEffect({{}, 1, 0.5f, 10, 1});
    // Each pair is the limit of the added burn and the stack expected after it. A limit of 2
    // doesn't shrink a stack of 3, and a limit of 4 lets it grow again.
    for (auto [limit, stack] : {std::pair{1, 1}, {3, 2}, {3, 3}, {3, 3}, {2, 3}, {4, 4}}) {
        // This burn is weaker, so the damage and duration of the first burn stay.
        skill.AddCountdownEffect({{}, 0.5f, 9, 5, limit});
        EXPECT_EQ(skill.BurnStack(), stack);
    }
    // The renewal comes at frame 54, so the burn ends at frame 114 instead of 60. This adds the
    // hits at 60 and 90 but none at 120. Each deals 4 * 10, still 30 frames apart in spite of the
    // 9 in the newer burns.
    Burn(0.9f);
    skill.AddCountdownEffect({{}, 0.5f, 9, 5, 4}); // the burn now lasts one more second
    Burn(2);
    EXPECT_EQ(ticks, (std::vector<Tick>{{0, 40}, {30, 40}, {60, 40}, {90, 40}}));
    EXPECT_EQ(skill.BurnStack(), 0);
}

TEST_F(Fire, DoesNotHurtTheInvulnerableAndEndsWithItsVictim) {
    victim->characterSkill->AddCountdownEffect({{}, 5, 0.5f, 10, 1});
    // The burn keeps its rhythm meanwhile: the hits due at frames 0 and 30 are lost, not delayed,
    // and the next lands at frame 60, after the protection ended at 45.
    victim->characterHitbox->TurnOnInvulnerable(-1, false);
    Burn(0.75f);
    victim->characterHitbox->TurnOffInvulnerable();
    Burn(0.5f);
    EXPECT_EQ(ticks, (std::vector<Tick>{{60, 10}}));
    // Only 75 frames of the 5 seconds have passed, so the burn is still on here.
    victim->Destroy();
    victim->Initialize(); // as if the pool had reused the victim
    EXPECT_EQ(victim->characterSkill->BurnStack(), 0);
}

// ---- slow motion

TEST_F(Range, SlowMotionWaitsForTheEndOfAPause) {
    SlowTime::Start(0.5f, 0.8f);
    AdvanceSeconds(0.5f);
    Hold pause = Clock::Slow(*ship, 0);
    AdvanceSeconds(2);
    pause.End();
    // The slow motion has now used 0.5 + 0.25 of its 0.8 seconds, and the next 0.1 ends it. If the
    // 2 seconds of the pause counted, it would be over already.
    AdvanceSeconds(0.25f);
    EXPECT_EQ(Clock::scale, 0.5f);
    AdvanceSeconds(0.1f);
    EXPECT_EQ(Clock::scale, 1);
}

// ---- beams

template <class T> Ref<T> Beam(const char* path) {
    Ref<T> beam = Copy(LoadTemplate<T>(path));
    beam->transform.SetRotation(180); // down
    beam->hitInfor.SetInfor(7);
    beam->StartBeam();
    return beam;
}

TEST(Laser, GrowsUntilItHitsTheFirstTarget) {
    Ref<Dummy> near = Dummy::Place({0, -8}, "Player"), far = Dummy::Place({0, -12}, "Player");
    Dummy::Place({0, -4}, "Enemy"); // not a target of the beam
    Ref<BasicLaser> beam = Beam<BasicLaser>("lasers/enemy");
    beam->speed = 30;
    // At speed 30 the beam grows half a unit a frame and reaches the near edge of the first
    // target, -8 + 0.5, in frame 15. Each call from then on hits once, which makes 16 hits in
    // frames 15 to 30.
    for (int frame = 0; frame < 30; ++frame) {
        AdvanceFrame();
        beam->Beaming(true);
    }
    EXPECT_EQ(near->taken.size(), 30u - 14) << "it grows 7.5 units in 15 frames";
    EXPECT_EQ(far->taken, Damages());
    EXPECT_NEAR(beam->laserLine->points[1].y, -7.5f, 0.1f);
}

// The lights are also there while the beam hits nothing, and don't grow with the beam's owner.
TEST(Laser, HasALightAsWideAsItselfAtBothEnds) {
    Ref<Object> owner = Object::New("owner");
    owner->transform.SetLocalScale(1.55f);
    for (const char* path : {"lasers/enemy", "lasers/enemy-pierce"}) {
        Ref<Laser> beam = Beam<Laser>(path);
        beam->object.SetParent(&*owner, false);
        AdvanceFrame();
        beam->Beaming(false);
        const auto lights = beam->object.AllInChildren<Particles>();
        ASSERT_EQ(lights.size(), 2u) << path;
        for (size_t end : {0, 1}) {
            EXPECT_TRUE(lights[end]->Playing()) << path;
            EXPECT_LT(Distance(lights[end]->transform.Position(), beam->laserLine->points[end]), 0.001f)
                << path;
            EXPECT_NEAR(lights[end]->transform.Scale().x, beam->size, 0.001f) << path;
        }
    }
}

TEST(Laser, PiercesUpToEightAtOnce) {
    Object::New("loader")->Add<GameLoader>();
    std::vector<Ref<Dummy>> row;
    for (int i = 0; i < 10; ++i)
        row.push_back(Dummy::Place({0.3f, -3 * float(i + 1)}, "Player"));
    // Its edge is at x = 1, so this target is hit only if the beam is wider than it should be.
    Ref<Dummy> beside = Dummy::Place({1.5f, -3}, "Player");
    Ref<PierceLaser> beam = Beam<PierceLaser>("lasers/enemy-pierce");
    AdvanceFrame();
    // This call must deal no damage: the eight nearest targets are expected to have a single hit,
    // the one of the next call.
    beam->Beaming(false);
    beam->Beaming(true);
    for (size_t i = 0; i < row.size(); ++i)
        EXPECT_EQ(row[i]->taken, i < 8 ? Damages{7} : Damages()) << i;
    EXPECT_EQ(beside->taken, Damages());
    // Nothing is checked after this; a beam without any width just has to get through the call.
    beam->SetPercentSize(0);
    beam->Beaming(true);
}

// ---- lightning

TEST(Lightning, StrikesTheShipAgainWhileItStaysInside) {
    Ref<Dummy> ship = Dummy::Place({0, 0.2f}, "Player");
    Ref<LightningLine> line = Copy(LoadTemplate<LightningLine>("lightning/enemy"));
    line->hitInfor.SetInfor(7);
    line->SetActive(true);
    auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            // The line passes through the origin, about 0.2 units from the ship's centre and so
            // well within its radius of 0.5.
            line->UpdatePosition({-4, 1}, {4, -1});
            AdvanceFrame();
        }
    };
    run(5);
    EXPECT_EQ(ship->taken.size(), 1u);
    run(60);
    EXPECT_EQ(ship->taken.size(), 3u);
    line->SetActive(false);
    run(60);
    EXPECT_EQ(ship->taken.size(), 3u);
}

TEST(Lightning, EndsWithTheFirstOfItsCircles) {
    Ref<GameLoader> loader = Object::New("loader")->Add<GameLoader>();
    loader->content = &loader->transform;
    Ref<Dummy> before = Dummy::Place({0, -2}, "Player"), right = Dummy::Place({1.3f, -4}, "Player"),
               after = Dummy::Place({0, -6}, "Player"), left = Dummy::Place({-1.3f, -8}, "Player");
    for (int life = 1; life <= 3; ++life) { // after the first, the bullets come from the pool
        Ref<LineLightningBullet> pair =
            loader->SpawnBullet(LoadTemplate<LineLightningBullet>("bullets/lightning-pair"), {});
        for (const LightningBolt& bolt : pair->lineBolt->lightningBolts)
            EXPECT_TRUE(bolt.lineRenderer->points.empty()) << "the old lightning would show for a frame";
        pair->SetInfor(3, 5, {});
        // The lightning runs down the middle and deals 5, while the circles fly at its sides and
        // deal 3. The right circle ends at y = -4 and takes the lightning with it, so the target
        // at -6 is spared, but the left circle flies on to -8. The target at -2 takes part in the
        // second life only, hence its single hit.
        before->object.SetActive(life == 2);
        pair->Shoot(10, kDown);
        AdvanceSeconds(1);
        loader->RemoveBullet(*pair);
    }
    EXPECT_EQ(before->taken, Damages{5});
    EXPECT_EQ(right->taken, (Damages{3, 3, 3}));
    EXPECT_EQ(left->taken, (Damages{3, 3, 3}));
    EXPECT_EQ(after->taken, Damages());
}

// ---- blasts

TEST(Blast, HurtsTargetsInsideAndThoseThatEnterSoonAfter) {
    Ref<GameLoader> loader = Object::New("loader")->Add<GameLoader>();
    loader->content = &loader->transform;
    Template<Explosioner> original = LoadTemplate<Explosioner>("bullets/blast");
    original->lifeTime = 0.5f;
    original->damageTime = 0.3f;
    for (int life = 1; life <= 2; ++life) {
        // With a radius of 0.5 the targets begin at x = 2 and x = 3.5, on either side of the
        // blast's radius of 3.
        Ref<Dummy> inside = Dummy::Place({2.5f, 0}, "Player"), outside = Dummy::Place({4, 0}, "Player");
        Ref<Explosioner> blast = loader->SpawnExplosion(original, {});
        AdvanceFrames(3); // the blast hurts nobody before Explosioning is called
        blast->SetHitInfor(7, nullptr, {}).SetRadius(3).Explosioning();
        AdvanceFrames(6);
        Ref<Dummy> soon = Dummy::Place({-1, 0}, "Player");
        AdvanceFrames(9);
        // This one differs from the target before it only in time: it appears 18 frames after the
        // spawn, which is the whole damageTime of 0.3 seconds, and the other after 9.
        Ref<Dummy> late = Dummy::Place({-1, 0}, "Player");
        AdvanceSeconds(0.5f);
        EXPECT_EQ(inside->taken, Damages{7});
        EXPECT_EQ(soon->taken, Damages{7});
        EXPECT_EQ(outside->taken, Damages());
        EXPECT_EQ(late->taken, Damages());
        EXPECT_FALSE(blast->object.Active());
        for (Ref<Dummy> dummy : {inside, outside, soon, late})
            dummy->object.Destroy();
    }
}

} // namespace
