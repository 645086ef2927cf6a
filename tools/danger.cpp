// Fights bosses and minibosses with a ship that can't die, and counts the hits: see tools/danger.
#include "bosses/boss_base.h"
#include "combat/game_loader.h"
#include "combat/run.h"
#include "combat/ship/ship_attack.h"
#include "combat/ship/ship_base.h"
#include "enemies/guardians/skill_attack.h"
#include "engine/object/files.h"
#include "engine/platform/frame.h"
#include "hangar/ship_data.h"
#include "pilot/auto_pilot.h"
#include "pilot/game_pilot.h"
#include <cstdio>
#include <filesystem>
#include <map>
#include <optional>

namespace {

// 60 * 180 frames are three minutes of play at 60 frames a second.
constexpr int kFights = 12, kLongestFight = 60 * 180; // frames
constexpr int kShipHp = 1000000000;
constexpr int kShipAttack = 300;   // with it, the pilots' fights last about as long as in the campaign
constexpr float kFingerSpeed = 25; // units a second

// Stays in the Playing state whatever happens, so a fight ends only by the foe's end or the frame
// limit.
class EndlessPlay : public Run {
public:
    EndlessPlay() { Provide(*this); }
    GameState State() const override { return GameState::Playing; }
};

// Sums over all fights of one report row; Report divides by kFights where it prints values for one
// fight.
struct Tally {
    int frames = 0, rageFrames = 0, rages = 0, hits = 0, damage = 0;
    std::map<std::string, int> hitsByAttack; // a late bullet counts for the latest attack

    // For example, 90 hits in 1800 frames are 3 a second. At least one frame must have been
    // counted.
    double ASecond(int count) const { return count * 60.0 / frames; }
};

// Lowers the hit points of the enemy and its parts by a fiftieth each second, because a ship that doesn't move hardly
// hits anything.
void WearDown(const GameLoader& loader, int hitPoints, int second) {
    HitInfor hit;
    // A whole-number division: 10000 hit points give hits of 200, and fewer than 50 give 0.
    hit.SetInfor(hitPoints / 50);
    for (const Ref<Object>& thing : loader.content->object.Children())
        if (thing && thing->Active() && thing->Get<EnemyBase>())
            if (auto parts = thing->AllInChildren<IHitbox>(false); !parts.empty()) {
                parts.front()->TakeHit(hit, {});
                // The first part is hit each second, the others in turn. With 4 parts, seconds 1
                // to 3 add parts 1 to 3, and second 4 adds none. The part is checked again because
                // the hit on the first one may have removed it.
                if (size_t part = size_t(second) % parts.size(); part && parts[part])
                    parts[part]->TakeHit(hit, {});
            }
}

// Without a pilot, the ship doesn't move and holds its fire.
void Fight(GameLoader& loader, const char* name, std::optional<AutoPilot> pilot, Tally& tally) {
    loader.Initialize();
    loader.SpawnShip(LoadTemplate<ShipBase>("ships/ship1"), {0, -15});
    ShipBase& ship = *loader.ship;
    while (ship.stateController.CurrentState() != "Idle")
        AdvanceFrame();
    if (pilot)
        ship.characterStat->atk.SetBaseValue(kShipAttack);
    ship.characterStat->maxHP.SetBaseValue(kShipHp);
    ship.characterHealth->SetCurrentHp(kShipHp);

    Ref<EnemyBase> foe = loader.SpawnEnemy<EnemyBase>(LoadTemplate<EnemyBase>(name), {});
    foe->ChangedStatWithMultipler(1);
    // Read after the multiplier is applied, so that WearDown takes its fiftieth from the final
    // value.
    int hitPoints = foe->enemyStat->maxHP.Value();
    foe->Initialize();
    ship.characterHitbox->onTakeHit.Add(&loader, [&](int dealt) {
        Ref<SkillAttack> attack = foe->Get<SkillAttack>();
        ++tally.hitsByAttack[std::string(attack && attack->preAttack ? attack->preAttack->object.name.Text()
                                                                     : "-")];
        ++tally.hits;
        tally.damage += dealt;
    });

    Ref<BossBase> boss = foe->Get<BossBase>();
    Life life = foe->object.GetLife();
    for (int frame = 0; frame < kLongestFight && life.Going(); ++frame, ++tally.frames) {
        if (pilot) {
            // However far away the wish is, the ship moves at most 25 / 60, about 0.42 units, in a
            // frame.
            ship.transform.SetPosition(
                MoveTowards(ship.transform.Position(), pilot->Wish(ship), kFingerSpeed / 60));
        } else {
            // Repeated every frame, so the ship stays silent even if something switches its
            // shooting on again.
            ship.shipAttack->ChangeStateShot(false);
            // True in frames 59, 119 and so on, the last frame of each second.
            if (frame % 60 == 59)
                WearDown(loader, hitPoints, frame / 60);
        }
        tally.rageFrames += boss && boss->isInRageStatus;
        AdvanceFrame();
    }
    tally.rages += boss ? int(boss->CurrentPhaseIndex()) : 0;
    loader.DeSpawnAll();
    // Lets the field settle before the next fight. This second isn't part of the tally.
    AdvanceSeconds(1);
}

void Report(GameLoader& loader, const char* name, const char* row, const std::optional<AutoPilot>& pilot) {
    Tally tally;
    for (int seed = 1; seed <= kFights; ++seed) {
        // Each row runs through the same seeds 1 to 12, so the ways of playing start from equal
        // luck. Fight takes the pilot by value, so nothing it remembers carries over to the next
        // fight.
        Random::Seed(unsigned(seed));
        Fight(loader, name, pilot, tally);
    }
    std::printf("%-16s %-8s a second %.2f hits, %3.0f hit points; fight %3.0f s, rage %2.0f s; hits a fight:",
                name, row, tally.ASecond(tally.hits), tally.ASecond(tally.damage),
                tally.frames / 60.0 / kFights, tally.rageFrames / 60.0 / std::max(tally.rages, 1));
    for (const auto& [attack, hits] : tally.hitsByAttack)
        std::printf(" %s %.1f", attack.c_str(), double(hits) / kFights);
    std::puts("");
}

} // namespace

int main(int argc, char** argv) try {
    if (argc < 2) {
        std::puts("danger TEMPLATE...");
        return 2;
    }
    // Has to come before ShipData::Instance, so that the loadout is made with the temporary folder
    // already in place.
    Files::SetSaves(std::filesystem::temp_directory_path() / "emberwake-danger"); // not the player's folder
    InstallGamePilot();
    ShipData::Instance(); // makes the loadout, which has the ship's attack
    EndlessPlay run;
    Ref<GameLoader> loader = Copy(*LoadTemplate("battle/field"))->GetInChildren<GameLoader>();
    AutoPilot careful, person;
    careful.care = person.care = 0.9f;
    person.isPerson = true;
    for (int i = 1; i < argc; ++i) {
        Report(*loader, argv[i], "still", std::nullopt);
        Report(*loader, argv[i], "careful", careful);
        Report(*loader, argv[i], "person", person);
    }
    // Errors counted during the fights make the exit code 1, even though all the rows were
    // printed.
    return ErrorCount() ? 1 : 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
}
