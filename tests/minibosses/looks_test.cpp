#include "checks.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_hitbox.h"
#include "enemies/arena.h"
#include "enemies/guardians/skill_attack.h"
#include <filesystem>
#include <set>

// Photographs each miniboss while it warns of each of its attacks, and twice while it strikes:
// build/shots/<miniboss>-<attack>-1.png to -3.png
class MinibossLooks : public Arena, public testing::WithParamInterface<std::string> {};

TEST_P(MinibossLooks, Right) {
    Random::Seed(5);
    Screen::SetTarget(nullptr, 540, 960);
    ship->Get<ShipHitbox>()->invulnerableCheat = true;
    Spawn("minibosses/" + GetParam());
    std::set<std::string> seen;
    for (int frames = 0; frames < 60 * 30; ++frames) {
        ship->Get<ShipAttack>()->ChangeStateShot(false);
        AdvanceFrame();
        for (const Ref<CharacterBase>& enemy : std::vector(loader->enemies)) {
            Ref<SkillAttack> attack = enemy->Get<SkillAttack>();
            if (!attack || !attack->currentAttack)
                continue;
            std::string name(attack->currentAttack->object.name.Text());
            if (!seen.insert(name).second)
                continue;
            for (int picture = 1; picture <= 3; ++picture) {
                AdvanceSeconds(0.8f);
                Photograph(Format("{0}-{1}-{2}", GetParam(), name, picture));
            }
        }
    }
}

static std::vector<std::string> Families() {
    std::vector<std::string> found;
    for (const auto& file : std::filesystem::directory_iterator("assets/templates/minibosses"))
        if (std::string name = file.path().stem(); name.size() == 4)
            found.push_back(name);
    std::sort(found.begin(), found.end());
    return found;
}
INSTANTIATE_TEST_SUITE_P(All, MinibossLooks, testing::ValuesIn(Families()),
                         [](const auto& miniboss) { return miniboss.param; });
