/*
 * Goes through the game's zones, milestones and templates and collects a line of text for each
 * demand that isn't met. CheckGameData runs all the checks on one DataCheck. Each check first
 * notes in place_ what it is looking at, and Demand puts that in front of its message, so place_
 * must be set before the first demand. An unmet demand doesn't stop the checks, so one run can
 * report many mistakes.
 */
#include "debug/data_check.h"
#include "combat/hit.h"
#include "combat/play_field.h"
#include "economy/level_progress_data.h"
#include "enemies/enemy_data.h"
#include "enemies/traps/trap_base.h"
#include "engine/object/files.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/bonus_wave.h"
#include "runs/campaign/boss_wave.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/campaign/trap_wave.h"
#include "runs/campaign/tutorial_wave.h"
#include "ui/frames/frame.h"
#include <filesystem>
#include <numeric>

class DataCheck {
public:
    std::vector<std::string> wrong;

    void Zone(const ZoneData& zone);
    void Milestones();
    void Targets();
    void Screens();

private:
    // The values are worked out even when the demand is met, so they must be valid in both cases.
    template <class... V> void Demand(bool right, std::string_view what, const V&... values) {
        if (!right)
            wrong.push_back(place_ + Format(what, values...));
    }
    // Looks at the smaller end, so a range written backwards is checked too: 5 to 0 fails a least
    // value of 1.
    void Demand(const RangeIntValue& range, int least, std::string_view name) {
        Demand(std::min(range.startValue, range.endValue) >= least, "{0} must be at least {1}", name, least);
    }

    void Wave(const ConquerorWaveData& wave);
    void Fight(const BasicConquerorWaveData& wave);
    void Traps(const std::vector<int>& ids, const DifficultSpawnTrap& odds);
    void Chests(const BonusWaveData& wave);

    // The zone whose waves are being checked, not owned. Zone sets it, and Fight relies on it
    // being set.
    const ZoneData* zone_ = nullptr;
    std::string place_;
};

static bool Lists(const std::vector<int>& ids, int id) { return std::ranges::count(ids, id) > 0; }

// ---- enemies and waves of a run ---------------------------------------------------------------------------

void DataCheck::Zone(const ZoneData& zone) {
    zone_ = &zone;
    place_ = zone.nameZone + ": ";
    Demand(!zone.waveDatas.empty(), "it has no waves");
    for (size_t i = 0; i < zone.waveDatas.size(); ++i) {
        // Waves are counted from 1 in the messages, though the list starts at 0.
        place_ = Format("{0}, wave {1}: ", zone.nameZone, i + 1);
        if (const Ref<ConquerorWaveData>& wave = zone.waveDatas[i])
            Wave(*wave);
        else
            Demand(false, "its file is missing or broken");
    }
}

// The class of the wave decides which demands apply. A wave of a class not named here passes
// without any.
void DataCheck::Wave(const ConquerorWaveData& wave) {
    if (auto* fight = dynamic_cast<const BasicConquerorWaveData*>(&wave))
        Fight(*fight);
    else if (auto* chests = dynamic_cast<const BonusWaveData*>(&wave))
        Chests(*chests);
    else if (auto* guardian = dynamic_cast<const GuardianWaveData*>(&wave)) {
        Demand(!guardian->Ids().empty(), "nobody comes");
        for (int id : guardian->Ids())
            Demand(bool(guardian->Guardian(id)), "guardian {0} has no template", id);
    } else if (auto* lesson = dynamic_cast<const TutorialWaveData*>(&wave))
        Demand(lesson->e01 && lesson->e02 && lesson->numberE01 > 0, "it needs both kinds of enemy");
    else if (auto* traps = dynamic_cast<const TrapConquerorWaveData*>(&wave)) {
        Demand(traps->waveTime, 1, "waveTime");
        Demand(traps->deltaTime > 0, "deltaTime must be above 0");
        Demand(!traps->trapIds.empty(), "nothing comes");
        Traps(traps->trapIds, traps->trapDifficultPercents);
    }
}

// Checks a wave of enemies. If none of its species exists, the wave never ends.
void DataCheck::Fight(const BasicConquerorWaveData& wave) {
    // The tutorial may have a wave without enemy ids. It is recognised by its address, so the zone
    // must be passed on by reference; a copy would not match.
    Demand(!wave.enemyIds.empty() || zone_ == &ConquerorData::Instance()->tutorialZone, "nobody comes");
    Demand(wave.configModeWaves.limitRange, 1, "limitRange");
    Demand(wave.configModeWaves.timeRange, 1, "timeRange");
    for (int id : wave.enemyIds) {
        const auto& species = EnemyData::Instance()->enemies;
        // A species must also be in the zone's own list, not just exist.
        Demand(Lists(zone_->enemyIds, id), "species {0} is not made in advance", id);
        // Ids start at 1. An id of 0 becomes a huge number as size_t and fails the comparison, so
        // the lookup after it runs just for ids within the list. A rank with a percentage of 0 is
        // never drawn here, so nobody has to have it.
        for (const TypeEnemyPercent& odds : wave.difficultPercents.typePercents)
            Demand(size_t(id - 1) < species.size() &&
                       (!odds.percent || EnemyData::Instance()->GetEnemyBaseRandom({id}, odds.type)),
                   "species {0} has nobody of rank {1}", id, int(odds.type));
    }
    // Traps that the wave can't place, because its limit is 0, aren't checked.
    if (wave.trapDifficultPercents.limitTrap > 0 && !wave.trapIds.empty())
        Traps(wave.trapIds, wave.trapDifficultPercents);
}

// Applies the same rule to traps as Fight does to species: the id must be within the list, and
// each rank with a percentage above 0 needs a trap.
void DataCheck::Traps(const std::vector<int>& ids, const DifficultSpawnTrap& odds) {
    for (int id : ids)
        for (const TypeEnemyPercent& rank : odds.typePercents)
            Demand(size_t(id - 1) < EnemyData::Instance()->traps.size() &&
                       (!rank.percent || EnemyData::Instance()->GetTrapRandom({id}, rank.type)),
                   "trap {0} has none of rank {1}", id, int(rank.type));
}

void DataCheck::Chests(const BonusWaveData& wave) {
    Demand(wave.chestCount, 1, "chestCount");
    Demand(wave.waveTime, 1, "waveTime");
    Demand(wave.maxChestInCamera, 1, "maxChestInCamera");
    // The rates are shares of one draw: 70, 20 and 10 pass, 70 and 20 don't.
    Demand(std::accumulate(wave.chestTypeRate.begin(), wave.chestTypeRate.end(), 0) == 100,
           "chestTypeRate must be 100 together");
    // Each rate belongs to one kind of chest, so there can't be more rates than chests.
    Demand(wave.chestTypeRate.size() <= EnemyData::Instance()->chests.size(), "there are too few chests");
}

// Checks that shots can hit each collider on the layer "Enemy", because homing shots fly to these colliders.
void DataCheck::Targets() {
    // Templates that are only bases are left out, since they can't be loaded on their own.
    for (const std::string& path : WholeTemplates()) {
        place_ = path + ": ";
        for (const Ref<Collider>& body : LoadTemplate(path)->AllInChildren<Collider>()) {
            const Object& object = body->object;
            // The shield's tag is enough by itself. An object with one of the enemy tags must also
            // carry the hitbox itself; one on its parent doesn't count.
            const bool isHit = object.tag == GameTag::ShieldEnemy ||
                               ((object.tag == GameTag::Enemy || object.tag == GameTag::EnemyBlockPierce) &&
                                object.Get<IHitbox>());
            Demand(
                object.layer != Layer("Enemy") || isHit,
                "\"{0}\" is on the layer \"Enemy\", but nothing can hit it; what only hurts is on \"Hazard\"",
                object.name.Text());
        }
    }
}

// Checks that each file in templates/frames has the name of its screen's class.
void DataCheck::Screens() {
    // The names include subfolders, so a screen's file has to lie directly in this folder to match
    // its class.
    for (const std::string& name : FilesIn("templates/frames")) {
        place_ = "frames/" + name + ".json: ";
        const Ref<Frame> screen = LoadTemplate<Frame>("frames/" + name);
        // The first half guards the second: without a screen there is no type name to ask for.
        Demand(screen && screen->TypeName() == name, "it needs a component '{0}'", name);
    }
}

// ---- what the player earns --------------------------------------------------------------------------------

void DataCheck::Milestones() {
    const auto& zones = ConquerorData::Instance()->zoneDatas;
    const auto& milestones = LevelProgressData::Instance()->rewards;
    for (size_t i = 0; i < milestones.size(); ++i) {
        const LevelProcessReward& milestone = milestones[i];
        place_ = Format("milestone {0}: ", i + 1);
        if (milestone.ComingSoon())
            continue;
        // The order matters: a zone below 1 must fail before 1 is subtracted for the index,
        // because at() would throw.
        Demand(milestone.zone >= 1 && milestone.wave >= 1 &&
                   milestone.wave <= zones.at(size_t(milestone.zone - 1)).MaxWave(),
               "zone {0} has no wave {1}", milestone.zone, milestone.wave);
    }
}

std::vector<std::string> CheckGameData() {
    DataCheck check;
    // These zones come first, so their mistakes head the list in the order of the zones. The
    // tutorial and the trial are kept apart from zoneDatas and need their own calls.
    for (const ZoneData& zone : ConquerorData::Instance()->zoneDatas)
        check.Zone(zone);
    check.Zone(ConquerorData::Instance()->tutorialZone);
    check.Zone(ConquerorData::Instance()->trialZone);
    check.Milestones();
    check.Targets();
    check.Screens();
    // A member isn't moved by a plain return, so std::move saves copying the list.
    return std::move(check.wrong);
}

std::set<std::string> FilesIn(const char* folder) {
    // Names are made relative to this folder: for "templates", the file
    // templates/cards/sniper.json becomes "cards/sniper".
    const std::filesystem::path top = Files::Assets() + "/" + folder;
    std::set<std::string> paths;
    for (const std::filesystem::path& file : std::filesystem::recursive_directory_iterator(top))
        if (file.extension() == ".json")
            paths.insert(file.lexically_relative(top).replace_extension().string());
    return paths;
}

std::set<std::string> WholeTemplates() {
    std::set<std::string> paths = FilesIn("templates");
    // Loading is the test itself: BadData marks a template as incomplete. Other exceptions aren't
    // caught and end the search.
    std::erase_if(paths, [](const std::string& path) {
        try {
            LoadTemplate(path);
            return false;
        } catch (const BadData&) {
            return true;
        }
    });
    return paths;
}
