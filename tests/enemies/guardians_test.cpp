#include "bosses/boss_attack.h"
#include "combat/character_hitbox.h"
#include "combat/ship/ship_attack.h"
#include "enemies/arena.h"
#include "enemies/guardians/guardian_move.h"
#include "enemies/skills/beam_skill.h"
#include "minibosses/miniboss_group.h"
#include <filesystem>
#include <map>

// Rules for every boss and miniboss.
class EveryGuardian : public Arena, public testing::WithParamInterface<std::string> {
protected:
    EveryGuardian() { ship->characterStat->maxHP.SetBaseValue(1000000000); }

    // Advances one frame. The ship doesn't die and doesn't shoot.
    void Step() {
        ship->characterHealth->SetCurrentHp(1000000000);
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        AdvanceFrame();
    }

    // The guardian that fights. In a group it is the first member.
    Ref<GuardianBase> Fighter() const {
        for (const Ref<CharacterBase>& enemy : loader->enemies)
            if (enemy->Get<GuardianBase>() && !enemy->Get<MinibossGroup>())
                return enemy->Get<GuardianBase>();
        return {};
    }

    // The names of the guardian's state and of its current attack.
    static std::string Situation(const GuardianBase& guardian) {
        Ref<Skill> skill = guardian.Get<SkillAttack>()->currentAttack;
        return Format("{0} {1}", guardian.stateController.CurrentState(),
                      skill ? skill->object.name.Text() : "");
    }

    // True for MB15's gunners, whose only attack lasts for their whole life.
    static bool HasOneState(const GuardianBase& guardian) {
        return guardian.stateController.AllStates().size() == 2; // one state for the attack, and Dead
    }

    static void HurtTo(const GuardianBase& guardian, float share) {
        CharacterHealth& health = *guardian.characterHealth;
        health.HPReduce(
            std::max(health.CurrentHp() - int(share * float(guardian.enemyStat->maxHP.Value())), 1));
    }

    // Hits all minions. Also hits the parts of the guardian while it is invulnerable, because some rages last
    // until the parts are destroyed.
    void ShootAllBut(const GuardianBase& guardian) {
        HitInfor hit;
        hit.SetInfor(guardian.enemyStat->maxHP.Value());
        for (const Ref<Object>& thing : loader->content->object.Children())
            if (thing && (thing != &guardian.object || guardian.characterHitbox->IsInvulnerable()))
                for (const Ref<IHitbox>& part : thing->AllInChildren<IHitbox>(false))
                    if (part)
                        part->TakeHit(hit, {});
    }

    // Hurts the guardian and lets the ship collide with it `collisions` times. After that, the guardian must
    // begin an ordinary attack.
    void CollideAndWait(const Ref<GuardianBase>& guardian, int collisions) {
        HurtTo(*guardian, 0.45f);
        Life life = guardian->object.GetLife();
        int hitPoints = guardian->characterHealth->CurrentHp();
        std::string last = Situation(*guardian);
        for (int frame = 0, since = 0; life.Going(); ++frame, ++since) {
            ASSERT_LT(since, 60 * 30) << "it stays in " << last;
            ASSERT_LT(frame, 60 * 90) << "it never attacks again";
            if (frame < 30 * collisions && frame % 30 == 0 &&
                !BorderHelper::IsOutBound(guardian->transform.Position(), 0))
                ship->transform.SetPosition(guardian->transform.Position() + kDown);
            if (frame == 90)
                ship->transform.SetPosition({0, -12});
            if (since > 60 * 12 && since % 60 == 0 && guardian->Get<BossBase>())
                ShootAllBut(*guardian);
            guardian->characterHealth->SetCurrentHp(hitPoints);
            Step();
            if (frame > 60 * 5 && HasOneState(*guardian))
                return;
            if (std::string now = Situation(*guardian); life.Going() && now != last) {
                const SkillAttack& attack = *guardian->Get<SkillAttack>();
                if (frame > 90 && (attack.skillAttacks.empty() ||
                                   std::ranges::count(attack.skillAttacks, attack.currentAttack)))
                    return;
                last = now, since = 0;
            }
        }
    }

    void ClearField() {
        loader->DespawnAllEnemy(true);
        loader->DespawnAllTrap();
        loader->DespawnAllBullet();
        ship->transform.SetPosition({0, -12});
    }
};

// Disturbs the guardian in each of its states and attacks: it loses hit points, and in a second try the ship
// also collides with it. The guardian must go on to fight.
TEST_P(EveryGuardian, FightsOnWhenHurtAndTouchedInAnyState) {
    // How often the test has disturbed the guardian in each state or attack.
    std::map<std::string, int> tried;
    for (bool found = true; found; ClearField()) {
        Spawn(GetParam());
        found = false;
        for (int frame = 0; frame < 60 * 100 && !found; ++frame) {
            Step();
            Ref<GuardianBase> guardian = Fighter();
            if (!guardian)
                continue;
            if (frame == 60 * 60)
                HurtTo(*guardian, 0.45f); // some rages and attacks only begin after a loss of hit points
            if (int& tries = tried[Situation(*guardian)]; (found = tries < 2)) {
                SCOPED_TRACE("hurt and touched in " + Situation(*guardian));
                ASSERT_NO_FATAL_FAILURE(CollideAndWait(guardian, 3 * tries++));
            }
        }
    }
    EXPECT_FALSE(tried.empty());
}

TEST_P(EveryGuardian, RestsBelowTheBossHealthBar) {
    Spawn(GetParam());
    float highest = -100;
    for (int frame = 0; frame < 60 * 240; ++frame) {
        Step();
        Ref<GuardianBase> guardian = Fighter();
        if (guardian && frame == 60 * 200)
            HurtTo(*guardian, 0.45f);
        if (!guardian ||
            (HasOneState(*guardian) ? frame < 60 * 8 : guardian->stateController.CurrentState() != "Idle"))
            continue;
        const Collider& body = *guardian->Get<Collider>();
        float reach = body.points.empty() ? body.radius : std::ranges::max(body.points, {}, &Vec2::y).y;
        highest = std::max(highest, guardian->transform.Position().y + reach * guardian->transform.Scale().y);
    }
    EXPECT_LE(highest, ConfigIngameData::borderH / 2 - GuardianMove::kHeadBar);
}

// Also checks the beams of the guardian's minions and parts.
TEST_P(EveryGuardian, WarnsOfEachBeamForHalfASecondAndInFullWidth) {
    struct Warning {
        float width = 0;
        int frames = 0;
    };
    std::map<const BeamSkill*, Warning> warnings; // a warning for each running attack
    auto shows = [](const Ref<Laser>& laser) { return laser->object.Active(); };
    Spawn(GetParam());
    for (int frame = 0; frame < 60 * 90; ++frame) {
        Step();
        if (Ref<GuardianBase> guardian = Fighter(); guardian && frame == 60 * 60)
            HurtTo(*guardian, 0.45f);
        for (const Ref<BeamSkill>& skill : loader->content->object.AllInChildren<BeamSkill>(false)) {
            if (skill->lasers.empty() || !skill->attack || skill->attack->currentAttack != skill) {
                warnings.erase(skill.Find());
                continue;
            }
            auto& [width, frames] = warnings[skill.Find()];
            // Checks the beams before the warning lines, because both can be visible together.
            if (std::ranges::any_of(skill->lasers, shows)) {
                ASSERT_GE(width, skill->lasers.front()->size) << skill->object.name.Text();
                ASSERT_GE(frames, 30) << skill->object.name.Text();
            } else if (std::ranges::any_of(skill->warningLines, shows)) {
                width = skill->warningLines.front()->size;
                ++frames;
            }
        }
    }
}

static std::vector<std::string> GuardianFamilies() {
    std::vector<std::string> found;
    for (std::string folder : {"bosses", "minibosses"})
        for (const auto& file : std::filesystem::directory_iterator("assets/templates/" + folder))
            if (std::string name = file.path().stem();
                std::isdigit(name.back()) && name.find('-') == name.npos)
                found.push_back(folder + "/" + name);
    std::ranges::sort(found);
    return found;
}
INSTANTIATE_TEST_SUITE_P(All, EveryGuardian, testing::ValuesIn(GuardianFamilies()),
                         [](const auto& family) { return family.param.substr(family.param.find('/') + 1); });
