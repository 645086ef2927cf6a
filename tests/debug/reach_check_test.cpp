// Checks that the player can meet everything: each enemy, trap, miniboss, boss, card, pattern, pickup and
// wave event.
//
// The check goes from each mode through its waves, offers and drop rules, and from each ship through its
// patterns and cards, and marks everything on the way. It reports everything in the files that isn't marked.
#include "debug/data_check.h"
#include "debug/test_panel.h"
#include "enemies/enemy_data.h"
#include "hangar/ship_data.h"
#include "mods/mod_generator.h"
#include "mods/pattern_mod_data.h"
#include "runs/campaign/basic_wave.h"
#include "runs/campaign/boss_wave.h"
#include "runs/campaign/conqueror_data.h"
#include "runs/campaign/trap_wave.h"
#include "runs/cards/mod_item.h"
#include "runs/drops/drop_data.h"
#include "runs/endless/infinity_mode_data.h"
#include "runs/gear/gear_mode_data.h"
#include "runs/material/material_mode_data.h"
#include "runs/offers/ads_spin_data.h"
#include "runs/offers/ads_spin_popup.h"
#include "runs/offers/angle_offer_popup.h"
#include "runs/offers/mystery_station.h"
#include "weapons/shot_attack.h"
#include "weapons/turrets/turret_base.h"
#include <gtest/gtest.h>
#include <set>

// Enemies, traps, minibosses and bosses are tracked by number, everything else by the address of
// its asset or template. One object serves one check: nothing clears the sets, and Report moves
// the list of problems out.
class Reach {
public:
    void Modes();
    void Drops();
    void Ships();
    void TestScene();
    void DrawnCards(); // call it last, because a card can require a card that a ship or an offer gives

    std::vector<std::string> Report();

private:
    void Wave(const ConquerorWaveData& wave);
    void Turns(const TurnWaveData& mode);
    void Offer(const WaveCondition& offer);
    void Prize(const ItemClaim& prize);
    void Rule(const BaseDrop& rule);
    void Pattern(const ShipPattern& pattern);

    // True only for a thing that is not null and was not marked before. Callers that go deeper do
    // so on true, which skips empty references and stops the walk where patterns lead back to each
    // other.
    template <class T> bool Meet(const Ref<T>& thing) { return thing && met_.insert(thing.Find()).second; }
    bool Met(const Described* thing) const { return met_.contains(thing); }
    static void Meet(std::set<int>& met, const std::vector<int>& ids) { met.insert(ids.begin(), ids.end()); }

    void Expect(const std::string& name, bool met);
    void ExpectIds(std::string_view kind, size_t count, const std::set<int>& met);

    std::set<int> enemies_, traps_, minibosses_, bosses_; // by their numbers in EnemyData, from 1
    std::set<const Described*> met_;                      // the data assets and templates that can appear
    std::vector<std::string> wrong_;
};

// ---- modes ------------------------------------------------------------------------------------------------

void Reach::Modes() {
    // This is a copy, so adding the tutorial zone leaves the shared data as it was.
    std::vector<ZoneData> zones = ConquerorData::Instance()->zoneDatas;
    zones.push_back(ConquerorData::Instance()->tutorialZone);
    for (const ZoneData& zone : zones)
        for (const Ref<ConquerorWaveData>& wave : zone.waveDatas)
            if (wave)
                Wave(*wave);

    // A day can list more waves than a run has. Waves after the longest tier don't count as met:
    // with tiers of 10 and 20 waves, the first 20 of each day are read.
    int longest = 0;
    for (const MaterialModeInfo& tier : MaterialModeData::Instance()->materialModeInfos)
        longest = std::max(longest, tier.maxWave);
    // Each day must list at least `longest` waves, because first() needs a span that is long
    // enough.
    for (const MaterialModeWeekData& day : MaterialModeData::Instance()->weekDatas)
        for (const Ref<ConquerorWaveData>& wave : std::span(day.data).first(size_t(longest)))
            if (wave)
                Wave(*wave);

    Turns(InfinityModeData::Instance()->newInfinityWaveData);
    Turns(GearModeData::Instance()->gearWaveData);
}

void Reach::Wave(const ConquerorWaveData& wave) {
    // The type of the wave decides which id lists it has. Offers belong to the base class, so they
    // are read afterwards for every type, even one that matches no branch here.
    if (auto* fight = dynamic_cast<const BasicConquerorWaveData*>(&wave)) {
        Meet(enemies_, fight->enemyIds);
        // With a limit of zero the wave places no traps, so the ids that it lists don't count.
        if (fight->trapDifficultPercents.limitTrap > 0)
            Meet(traps_, fight->trapIds);
        for (const Ref<SetEventWaveData>& event : fight->setEventRules)
            Meet(event);
    } else if (auto* traps = dynamic_cast<const TrapConquerorWaveData*>(&wave)) {
        Meet(traps_, traps->trapIds);
    } else if (auto* miniboss = dynamic_cast<const MinibossConquerorWaveData*>(&wave)) {
        Meet(minibosses_, miniboss->minibossIds);
    } else if (auto* boss = dynamic_cast<const BossConquerorWaveData*>(&wave)) {
        Meet(bosses_, boss->bossIds);
    }
    // Many waves can share one offer. Meet lets the first of them through, and the others don't
    // follow it again.
    for (const auto* offers : {&wave.preStartCondition, &wave.preEndCondition})
        for (const Ref<WaveCondition>& offer : *offers)
            if (Meet(offer))
                Offer(*offer);
}

void Reach::Turns(const TurnWaveData& mode) {
    // `tier` must be set. It doesn't matter in which turn a species comes: being named in one of
    // the five tiers is enough.
    const EnemyTierData& species = *mode.tier;
    for (const std::vector<int>& turn :
         {{species.tier0}, species.tier1, species.tier2, species.tier3, species.tier4})
        Meet(enemies_, turn);
    Meet(traps_, mode.trapIds);
    Meet(minibosses_, mode.mbIds);
    Meet(bosses_, mode.bossIds);
}

// ---- offers and drops -------------------------------------------------------------------------------------

void Reach::Offer(const WaveCondition& offer) {
    // The caller has already marked the offer itself. These two kinds lead on to cards, and other
    // kinds end here.
    if (dynamic_cast<const WaveMysteryStationCondition*>(&offer)) {
        for (const Ref<ModData>& card : MysteryStationData::Instance()->mods)
            Meet(card);
    } else if (dynamic_cast<const WaveAdsSpinCondition*>(&offer)) {
        for (const AdsSpinInfo& slot : AdsSpinData::Instance()->luckyData)
            for (const ItemClaim& prize : slot.reward)
                Prize(prize);
        for (const BonusSpinInfo& slot : AdsSpinData::Instance()->bonusData)
            Prize(slot.reward);
    }
}

void Reach::Prize(const ItemClaim& prize) {
    // A prize that is no card fails the cast and adds nothing. A null item gives a null card,
    // which is skipped in the same way.
    if (auto* card = dynamic_cast<ModItem*>(prize.GetItem().Find()))
        Meet(card->mod);
}

void Reach::Drops() {
    for (const ConquerorDropSystem& mode : DropData::Instance()->dropSystem) {
        // The chip rule is kept apart from the list of the other rules, so it needs its own call.
        Rule(*mode.conquerorChipDrop);
        for (const Ref<BaseDrop>& rule : mode.conquerorDrops)
            Rule(*rule);
    }
}

void Reach::Rule(const BaseDrop& rule) {
    // A rule whose rows are all at zero percent, or that has no rows, never drops its pickup, so
    // the pickup stays unmarked.
    if (std::ranges::any_of(rule.probabilityDropData, [](const auto& row) { return row.percent > 0; }))
        Meet(rule.Pickup());
}

// ---- ships and cards --------------------------------------------------------------------------------------

void Reach::Ships() {
    // Ships that are still to come can't be flown, so their patterns don't count. A ship whose
    // starting attack has no shot component has no basic pattern to follow and is passed over.
    for (const Ref<ShipInfor>& ship : ShipData::Instance()->datas)
        if (!ship->comingSoon)
            if (auto gun =
                    ship->ship->Get<ShipAttack>()->startAttackComponent->Get<ShotShipAttackComponent>())
                if (Meet(gun->basicPattern))
                    Pattern(*gun->basicPattern);
    // The turret's entries point straight at pattern data and have no combinations, so they don't
    // go through Pattern.
    for (const TurretAttack::PatternAction& pattern :
         LoadTemplate<TurretAttack>("turrets/turret")->turretActions)
        Meet(pattern.data);
}

// The caller must have marked `pattern` itself. If A combines into B and B back into A, the second
// Meet for A returns false and the recursion ends.
void Reach::Pattern(const ShipPattern& pattern) {
    Meet(pattern.patternData);
    for (const ShipPatternCombie& next : pattern.combieablePatterns) {
        // The card is marked before its pattern is tested, so it counts even if another card has
        // already led to that pattern.
        Meet(next.modData);
        if (Meet(next.shipPattern))
            Pattern(*next.shipPattern);
    }
}

// Marks the cards of the test scene as met. Otherwise the check would report a card that appears only there.
void Reach::TestScene() {
    for (const TestPattern& pattern : LoadTemplate<TestPanel>("debug/panel")->patterns)
        Meet(pattern.mod);
}

// Marks all cards that the player can be offered. A card can require other cards, so the function repeats its
// search until it finds no new card.
void Reach::DrawnCards() {
    auto generator = ModGenerator::Instance();
    // The index in expProgress is the level reached, so the last index is the highest level: four
    // rows end at level 3. A card that requires more can never be offered.
    const int topLevel = int(LevelProgressData::Instance()->expProgress.size()) - 1;
    // All of requireMods must be met, but one of requireBetweenMods is enough. any_of is false for
    // an empty list, so a card without such a list needs the separate test for empty.
    auto met = [this](const Ref<ModData>& card) { return Met(card.Find()); };
    // Each pass clears the flag first, and a newly marked card sets it again. If A requires B but
    // stands before it, pass one marks B, pass two marks A, and pass three finds nothing and ends
    // the loop.
    for (bool more = true; std::exchange(more, false);)
        for (const auto* cards : {&generator->allMods, &generator->specials})
            for (const Ref<ModData>& card : *cards)
                if (card && card->levelRequire <= topLevel && std::ranges::all_of(card->requireMods, met) &&
                    (card->requireBetweenMods.empty() || std::ranges::any_of(card->requireBetweenMods, met)))
                    more |= Meet(card);
}

// ---- what is left over ------------------------------------------------------------------------------------

void Reach::Expect(const std::string& name, bool met) {
    // The test at the end compares whole lines, so this wording must stay the same in both places.
    if (!met)
        wrong_.push_back(name + ": no mode can send it");
}

void Reach::ExpectIds(std::string_view kind, size_t count, const std::set<int>& met) {
    // Numbers start at 1, so the last one equals the count: a catalogue of three enemies is
    // checked for 1, 2 and 3.
    for (int id = 1; id <= int(count); ++id)
        Expect(Format("{0} {1}", kind, id), met.contains(id));
}

std::vector<std::string> Reach::Report() {
    auto catalogue = EnemyData::Instance();
    ExpectIds("enemy", catalogue->enemies.size(), enemies_);
    ExpectIds("trap", catalogue->traps.size(), traps_);
    ExpectIds("miniboss", catalogue->minibosses.size(), minibosses_);
    ExpectIds("boss", catalogue->bosses.size(), bosses_);

    for (const std::string& path : FilesIn("data")) {
        // AngelHealData is a kind of ModData too, but the check doesn't demand that it is met.
        const bool isCard = FindAsset<ModData>(path) && !FindAsset<AngelHealData>(path);
        if (isCard || FindAsset<ShipPatternData>(path) || FindAsset<WaveCondition>(path) ||
            FindAsset<SetEventWaveData>(path))
            Expect(path, Met(FindAsset(path).Find()));
    }
    // Pickups are templates and not data assets, so they come from a different listing. Templates
    // without a drop controller are passed over.
    for (const std::string& path : WholeTemplates())
        if (Ref<BaseDropController> pickup = LoadTemplate<BaseDropController>(path))
            Expect(path, Met(pickup.Find()));
    // A member isn't moved on return by itself, so the move is written out. Call Report once per
    // object.
    return std::move(wrong_);
}

// Each call walks the data again with a new Reach, so it sees changes made since the last call.
// The test below relies on this.
static std::vector<std::string> CheckAllCanBeMet() {
    Reach reach;
    reach.Modes();
    reach.Drops();
    reach.Ships();
    reach.TestScene();
    reach.DrawnCards();
    return reach.Report();
}

TEST(GameData, EverythingCanAppearInTheGame) {
    for (const std::string& wrong : CheckAllCanBeMet())
        ADD_FAILURE() << wrong;
}

// Each row changes the data so that one thing can no longer appear. The check must report that thing after
// the change, but not before.
TEST(GameData, AThingThatCanNeverAppearIsReported) {
    auto catalogue = EnemyData::Instance();
    // The copied row gets the next number, which no wave lists. The names in the table are
    // formatted before any cut runs: with 12 enemies, the row expects "enemy 13".
    auto another = [](auto& rows) { rows.push_back(rows.front()); };
    const std::pair<std::string, std::function<void()>> cuts[] = {
        {Format("enemy {0}", catalogue->enemies.size() + 1), [&] { another(catalogue->enemies); }},
        {Format("trap {0}", catalogue->traps.size() + 1), [&] { another(catalogue->traps); }},
        {Format("miniboss {0}", catalogue->minibosses.size() + 1), [&] { another(catalogue->minibosses); }},
        {Format("boss {0}", catalogue->bosses.size() + 1), [&] { another(catalogue->bosses); }},
        {"cards/turret-hp", // this card requires the turret
         [] { std::erase(ModGenerator::Instance()->allMods, FindAsset<ModData>("cards/turret")); }},
        {"patterns/ShotTwistedPlasmaPatternData", [] { ShipData::Instance()->datas.resize(1); }},
        {"pickups/reroll", [] { FindAsset<BaseDrop>("drops/campaign-reroll")->probabilityDropData.clear(); }},
        {"offers/WaveAngelOfferCondition", // this offer comes before the boss of a material run
         [] {
             // The longest tier then has one wave, so Modes reads just the first wave of each day
             // and doesn't reach the offer.
             for (MaterialModeInfo& tier : MaterialModeData::Instance()->materialModeInfos)
                 tier.maxWave = 1;
         }},
    };
    // No cut is undone before the next row, so later rows run on data that is already changed. The
    // count before the cut proves that no earlier row has removed the same thing.
    for (const auto& [name, cut] : cuts) {
        const std::string line = name + ": no mode can send it";
        EXPECT_EQ(std::ranges::count(CheckAllCanBeMet(), line), 0) << name;
        cut();
        EXPECT_EQ(std::ranges::count(CheckAllCanBeMet(), line), 1) << name;
    }
}
