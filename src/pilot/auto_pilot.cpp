#include "pilot/auto_pilot.h"
#include "bosses/families/b09.h"
#include "bosses/families/b15.h"
#include "bosses/minions/boss_minion.h"
#include "combat/bullets/rotate_bullets.h"
#include "combat/effects/laser.h"
#include "combat/game_loader.h"
#include "combat/play_field.h"
#include "combat/run.h"
#include "combat/ship/ship_base.h"
#include "combat/ship/ship_move.h"
#include "enemies/chest_base.h"
#include "enemies/traps/t02.h"
#include "engine/platform/pilot.h"
#include "engine/ui/control.h"
#include "pilot/hand.h"
#include "runs/drops/pickup.h"
#include "runs/hud/combat_panel.h"
#include "ui/frames/layers.h"

static constexpr float kSight = 12;  // how far the pilot sees
static constexpr float kSpeed = 25;  // the speed that the pilot plans with, in world units a second
static constexpr float kShip = 0.5f; // the ship's radius with a margin

void AutoPilot::Play(const Ref<ShipBase>& ship) {
    bool asked = IngameHUD::Initialized() && !IngameHUD::Instance()->GetFrameOnTop<CombatPanel>();
    bool canSteer = ship && !ship->IsDie() && ship->shipMove->HasFlownIn();
    if (Run::Current().State() == GameState::Playing && canSteer && !asked)
        return Pilot::Steer(Wish(*ship));
    Pilot::LetGo();
    if (asked && !IngameHUD::Instance()->GetFrameOnTop()->AtRest())
        return;
    // Looks for controls only in every tenth frame, because the search is slow.
    ++framesWaited_;
    if (framesWaited_ % 10 != 0)
        return;
    // Chooses the first card, refuses offers, and taps where the introduction waits for a tap.
    for (const char* answer : {"btnChoose", "rejectButton", "backButton", "tabToPlayButton"})
        if (const Control control = FindControl(answer))
            return Pilot::Tap(control);
    // Closes the result screen after ten seconds, like a player who reads it.
    GameState state = Run::Current().State();
    framesOver_ = state == GameState::Win || state == GameState::Lose ? framesOver_ + 10 : 0;
    if (framesOver_ > 600)
        Hand::TapToContinue();
}

static bool Hurts(const Object& object) {
    if (Ref<BulletBase> bullet = object.Get<BulletBase>())
        return IsTargeted(bullet->targetTypes, GameTag::Player);
    if (Ref<Explosioner> blast = object.Get<Explosioner>())
        return IsTargeted(blast->targetTypes, GameTag::Player);
    return (object.tag == GameTag::Enemy || object.tag == GameTag::EnemyBlockPierce) &&
           !object.Get<ChestBase>();
}

// The run's enemies, and the minions of bosses, which aren't in the run's list.
static std::vector<Ref<CharacterBase>> Foes() {
    std::vector<Ref<CharacterBase>> foes = GameLoader::Instance()->enemies;
    for (const Hit& hit : OverlapCircle({}, ConfigIngameData::borderH, "Enemy"))
        if (Ref<BossMinion> minion = hit.collider->object.Get<BossMinion>();
            minion && !std::ranges::count(foes, minion))
            foes.push_back(minion);
    return foes;
}

// Finds all colliders that a player would see. OverlapCircle misses rotating blades while their colliders are
// off.
static std::vector<Ref<Collider>> CollidersInSight(Vec2 around) {
    std::vector<Ref<Collider>> found;
    for (const Hit& hit : OverlapCircle(around, kSight, {"Effect", "Enemy", "Hazard"}))
        found.push_back(hit.collider);
    for (const Ref<BulletBase>& bullet : GameLoader::Instance()->Bullets())
        if (bullet && (As<RotateFrontBullet>(*bullet) || As<RotateHomingBullet>(*bullet)))
            if (Ref<Collider> edge = bullet->Get<Collider>();
                !edge->Enabled() && Distance(bullet->transform.Position(), around) < kSight)
                found.push_back(edge);
    return found;
}

// Decides whether the pilot overlooks a danger. The answer changes every few seconds. Uses a hash, so that
// the run's random numbers stay the same.
bool AutoPilot::Overlooks(const Object& danger) const {
    constexpr double kLapseSeconds = 6;
    uint64_t hash = 0;
    for (uint64_t part : {uint64_t(danger.GetLife().number), uint64_t(danger.GetIdentity().slot),
                          uint64_t(Clock::real / kLapseSeconds)}) {
        hash = (hash + part + 1) * 0x9E3779B97F4A7C15;
        hash ^= hash >> 32;
    }
    return float(hash >> 40) >= care * float(1 << 24);
}

std::vector<AutoPilot::Threat> AutoPilot::Threats(Vec2 around) {
    std::vector<Threat> threats;
    std::unordered_map<Identity, Vec2> seen;
    for (const Ref<Collider>& collider : CollidersInSight(around)) {
        const Object& object = collider->object;
        if (!Hurts(object) || Overlooks(object))
            continue;
        Vec2 place = object.transform.Position();
        seen[object.GetIdentity()] = place;
        auto before = seen_.find(object.GetIdentity());
        Vec2 velocity = before == seen_.end() ? Vec2{} : (place - before->second) / Clock::kStep;
        threats.push_back({place, velocity, collider->radius * object.transform.Scale().x});
    }
    seen_ = std::move(seen);
    for (const Ref<CharacterBase>& enemy : Foes())
        for (const Ref<Laser>& beam : enemy->object.AllInChildren<Laser>(false))
            if (const std::vector<Vec2>& line = beam->laserLine->points;
                line.size() == 2 && !Overlooks(beam->object))
                AddBeam(threats, line[0], line[1], beam->size / 2);
    // The pilot never overlooks these attacks of bosses, because they are very large.
    for (const Ref<CharacterBase>& enemy : GameLoader::Instance()->enemies) {
        if (!enemy->Get<BossBase>())
            continue;
        // B09 rushes at the ship, and a blast follows. The pilot marks the blast's area with many circles
        // around the same middle. The middle is the most dangerous place, so the ship flies outwards.
        if (auto attack = enemy->object.GetInChildren<B09Skill3AttackComponent>()) {
            Vec2 bull = enemy->transform.Position();
            Vec2 mark = attack->reach->Active() ? attack->reach->transform.Position() : bull;
            AddBeam(threats, bull, mark, 0.85f * attack->radiusSpread);
            for (float radius = attack->radiusSpread; radius > 0; --radius)
                threats.push_back({mark, {}, radius});
        }
        // B15's sound waves fly in a cone. Marks this cone as dangerous.
        for (const Ref<B15UltraSound>& voice : enemy->object.AllInChildren<B15UltraSound>())
            if (const Transform& cone = voice->cone->transform; cone.object.Active())
                for (float part = 0; part < 1; part += 0.025f)
                    threats.push_back({cone.Position() + cone.Up() * (part * cone.Scale().y),
                                       {},
                                       0.4f * part * cone.Scale().x});
    }
    for (const Ref<ObjectBase>& trap : GameLoader::Instance()->traps)
        for (const Ref<T02Line>& wall : trap->object.AllInChildren<T02Line>(false))
            if (wall->Enabled()) {
                Vec2 half = wall->transform.Up() * (wall->length / 2), middle = wall->transform.Position();
                AddBeam(threats, middle - half, middle + half, 0.45f);
            }
    return threats;
}

// Returns the threats of a quarter of a second ago, moved to where a person expects them now.
std::vector<AutoPilot::Threat> AutoPilot::SeenLate(std::vector<Threat> threats) {
    constexpr size_t kDelay = 15; // frames
    unnoticed_.push_back(std::move(threats));
    if (unnoticed_.size() <= kDelay)
        return {};
    threats = std::move(unnoticed_.front());
    unnoticed_.pop_front();
    for (Threat& threat : threats)
        threat.place += threat.velocity * (kDelay * Clock::kStep);
    return threats;
}

// Marks a beam or its warning line as dangerous.
void AutoPilot::AddBeam(std::vector<Threat>& threats, Vec2 from, Vec2 to, float radius) {
    float length = Distance(from, to);
    for (float way = 0; way < length; way += 0.7f)
        threats.push_back({MoveTowards(from, to, way), {}, radius});
}

// How dangerous it is to fly to `to` and to stay there for a moment. The function stops as soon as the danger
// reaches `enough`.
float AutoPilot::Danger(Vec2 from, Vec2 to, const std::vector<Threat>& threats, float enough) {
    float danger = 0;
    for (float time = 0.02f; time < 0.7f && danger < enough && !threats.empty(); time += 0.04f) {
        Vec2 ship = MoveTowards(from, to, kSpeed * time);
        for (const Threat& threat : threats) {
            float gap = Distance(ship, threat.place + threat.velocity * time) - threat.radius - kShip;
            danger += gap <= 0 ? 20 / (1 + 4 * time) : 0.1f / (gap + 0.1f);
        }
    }
    return danger;
}

// The position of the lowest pickup that is still above the ship. A piece of gear that is about to fall past
// the ship comes first.
static std::optional<Vec2> NextPickup(Vec2 ship) {
    std::optional<Vec2> lowest;
    for (const Ref<Component>& drop : GameLoader::Instance()->drops) {
        Vec2 place = drop->transform.Position();
        if (!drop->Get<FallingDropController>() || place.y < ship.y)
            continue;
        if (drop->Get<GearDropController>() && place.y < ship.y + 3)
            return place;
        if (!lowest || place.y < lowest->y)
            lowest = place;
    }
    return lowest;
}

Vec2 AutoPilot::Wish(const ShipBase& ship) {
    Vec2 place = ship.transform.Position();
    std::vector<Threat> threats = Threats(place);
    if (isPerson)
        threats = SeenLate(std::move(threats));

    Vec2 home{0, -ConfigIngameData::borderH * (isPerson ? 0.36f : 0.3f)};
    float nearest = std::numeric_limits<float>::max();
    auto seek = [&](const auto& targets) {
        for (const auto& target : targets)
            if (target && target->object.Active())
                if (float way = std::abs(target->transform.Position().x - place.x); way < nearest) {
                    nearest = way;
                    home.x = target->transform.Position().x;
                }
    };
    seek(Foes());
    seek(GameLoader::Instance()->chests);
    if (GameLoader::Instance()->enemies.empty())
        home.x = NextPickup(place).value_or(home).x;

    Vec2 best = place;
    float least = std::numeric_limits<float>::max();
    auto consider = [&](Vec2 to) {
        to = {std::clamp(to.x, -9.0f, 9.0f), std::clamp(to.y, -ConfigIngameData::borderH * 0.45f, 0.0f)};
        float cost = 0.2f * Distance(to, home);
        cost += Danger(place, to, threats, least - cost);
        if (cost < least) {
            least = cost;
            best = to;
        }
    };
    consider(place);
    for (float way : {0.8f, 2.0f, 4.0f})
        for (float turn = 0; turn < 360; turn += 30)
            consider(place + DirectionOf(turn) * way);
    return best;
}
