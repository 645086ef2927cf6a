/*
 * Builds offers of cards, one slot at a time. A Draw first lists the cards that the ship can take
 * at that moment. Planned cards go in with Take, and Fill adds random ones until there are as many
 * cards as slots. The number of cards already drawn picks the next slot, so planned cards use up
 * the first slots and their rarities. If the ship can take no card of allMods, the random slots
 * stay empty.
 */
#include "mods/mod_generator.h"
#include "economy/level_progress_data.h"
#include "foundation/random_helper.h"
#include "mods/pattern_mod_data.h"

ASSET(ModGenerator);

// The ids of cards that lessons and trials offer.
enum : int {
    BulletUp = 1,
    AttackUp = 2,
    AttackSpeedUp = 3,
    CriticalStrike = 4,
    SuperShot = 5,
    CriticalDamageUp = 16
};

// ---- making an offer --------------------------------------------------------------------------------------

class ModGenerator::Draw {
public:
    // The size is also the index of the slot that FillNext serves next, so FillNext must not run
    // on a full offer.
    Offer cards;

    Draw(const ModGenerator& generator, const ShipBase& ship)
        : all_(generator), ship_(ship), useable_(generator.GetUseableMods(ship)) {}

    bool Full() const { return cards.size() >= all_.slots.size(); }
    // An offer can have the same card twice, but not three times.
    bool HasRoom(const Ref<ModData>& card) const { return std::ranges::count(cards, card) < 2; }

    // Skips a null card, so a planned card that ById can't find leaves its slot to a random one.
    // Cards beyond the last slot are dropped.
    void Take(const Ref<ModData>& card) {
        if (card && !Full())
            cards.push_back(card);
    }
    void Take(std::initializer_list<int> ids) {
        for (int id : ids)
            Take(ById(id));
    }
    // Fills the empty slots with random cards for which `wanted` is true. After ten wrong cards, a slot takes
    // any card.
    template <class F> void Fill(F wanted) {
        // Each pass adds a card, because Candidates finds at least one while useable_ has any.
        // Without the test for an empty useable_, the loop might never end.
        while (!useable_.empty() && !Full())
            FillNext(wanted);
    }
    template <class F> void FillNext(F wanted) {
        const std::vector<ModRarity>& rarities = all_.slots[cards.size()].rarities;
        Ref<ModData> card;
        // Each try draws the rarity again, too, so a slot with several rarities can get away from
        // one whose cards are all unwanted.
        for (int draws = 0; draws < 11 && !(card && wanted(card)); ++draws)
            card = RandomHelper::RandomInCollection(Candidates(RandomHelper::RandomInCollection(rarities)));
        Take(card);
    }
    void Shuffle() { std::shuffle(cards.begin(), cards.end(), Random::Generator()); }

    // Searches only the cards that the ship can take now. Null therefore also means that the card
    // exists but is locked, excluded or used up.
    Ref<ModData> ById(int id) const {
        auto card = std::ranges::find_if(useable_, [&](const auto& card) { return card->modId == id; });
        return card == useable_.end() ? nullptr : *card;
    }
    // The cards that give the ship another shot pattern.
    Offer Patterns() const {
        // These cards come from the gun's current pattern and not from useable_, so each must be
        // checked against the ship here.
        Offer patterns;
        for (const ShipPatternCombie& way : PatternModData::Combieable(ship_))
            if (way.modData->CanApplyTo(ship_))
                patterns.push_back(way.modData);
        return patterns;
    }

private:
    Offer Candidates(ModRarity rarity) const {
        const Ref<ModData>& special = all_.specialModData;
        if (rarity == ModRarity::High && std::ranges::count(useable_, special)) {
            size_t taken = size_t(ship_.shipSkill->GetCountMod(special));
            // The last chance holds for all further cards. With {30, 10}, a count of 0 gives 30,
            // and counts of 1 and 5 both give 10. An empty list would make size() - 1 wrap round,
            // which Check prevents.
            int chance = all_.specialModChances[std::min(taken, all_.specialModChances.size() - 1)];
            if (RandomHelper::RandomWithPercent(float(chance)))
                return {special};
        }
        // If the ship can take no card of this rarity, the next lower one is tried: High, then
        // Med, then Low.
        for (; rarity >= ModRarity::Low; rarity = ModRarity(int(rarity) - 1)) {
            Offer found;
            std::ranges::copy_if(useable_, std::back_inserter(found),
                                 [&](const auto& card) { return card->rarity == rarity; });
            if (!found.empty())
                return found;
        }
        // Reached when only rarer cards are left, for example when a Low slot meets nothing but
        // High cards. The first of them is better than an empty slot.
        return useable_.empty() ? Offer{} : Offer{useable_.front()};
    }

    const ModGenerator& all_;
    const ShipBase& ship_;
    const Offer useable_;
};

static bool Any(const Ref<ModData>&) { return true; }
static bool NoBulletUp(const Ref<ModData>& card) { return card->modId != BulletUp; }

// ---- offers -----------------------------------------------------------------------------------------------

ModGenerator::Offer ModGenerator::GetUseableMods(const ShipBase& ship) const {
    Offer useable;
    std::ranges::copy_if(allMods, std::back_inserter(useable),
                         [&](const auto& card) { return card->CanApplyTo(ship); });
    return useable;
}

ModGenerator::Offer ModGenerator::GetRandomModDatas(const ShipBase& ship, bool patterns) const {
    Draw draw(*this, ship);
    // With fewer pattern cards than slots, the whole offer is random instead of being a mix.
    if (Offer patternCards = draw.Patterns(); patterns && patternCards.size() >= slots.size()) {
        std::shuffle(patternCards.begin(), patternCards.end(), Random::Generator());
        // Cutting after the shuffle leaves a random choice: of five patterns and three slots, any
        // three can remain.
        patternCards.resize(slots.size());
        return patternCards;
    }
    draw.Fill([&](const auto& card) { return draw.HasRoom(card); });
    draw.Shuffle();
    return draw.cards;
}

std::vector<std::pair<Ref<ModData>, int>> ModGenerator::GetRandomModDatasMultiple(const ShipBase& ship,
                                                                                  bool patterns) const {
    Draw draw(*this, ship);
    if (patterns)
        draw.cards = GetRandomModDatas(ship, true);
    draw.Fill(Any);
    std::vector<std::pair<Ref<ModData>, int>> numbered;
    // The numbers are given before the shuffle, so in a pattern offer each card keeps its earlier
    // position: 0, 1, 2.
    for (const Ref<ModData>& card : draw.cards)
        numbered.emplace_back(card, patterns ? int(numbered.size()) : card->modId + 2);
    std::shuffle(numbered.begin(), numbered.end(), Random::Generator());
    return numbered;
}

ModGenerator::Offer ModGenerator::GetRandomModDatasOnLevelUp(const ShipBase& ship) const {
    Draw draw(*this, ship);
    auto account = LevelProgressData::Instance();
    for (int id : account->unlockFeature.GetUnlockMods(account->GetCurrentLevel() + 1))
        draw.Take(draw.ById(id));
    // An offer made up of unlocked cards alone keeps the order of their ids. It is shuffled only
    // after random cards have joined it.
    if (draw.Full())
        return draw.cards;
    draw.Fill([&](const auto& card) { return draw.HasRoom(card); });
    draw.Shuffle();
    return draw.cards;
}

// Fewer patterns than slots allow a reroll, too, because GetRandomModDatas then offers random
// cards.
bool ModGenerator::CanRerollPatterns(const ShipBase& ship) const {
    // If there are exactly as many shot patterns as slots, a reroll would offer the same cards again.
    return Draw(*this, ship).Patterns().size() != slots.size();
}

// The new offer must lack one random card of the old offer, so that the two differ. Gives up after ten tries.
ModGenerator::Offer ModGenerator::GetRerollPatterns(const ShipBase& ship, const Offer& oldMods) const {
    const Ref<ModData> unwanted = RandomHelper::RandomInCollection(oldMods);
    Offer offer = oldMods;
    // With four different patterns and three slots, a new offer lacks the unwanted card one time
    // in four. All ten tries then fail in about 6 % of the rerolls, and the last offer is returned
    // with that card still in it.
    for (int draws = 0; draws < 10 && std::ranges::count(offer, unwanted); ++draws)
        offer = GetRandomModDatas(ship, true);
    return offer;
}

ModGenerator::Offer ModGenerator::GetRerollRandomModDatas(const ShipBase& ship, const Offer& oldMods,
                                                          bool isSpecial) const {
    Draw draw(*this, ship);
    auto taken = [&](const auto& card) { return ship.shipSkill->HasMod(card); };
    // A leader takes the first slot, but only while the ship has none of the specials. Taking one
    // of them ends this for the rest.
    if (isSpecial && std::ranges::none_of(specials, taken)) {
        Offer leaders;
        std::ranges::copy_if(specials, std::back_inserter(leaders),
                             [&](const auto& card) { return card->CanApplyTo(ship); });
        draw.Take(RandomHelper::RandomInCollection(leaders));
    }
    bool led = !draw.cards.empty();
    // Refuses cards of the old offer. Behind a leader, the random cards must also differ from each
    // other: after {leader, A}, a second A is refused, while without a leader A may come twice.
    // Like every wish passed to Fill, this gives way after ten wrong cards.
    draw.Fill([&](const auto& card) {
        return draw.HasRoom(card) && !std::ranges::count(oldMods, card) &&
               !(led && draw.cards.size() > 1 && card == draw.cards[1]);
    });
    draw.Shuffle();
    return draw.cards;
}

// ---- offers of lessons and trials -------------------------------------------------------------------------
// If the ship can't take a planned card, random cards replace that card or the whole offer.

ModGenerator::Offer ModGenerator::GetModDatasInTrial(const ShipBase& ship, int level) const {
    if (level == 2)
        return GetRandomModDatas(ship, true);
    // Indexed by level: level 3 leads with BulletUp, level 7 with SuperShot. The entry for level 2
    // only keeps the later ones in place, as that level has returned above. From level 9 on, all
    // cards are random.
    static constexpr int leaders[] = {AttackSpeedUp, AttackSpeedUp,  AttackSpeedUp, BulletUp, AttackSpeedUp,
                                      BulletUp,      CriticalStrike, SuperShot,     BulletUp};
    Draw draw(*this, ship);
    if (level < int(std::size(leaders)))
        draw.Take({leaders[level]});
    draw.Fill(Any);
    draw.Shuffle();
    return draw.cards;
}

// Doesn't shuffle the planned cards, because the lesson points at the middle card.
ModGenerator::Offer ModGenerator::GetModDatasInTutorialIntroduce(const ShipBase& ship, int level) const {
    Draw draw(*this, ship);
    if (level == 2) {
        // This order puts the gun's first pattern card in the middle.
        if (Offer patternCards = draw.Patterns(); patternCards.size() >= 3)
            draw.cards = {patternCards[2], patternCards[0], patternCards[1]};
    } else if (level == 3) {
        draw.Take({AttackUp, AttackSpeedUp, CriticalDamageUp});
    } else if (level == 4) {
        draw.Take({AttackUp, BulletUp, CriticalDamageUp});
    }
    if (draw.Full())
        return draw.cards;
    // A partly planned offer is thrown away, because a missing card moves the others: without
    // AttackUp, the second card would slide from the middle to the left.
    draw.cards.clear();
    draw.Fill(Any);
    draw.Shuffle();
    return draw.cards;
}

ModGenerator::Offer ModGenerator::GetModDatasInTutorialPlayGame(const ShipBase& ship, int level) const {
    Draw draw(*this, ship);
    if (level == 2) {
        for (const Ref<ModData>& card : draw.Patterns())
            draw.Take(card);
        if (draw.Full())
            return draw.cards;
        draw.cards.clear();
    } else if (level == 3) {
        // One random card goes in first so that BulletUp becomes the second of three. The offer is
        // returned without a shuffle to keep it there.
        draw.FillNext(NoBulletUp);
        draw.Take({BulletUp});
        draw.Fill(NoBulletUp);
        return draw.cards;
    } else if (level == 8) {
        draw.Take({BulletUp});
    }
    // Levels 4 to 7 avoid BulletUp. Level 8 has it already, and the filter keeps a second one out.
    if (level >= 4 && level <= 8)
        draw.Fill(NoBulletUp);
    else
        draw.Fill(Any);
    draw.Shuffle();
    return draw.cards;
}

Ref<ModData> ModGenerator::GetRandomModDatasWithIndexs(const ShipBase& ship,
                                                       const std::vector<int>& ids) const {
    // The id is drawn only once. If the ship can't take that card, the default is returned even
    // when another id would have worked.
    if (Ref<ModData> card = Draw(*this, ship).ById(RandomHelper::RandomInCollection(ids)))
        return card;
    LogWarning("Cannot random mod. Returning default.");
    return defaultMod;
}

void ModGenerator::PreloadOpenApp() const {
    int level = LevelProgressData::Instance()->GetCurrentLevel();
    for (const Offer* cards : {&allMods, &patternMods})
        for (const Ref<ModData>& card : *cards)
            if (card->levelRequire <= level) {
                Prepare(card->icon);
                card->PreloadOpenApp();
            }
}

void ModGenerator::FixVer1() {
    static constexpr int first[] = {1,  2,  3,  4,  5,  6,  7,  8,  9,  10, 11, 12, 13,
                                    14, 15, 16, 17, 18, 19, 22, 31, 32, 35, 40, 51, 52};
    std::erase_if(allMods, [](const Ref<ModData>& card) { return !std::ranges::count(first, card->modId); });
}

// Draw relies on these rules without testing them again: FillNext draws from a slot's rarities,
// and Candidates reads the last chance.
void ModGenerator::Check() const {
    if (slots.empty() || slots.size() > 3)
        throw BadData("needs one to three slots: the popup has three cards");
    if (specialModChances.empty())
        throw BadData("specialModChances must not be empty");
    for (const ModSlot& slot : slots)
        if (slot.rarities.empty())
            throw BadData("each slot needs a rarity");
}
