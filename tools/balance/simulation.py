"""Simulates players with the numbers of the tables: one run, then an account that earns and buys, then sixty days."""
import collections
import dataclasses
import math
import random
import statistics
import sys

from mistakes import nearest
from rules import *


# ======================================================================================================================
# A RUN. Enemies don't move. The time of a fight comes from their hit points and the ship's fire. The damage comes from the
# number of hits on a ship that doesn't dodge, times the player's share of mistakes.
# ======================================================================================================================
def plain_values(fields):
    return {name: value.get("Value") if isinstance(value, dict) else value for name, value in fields.items()}


#  what a card can improve in a run; tables.py explains these names above EFFECTS
IMPROVED = "up", "attack", "speed", "bullet", "focus", "crit", "critical", "add", "crowd", "guard", "hull", "heal", "healing", "life"


def effect(number, kind, fields):
    if kind not in EFFECTS and number not in NOT_SIMULATED:
        sys.exit(f"tools/balance/tables.py:\nMODS, {number}: EFFECTS has no line for {kind}. Add it, or add {number} to NOT_SIMULATED")
    try:
        gains = EFFECTS[kind](plain_values(fields)) if kind in EFFECTS else {}
    except KeyError as field:
        sys.exit(f"tools/balance/tables.py:\nMODS, {number}: no field {field}, which the line of {kind} in EFFECTS needs")
    if wrong := next((what for what in gains if what not in IMPROVED), None):
        sys.exit(f"tools/balance/tables.py:\nEFFECTS, {kind}: the simulation doesn't know '{wrong}'{nearest(wrong, IMPROVED)}")
    return gains


EFFECT = {card.number: effect(card.number, card.kind, card.fields) for card in MODS}
LEFT_OUT = (*NOT_DRAWN, *NOT_SIMULATED)
DODGE_CAP = 95
WEAK_CARD = 0.17                                                               # a player rerolls when nothing better is offered


def average(percents, values):
    return sum(percent / 100 * value for percent, value in zip(percents, values))


@dataclasses.dataclass
class Strength:
    """The bonuses that the player's things in the hangar give to a run. drones: damage per second; the rest are added shares, crit and dodge points."""
    ship: dict
    attack: float
    hull: float
    drones: float = 0
    speed: float = 0
    crit: float = 0
    critical: float = 0
    reduction: float = 0
    dodge: float = 0
    size: float = 0
    repairs: float = 0
    exp: float = 0
    coins: float = 0


def first_ship(power=1.0):
    return Strength(SHIPS[0], round(power * SHIPS[0]["attack"]), round(power * SHIPS[0]["hull"]))


class Run:
    """A run in progress. played: how many runs the player has behind him; account: level, opens cards."""
    def __init__(self, strength, skill, played, account, rng, tokens=0):
        avoids, aim, learns, self.weighs = SKILL[skill]
        self.own, self.rng, self.account, self.tokens, self.rerolls = strength, rng, account, tokens, 0
        self.mistakes = (1 - avoids) * (1 - learns * min(1, played / 100))
        self.aim = min(0.95, aim * strength.ship["aim"] * (1 + 0.15 * strength.size))
        self.pattern, self.sum, self.taken = strength.ship["pattern"], collections.Counter(), collections.Counter()
        self.health, self.level, self.exp, self.coins, self.kills = 1.0, 1, 0.0, 0.0, 0.0
        self.seconds, self.fought, self.revived, self.log = 7.0, 0.0, False, []

    def fire(self, crowd):
        """Damage per second while every shot is on target."""
        own, now, pattern = self.own, self.sum, PATTERNS[self.pattern]
        up, (faster, harder) = min(4, now["up"]), FOCUS if now["focus"] else (1, 1)
        attack = own.attack * (1 + now["attack"])
        bullet = math.ceil(attack * bullet_damage(self.pattern, up) * harder) * (1 + now["bullet"])
        chance = min(1, (SHIP_CRIT_CHANCE + own.crit + now["crit"]) / 100)
        guns = (pattern["speed"] * faster * (1 + own.speed + now["speed"]) * fired(self.pattern, pattern["bullets"][up])
                * bullet * (1 + chance * (0.5 + own.critical + now["critical"])))
        if crowd:
            return guns * pattern["crowd"] * own.ship["crowd"] + now["crowd"] * attack + own.drones
        return guns * pattern["one"] + now["add"] * attack + own.drones

    def offer(self):
        """Draws three cards."""
        usable, cards = {LOW: [], MED: [], HIGH: []}, []
        for card in MODS:
            if (card.level <= self.account and card.number not in LEFT_OUT and (not card.most or self.taken[card.number] < card.most)
                    and all(self.taken[n] for n in card.conditions.get("need", ()))
                    and not any(self.taken[n] for n in card.conditions.get("not", ()))
                    and ("any" not in card.conditions or any(self.taken[n] for n in card.conditions["any"]))):
                usable[card.rarity].append(card.number)
        bullet_up_chance = BULLET_UP_CHANCES[min(self.taken[1], len(BULLET_UP_CHANCES) - 1)]
        for slot in OFFER:
            rarity = self.rng.choice(slot)
            if rarity == HIGH and 1 in usable[HIGH] and self.rng.random() * 100 <= bullet_up_chance:
                cards.append(1)
                continue
            while not usable[rarity]:
                rarity -= 1
            cards.append(self.rng.choice(usable[rarity]))
        return cards

    def choose(self):
        """Chooses a card. The first one changes the bullets; later ones are chosen by their worth and the player's taste."""
        self.seconds += CHOICE
        if self.pattern == self.own.ship["pattern"] and not self.taken:
            self.pattern = self.rng.choice([self.own.ship["instead"].get(card.pattern, card.pattern) for card in PATTERN_MODS])
            self.taken["pattern"] = 1
            return
        cards = self.offer()
        while self.tokens and max(WORTH[card] for card in cards) < WEAK_CARD:
            self.tokens, self.rerolls, cards = self.tokens - 1, self.rerolls + 1, self.offer()
            special = [card for card in SPECIAL_CARDS if CARDS[card].level <= self.account]
            if self.rerolls % 3 == 0 and special and not any(self.taken[card] for card in special):
                cards[0] = self.rng.choice(special)
        card = max(cards, key=lambda c: WORTH[c] * self.rng.uniform(0.6, 1.4)) if self.weighs else cards[0]
        self.taken[card] += 1
        for what, value in EFFECT[card].items():
            self.sum[what] += value * (1 - self.sum["guard"]) if what == "guard" else value

    def earn(self, coins, need):
        """Adds coins, which also give experience. Each level gives a card."""
        self.coins += coins
        self.exp += coins * (1 + self.own.exp)
        while self.exp >= need(self.level):
            self.exp -= need(self.level)
            self.level += 1
            self.choose()

    def repair(self, share):
        self.health = min(1.0, self.health + share * (1 + self.own.repairs + self.sum["healing"]))

    def hurt(self, shots, attack):
        """Takes the damage of an attack that would hit `shots` times a ship that doesn't dodge. False when the ship is lost."""
        hits = shots * DANGER * self.mistakes * (1 - self.sum["guard"]) * (1 - min(DODGE_CAP, self.own.dodge) / 100)
        count, luck, limit = 0, self.rng.random(), math.exp(-min(hits, 600))
        while luck > limit:                                                    # count is random, with the mean `hits`
            luck *= self.rng.random()
            count += 1
        self.health -= count * attack * (1 - self.own.reduction) / (self.own.hull * (1 + self.sum["hull"]))
        if self.health <= 0 and self.sum["life"]:
            self.sum["life"], self.health = 0, 1.0
        return self.health > 0

    def enemies(self, limit, species, odds, difficulty, seconds=0, kills=0, event=(0, 0, 0, 0)):
        """Fights a full field of enemies for some time, or until a number of kills, then clears it. False when the ship is lost."""
        more_hull, more_attack, more_enemies, _ = event
        rank_hull = average(rank_percents(odds), (rank.hull for rank in RANKS.values()))
        rank_attack = average(rank_percents(odds), (rank.attack for rank in RANKS.values()))
        hull = statistics.fmean(SPECIES[s].hull for s in species) * difficulty * (1 + more_hull)
        attack = statistics.fmean(SPECIES[s].attack for s in species) * rank_attack * difficulty * (1 + more_attack)
        hits = statistics.fmean(SPECIES[s].hits for s in species)
        field = math.ceil(limit * (1 + more_enemies))
        self.life = hull / self.fire(True)                                     # seconds that a Normal lives when every shot hits
        pace = min(self.aim / (self.life * rank_hull), field / 1.6)            # kills a second
        seconds, clear = kills / pace if kills else seconds, field / pace
        awake = max(0.12, 1 - FLY_IN * pace / field)
        self.fought = seconds + clear
        self.seconds += self.fought
        self.kills += pace * seconds + field
        return self.hurt(hits * field * awake * (seconds + clear / 2), attack)

    def guardian(self, table, number, difficulty):
        """Fights a miniboss or boss. False when the ship is lost."""
        hull, attack, hits, *rage = table[number]
        if table is MINIBOSSES and number == 1:                                # difficulty doesn't change its twins
            difficulty = 1
        rages = sum(rage) * (len(BOSS_PHASES) - 1)
        self.fought = hull * difficulty / (min(0.95, self.aim + 0.06) * self.fire(False)) + rages
        self.seconds += self.fought + 4
        return self.hurt(hits * (self.fought + rages / 2), attack * difficulty)


def campaign_fight(run, zone, wave):
    """Plays one wave. False when the ship is lost."""
    difficulty, rng = wave["difficulty"], run.rng
    match wave["kind"]:
        case "N":
            events = EVENTS.get(wave["events"])
            event = rng.choice([*events.values()]) if events else (0, 0, 0, 0)
            limit, seconds = rng.randint(*wave["limit"]), rng.randint(*wave["time"])
            alive = run.enemies(limit, wave["species"], wave["odds"], difficulty, seconds, event=event)
            return alive and run.hurt(1.8 * ODDS[wave["odds"]].traps, 100 * difficulty)
        case "M":
            return run.guardian(MINIBOSSES, rng.choice(zone["minibosses"]), difficulty)
        case "B":
            return run.guardian(BOSSES, zone["boss"], difficulty)
        case "T":
            run.seconds += 15
            return run.hurt(10, 100 * difficulty)
        case "C":
            run.seconds += 15
            hull = average(CHEST_ODDS, (hull for hull, _ in CHESTS.values()))
            run.coins += wave["coins"] * average(CHEST_ODDS, TREASURE_SHARE) * min(rng.randint(8, 10), 20 * run.aim * run.fire(True) / hull)
        case "S":                                                              # the angel's two gifts
            run.seconds += 8
            if run.health < 0.6:
                run.health += 0.5
            else:
                run.sum["attack"] += 0.15
        case new:
            sys.exit(f"the waves '{new}' of ZONES need a case in campaign_fight (tools/balance/simulation.py)")
    return True


def campaign(zone, run, revives=0):
    """Plays a zone. Returns how many waves were cleared."""
    run.mistakes /= ZONES[zone]["trim"]                                        # trim corrects for enemies that hit less often than assumed
    for i, wave in enumerate(PLANS[zone]):
        run.seconds, run.fought, run.life = run.seconds + 2.5, 0, 0
        alive = campaign_fight(run, ZONES[zone], wave)
        run.log.append((wave["kind"], run.fought, run.life))
        if not alive and revives and not run.revived:
            run.health, run.revived, alive = 1.0, True, True
        if not alive:
            return i
        if wave["kind"] in "NMB":
            if run.rng.random() < {"N": 0.45, "M": 0.9, "B": 0}[wave["kind"]]:
                run.repair(0.12)                                               # a repair kit
            run.repair(run.sum["heal"])
            run.earn(wave["coins"], lambda level: level_need(level, zone))
        run.seconds += 3
    return len(PLANS[zone])


def mode_coins(mode, odds, kills, seconds, multiplier):
    """Returns the average coins of a fight. At most one enemy a second drops any."""
    chances, numbers = DROPS["coin"][MODES.index(mode)]
    each = average(rank_percents(odds), (chance / 100 * statistics.fmean(number) for chance, number in zip(chances, numbers)))
    return min(kills, seconds) * each * coins_in_icon(multiplier)


def random_species(mode, rng):
    first, *later = mode["tiers"]
    return [first] + [rng.choice(tier) for tier in later]


def two_guardians(run, difficulty):
    return (run.guardian(MINIBOSSES, run.rng.randint(2, len(MINIBOSSES)), difficulty)
            and run.guardian(BOSSES, run.rng.randint(2, len(BOSSES)), difficulty))


def gear_mode(tier, run):
    """Plays the gear mode: five turns of kills, each 1.7 times as hard, then a miniboss and a boss, against the clock. True when won."""
    species, limit, turn, start = random_species(GEAR_MODE, run.rng), run.rng.randint(*GEAR_MODE["limit"]), 1.0, run.seconds
    for i, (kills, odds) in enumerate(zip(GEAR_MODE["kills"], GEAR_MODE["odds"])):
        if not run.enemies(limit, species[:i + 1], odds, tier.difficulty * turn, kills=kills) or run.seconds - start > GEAR_MODE["seconds"]:
            return False
        run.earn(mode_coins("gear", odds, kills, run.fought, turn), lambda level: level_need_by_difficulty(level, turn))
        turn *= 1.7
    return two_guardians(run, tier.difficulty * turn / 1.7) and run.seconds - start <= GEAR_MODE["seconds"]


def material_mode(tier, run, species):
    """Plays the material mode: a list of waves against the clock. Returns how many were cleared."""
    mode, rng = MATERIAL_MODE, run.rng
    first, growth = mode["difficulty"]
    for i, kind in enumerate(mode["waves"][:tier.waves]):
        difficulty = first * growth ** i
        if kind == "N":
            alive = run.enemies(rng.randint(*mode["limit"]), species, mode["odds"][i], difficulty, rng.randint(*mode["time"]))
            coins = mode_coins("material", mode["odds"][i], 12, run.fought, difficulty)
        else:
            table, icons = (MINIBOSSES, 4) if kind == "M" else (BOSSES, 6)
            alive = run.guardian(table, rng.randint(2, len(table)), difficulty * tier.guardian)
            coins = icons * coins_in_icon(difficulty * tier.guardian)
        run.seconds += 5
        if not alive or run.seconds > tier.seconds:
            return i
        run.earn(coins, lambda level: level_need(level, 0))
    return tier.waves


def endless_mode(run):
    """Plays the endless mode: waves that double in difficulty until the ship is lost. Returns how many were cleared, and the score."""
    def need(level):
        return level_need_by_difficulty(level, multiplier)
    limit, wave, multiplier, score, goal = run.rng.randint(*ENDLESS["limit"]), 0, 1.0, 0.0, 100.0
    while True:
        species = random_species(ENDLESS, run.rng)
        for turn, odds in enumerate(ENDLESS["odds"]):
            each = multiplier * average(rank_percents(odds), (rank.score for rank in RANKS.values())) + 0.5
            kills = max(1, (goal - score) / each)
            if not run.enemies(limit, species[:turn + 1], odds, multiplier, kills=kills):
                return wave, score
            score += kills * each
            goal += int((multiplier - 1) * 500 + 100) if turn < 4 else 0
            run.earn(mode_coins("endless", odds, kills, run.fought, multiplier), need)
        if not two_guardians(run, multiplier):
            return wave, score
        run.earn(13 * coins_in_icon(multiplier), need)
        wave, multiplier = wave + 1, multiplier * 2


def worth(effect):
    """How much sooner a ship wins and how much longer it lasts with a card, on one scale for all cards."""
    run = Run(first_ship(), "casual", 0, 0, random.Random(0))
    run.pattern, run.sum["crit"], run.sum["critical"] = "Double", 9, 0.2
    before = run.fire(True) * run.fire(False)
    run.sum.update(effect)
    return (0.5 * math.log(run.fire(True) * run.fire(False) / before) - math.log(1 - effect.get("guard", 0))
            + 0.8 * effect.get("hull", 0) + 1.6 * effect.get("heal", 0) + 0.25 * effect.get("healing", 0) + 0.45 * effect.get("life", 0))


WORTH = {number: worth(effect) for number, effect in EFFECT.items()}


# ======================================================================================================================
# THE ACCOUNT: what a player owns, earns and buys
# ======================================================================================================================
Gear = collections.namedtuple("Gear", "id rank stats")
Offer = collections.namedtuple("Offer", "power price what which")              # what coins can buy, and the power that it adds
PROMISED_SHIPS = [item - SHIP_ITEM for prize in ROOKIE for item in prize if item > SHIP_ITEM]    # players don't buy ships that the calendar will give them
ABILITY_GAIN = sum(GEAR_STATS[stat].worth * value for _, stat, value in ABILITIES) / len(ABILITIES)


def gear_worth(gear):
    return 0.001 * gear.rank + sum(GEAR_STATS[s].worth * GEAR_STATS[s].values[gear.rank] for s in gear.stats)


def slot_stat(name, level, which=0):                                           # which: a drone's slot gives hull (0) and attack (1)
    _, _, first, growth = SLOTS[name].stats[which]
    return slot_value(level, first, growth)


class Account:
    def __init__(self, rng):
        self.rng, self.level, self.exp = rng, 0, 0
        self.have = collections.Counter({ENERGY: START_ENERGY, KEY: 1, REROLL: START_REROLLS})
        self.got, self.used, self.bought = collections.Counter(), collections.Counter(), collections.Counter()
        self.ships, self.ship = {1: 0}, SHIPS[0]
        self.slots, self.gear, self.worn, self.drones = dict.fromkeys(SLOTS, 0), [], {}, []
        self.abilities, self.points = [0] * len(ABILITIES), 1
        self.coins_a_day = 4000
        self.refresh()

    # ---- things
    def add(self, item, amount=1):
        if item == ANY_MATERIAL:
            for _ in range(round(amount)):
                self.add(self.rng.choice(MATERIALS))
        elif SHIP_ITEM < item <= SHIP_ITEM + len(SHIPS):
            self.ships.setdefault(item - SHIP_ITEM, 0)
        else:
            self.have[item] += amount
            self.got[item] += amount

    def reward(self, items):
        for item, amount in items.items():
            self.add(item, amount)

    def pay(self, item, amount):
        if self.have[item] < amount:
            return False
        self.have[item] -= amount
        self.used[item] += amount
        return True

    def learn(self, exp):
        self.exp += int(exp)
        while self.level < ACCOUNT_LEVELS - 1 and self.exp >= account_exp(self.level + 1):
            self.level += 1
            self.exp -= account_exp(self.level)
            self.add(COIN, idle_coins(self.level) * LEVEL_COIN_HOURS)
            self.add(GEM, level_gems(self.level))
            self.points += self.level + 1 >= UNLOCK["levelUnlockAbility"]

    def open_chest(self, kind):
        chest = GEAR_CHESTS[kind]
        self.bought[kind] += 1
        odds = chest["special"] if self.bought[kind] % chest["period"] == 0 else chest["odds"]
        self.new_gear(self.rng.choices(range(5), odds)[0])

    def new_gear(self, rank):
        what = self.rng.choice(GEAR_POOL)
        self.gear.append(Gear(what, rank, [GEAR[what].stat, *self.rng.choices(list(GEAR_STATS), k=rank)] if what in GEAR else []))

    def tidy_gear(self):
        """Fuses three pieces of a kind, keeps the stats of the best one, and equips the best gear."""
        heaps = collections.defaultdict(list)
        for gear in self.gear:
            heaps[gear.id, gear.rank].append(gear)
        for rank in range(4):
            for heap in [heap for (_, r), heap in heaps.items() if r == rank]:
                heap.sort(key=gear_worth)
                while len(heap) > 2:
                    best = heap.pop()
                    del heap[:2]
                    more = [self.rng.choice(list(GEAR_STATS))] if best.stats else []
                    heaps[best.id, rank + 1].append(Gear(best.id, rank + 1, best.stats + more))
                    self.bought["fusion"] += 1
        self.gear = [gear for heap in heaps.values() for gear in heap]
        for gear in sorted(self.gear, key=gear_worth):
            if gear.id in GEAR:
                self.worn[GEAR_TYPES[gear.id // 100 - 20]] = gear
        self.drones = sorted((gear for gear in self.gear if gear.id in DRONES), key=lambda gear: -gear.rank)[:2]
        self.refresh()

    # ---- power
    def refresh(self):
        """Sums the stats of gear and abilities, by their events."""
        self.stats = collections.Counter()
        for gear in self.worn.values():
            for s in gear.stats:
                self.stats[GEAR_STATS[s].event] += GEAR_STATS[s].values[gear.rank]
        for (_, s, value), level in zip(ABILITIES, self.abilities):
            self.stats[GEAR_STATS[s].event] += value * level

    def strength(self):
        stats, gains = self.stats, {name: slot_stat(name, level) for name, level in self.slots.items()}
        attack, hull = ship_strength(self.ship, self.ships[self.ship["id"]])
        drones = sum(2.4 * (DRONES[gear.id].attack + slot_stat(side, self.slots[side], which=1))
                     * (1 + 2 * DRONES[gear.id].stats["DroneAttackPercent"][gear.rank]) for side, gear in zip(("Drone1", "Drone2"), self.drones))
        return Strength(
            self.ship, math.ceil((attack + gains["Weapon"]) * (1 + stats["Attack"])), math.ceil((hull + gains["Shield"]) * (1 + stats["Hp"])),
            drones=drones, speed=stats["AttackSpeed"] + gains["Reactor"], reduction=stats["DamageReduction"] + gains["Propulsion"],
            crit=stats["CritRate"], critical=stats["CritDamage"], dodge=math.ceil(stats["DodgeRate"]), size=stats["BulletSize"],
            repairs=stats["RecoverHP"], exp=stats["Exp"], coins=stats["Chip"])

    def power(self):
        """How many times stronger the ship is than on the first day: the mean of its fire and of the hits that it survives."""
        s = self.strength()
        fire = s.attack / 100 * (1 + s.speed) * (1 + min(1, (5 + s.crit) / 100) * (0.5 + s.critical)) / 1.025 + s.drones / 240
        hull = s.hull / 1500 / (1 - s.reduction) / (1 - s.dodge / 100)
        return math.sqrt(fire * s.ship["aim"] * s.ship["crowd"] ** 0.5 * hull)

    # ---- spending
    def offers(self):
        """Lists what coins can buy."""
        strength, level = self.strength(), self.ships[self.ship["id"]]
        attack, hull = strength.attack / (1 + self.stats["Attack"]), strength.hull / (1 + self.stats["Hp"])
        if level < min(self.level, SHIP_LEVELS - 1):
            (old_attack, old_hull), (new_attack, new_hull) = ship_row(self.ship, level), ship_row(self.ship, level + 1)
            yield Offer((new_attack - old_attack) / attack + (new_hull - old_hull) / hull, ship_price(self.ship, level + 1), "ship", self.ship["id"])
        worth = {"Weapon": 1 / attack, "Shield": 1 / hull, "Reactor": 1, "Propulsion": 1.1}
        for name, at in self.slots.items():
            useful = name in worth or len(self.drones) == 2
            if useful and at < min(self.level, SLOT_LEVELS - 1) and self.have[SLOTS[name].material] >= slot_material(at):
                yield Offer(worth.get(name, 0.008 / attack) * (slot_stat(name, at + 1) - slot_stat(name, at)), slot_price(at), "slot", name)
        if self.points and self.level + 1 >= UNLOCK["levelUnlockAbility"] and min(self.abilities) < ABILITY_LEVELS:
            yield Offer(ABILITY_GAIN, 500 * (sum(self.abilities) + 1), "ability", None)

    def shop(self):
        """Buys what gives the most power for its price, until the coins are spent."""
        while not self.next_ship():
            offers = [offer for offer in self.offers() if offer.price <= self.have[COIN]]
            if not offers:
                return
            _, price, what, which = max(offers, key=lambda offer: offer.power / max(1, offer.price))
            self.pay(COIN, price)
            self.bought[what] += 1
            if what == "ship":
                self.ships[which] += 1
            elif what == "slot":
                self.pay(SLOTS[which].material, slot_material(self.slots[which]))
                self.slots[which] += 1
            else:
                self.points -= 1
                self.abilities[self.rng.choice([i for i, level in enumerate(self.abilities) if level < ABILITY_LEVELS])] += 1
                self.refresh()

    def next_ship(self):
        """Changes to a better ship when a few days' coins can buy it and raise it to the old one's strength. True while coins are saved for it."""
        def value(ship, level):
            attack, hull = ship_row(ship, level)
            return ((attack * ship["aim"] * ship["crowd"] ** 0.5 + slot_stat("Weapon", self.slots["Weapon"]))
                    * (hull + slot_stat("Shield", self.slots["Shield"])))
        goal = 1.02 * value(self.ship, self.ships[self.ship["id"]])
        for ship in SHIPS[self.ship["id"]:]:
            owned, (item, price), now = ship["id"] in self.ships, ship["price"], self.ships.get(ship["id"], 0)
            level = next((n for n in range(now, min(self.level + 1, SHIP_LEVELS)) if value(ship, n) >= goal), None)
            if self.level + 1 < ship["account"] or level is None or not owned and ship["id"] in PROMISED_SHIPS:
                continue
            cost = sum(ship_price(ship, n) for n in range(now + 1, level + 1))
            if cost + (price if item == COIN and not owned else 0) > self.have[COIN] + self.coins_a_day:
                continue
            if not owned and not self.pay(item, price):
                return item == COIN                                            # a player who saves gems still spends his coins
            self.ships.setdefault(ship["id"], 0)
            while self.ships[ship["id"]] < level:
                if not self.pay(COIN, ship_price(ship, self.ships[ship["id"]] + 1)):
                    return True
                self.ships[ship["id"]] += 1
            self.ship = ship
            self.bought["new ship"] += 1
        return False


# ======================================================================================================================
# SIXTY DAYS
# ======================================================================================================================
def tier_of(tiers, level):
    return [tier for tier in tiers if tier.level <= level + 1][-1]


class Life:
    """The days of one player. `today` counts what happens, and becomes a record at the end of the day."""
    def __init__(self, name, seed):
        self.name, self.player, self.rng = name, PLAYERS[name], random.Random(seed)
        self.me, self.today = Account(self.rng), collections.Counter()
        self.zone, self.best, self.stuck, self.played, self.logins, self.pass_level = 0, [0] * len(ZONES), 0, 0, 0, 0
        self.last_visit = self.last_elite = 0                                  # hours

    def day(self, day):
        me, self.today, self.runs, self.number = self.me, collections.Counter(), [], day
        got, used, bought, before = me.got.copy(), me.used.copy(), me.bought.copy(), self.milestones()
        self.morning()
        for hour, runs in self.player["sessions"]:
            self.visit(24 * day + hour)
            for _ in range(runs):
                self.play()
            self.hangar(24 * day + hour)
        self.missions(me.bought - bought)
        if day % PASS_DAYS == 0:
            self.pass_level = 0
        earned = me.got - got
        me.coins_a_day = earned[COIN]
        fresh = self.today["record"] or any(now > then for now, then in zip(self.milestones(), before))
        return dict(day=day, today=self.today, runs=self.runs, fresh=fresh, earned=earned, used=me.used - used, have=me.have.copy(),
                    bought=me.bought - bought, level=me.level + 1, zone=self.zone + 1, best=self.best[self.zone], power=me.power(),
                    ship=me.ship["name"], ship_level=me.ships[me.ship["id"]] + 1, slots=[level + 1 for level in me.slots.values()],
                    ranks=[gear.rank for gear in me.worn.values()], abilities=sum(me.abilities), pass_level=self.pass_level)

    def milestones(self):
        """Counts things that a player notices."""
        return self.me.level, self.me.ship["id"], *(self.me.worn[t].rank if t in self.me.worn else -1 for t in GEAR_TYPES)

    def morning(self):
        """Takes the gifts of the day and the free packs."""
        me, videos, hour = self.me, self.player["videos"], idle_coins(self.me.level)
        if self.number <= len(ROOKIE):
            me.reward(ROOKIE[self.number - 1])
        if self.zone and self.logins < 28:                                     # starts after the first zone
            me.reward(login_prize(self.logins))
            self.logins += 1
        if me.level + 1 >= UNLOCK["levelUnlockShop"]:
            for items in DAILY_FREE:
                for item, amount in items.items():
                    me.add(item, (max(1, hour / IDLE_COINS_FOR_MATERIAL) if item == ANY_MATERIAL else amount) * (3 if videos else 1))
            for _, items in VALUE_OFFERS:
                me.reward(items)
            me.add(GEM, sum(amount for _, amount in GEM_PACKS))
            if videos:
                me.add(COIN, sum(hour * pack.hours * pack.turns for pack in COIN_PACKS if not pack.gems))
                me.add(REROLL, sum(pack.tokens for pack in REROLL_PACKS if not pack.gems))
        for _, video, coins, materials, more in DAILY_PACKS:
            if videos or not video:
                me.reward({COIN: hour * coins, ANY_MATERIAL: max(1, hour / IDLE_COINS_FOR_MATERIAL * materials) if materials else 0, **more})

    def visit(self, now):
        """Takes the idle income and the energy since the last visit."""
        me, away = self.me, now - self.last_visit
        stored = min(IDLE_SECONDS / 3600, away)
        full = stored == IDLE_SECONDS / 3600
        coins = stored * idle_coins(me.level) * (2 if full and self.player["videos"] else 1)
        me.reward({COIN: coins, ANY_MATERIAL: coins / IDLE_COINS_FOR_MATERIAL})
        self.today["idle"] += full
        me.have[ENERGY] = max(me.have[ENERGY], min(ENERGY_MAX + int(me.stats["MaxEnergy"]), me.have[ENERGY] + 6 * away))
        self.last_visit = now

    def play(self):
        """Plays a run. Every third one is a daily mode, and the last one of a keen player is endless."""
        me, today = self.me, self.today
        today["planned"] += 1
        mode = "campaign"
        if me.level + 1 >= UNLOCK["levelUnlockInfinityMode"] and today["planned"] % 3 == 0:
            mode = ("gear", "material")[(today["planned"] // 3 + self.number) % 2]
        if self.zone >= 2 and today["planned"] == 10:
            mode = "endless"
        energy = {"campaign": ENERGY_PER_RUN, "material": MATERIAL_MODE["energy"], "endless": ENDLESS["energy"], "gear": 0}[mode]
        if me.have[ENERGY] < energy and self.player["videos"] and today["energy videos"] < ENERGY_VIDEOS:
            today["energy videos"] += 1
            me.add(ENERGY, ENERGY_VIDEO)
        if not me.pay(ENERGY, energy):
            today["blocked"] += 1
            return
        tokens = min(me.have[REROLL], 1 + me.have[REROLL] // 6) if mode == "campaign" and self.zone else 0
        run = Run(me.strength(), self.player["skill"], self.played, me.level, self.rng, tokens)
        won = getattr(self, mode)(run)
        me.pay(REROLL, tokens - run.tokens)
        me.add(COIN, run.coins * (1 + run.own.coins))
        self.played += 1
        today.update({"runs": 1, "wins": won, "minutes": run.seconds / 60, f"{mode} runs": 1, f"{mode} wins": won})
        self.runs.append((mode, run, won))

    def campaign(self, run):
        me = self.me
        zone = self.zone - (self.stuck >= 3 and self.zone > 0)                 # stuck: plays the zone before for its coins
        waves = len(PLANS[zone])
        pays = 0 if self.player["videos"] else REVIVE_GEMS
        revives = self.player["revives"] - self.today["revives"] if zone == self.zone and me.have[GEM] >= pays else 0
        cleared = campaign(zone, run, revives)
        won = cleared == waves
        if run.revived:
            me.pay(GEM, pays)
        self.today.update(revives=run.revived, kills=run.kills, bosses=won)
        me.learn(RUN_EXP if won else RUN_EXP * (cleared + 1) / waves)
        me.add(ANY_MATERIAL, sum(sum(WAVE_DROPS[kind].get("material", (0, 0))) / 2 for kind, *_ in run.log[:cleared]))
        if won:
            me.new_gear(0)
        self.season(ZONES[zone]["worth"] * (0.5 * 13 * run.kills + 100 * won))
        self.stuck = self.stuck + 1 if zone == self.zone else 0
        if zone == self.zone and cleared > self.best[zone]:
            for share, prize in ZONE_REWARDS:
                if self.best[zone] < round(share * waves) <= cleared:
                    me.reward(prize)
            self.best[zone], self.stuck = cleared, 0
            self.today["record"] += 1
            if won and zone < len(ZONES) - 1:
                self.zone += 1
        return won

    def season(self, points):
        self.me.have[PASS] += points
        while self.pass_level < PASS_LEVELS and self.me.have[PASS] > pass_points(self.pass_level):
            self.me.have[PASS] -= pass_points(self.pass_level)
            for track in PASS_REWARDS[self.pass_level % len(PASS_REWARDS)]:
                self.me.reward(track)
            self.pass_level += 1

    def gear(self, run):
        tier = tier_of(GEAR_TIERS, self.me.level)
        won = gear_mode(tier, run)
        if won:
            self.me.new_gear(tier.rank)
            if self.rng.random() * 100 < tier.chance:
                self.me.new_gear(tier.rank + 1)
        return won

    def material(self, run):
        tier = tier_of(MATERIAL_TIERS, self.me.level)
        cleared = material_mode(tier, run, MATERIAL_SPECIES[self.number % 7])
        self.me.add(MATERIALS[self.number % 5], tier.materials * cleared * (1.5 if cleared == tier.waves else 1))
        return cleared == tier.waves

    def endless(self, run):
        waves, score = endless_mode(run)
        self.season(score / 20)
        self.today["endless waves"] += waves
        self.me.learn(RUN_EXP * 0.125 * (waves + 1))
        return False

    def hangar(self, now):
        """Opens chests, fuses gear and spends coins. Gems buy chests, except those gems that the next ship needs."""
        me = self.me
        if self.player["videos"] and me.level and not self.today["free chest"]:
            self.today["free chest"] = 1
            me.open_chest("normal")
        if now - self.last_elite >= GEAR_CHESTS["elite"]["hours"]:
            self.last_elite = now
            me.open_chest("elite")
        for kind, chest in GEAR_CHESTS.items():
            while me.pay(chest["key"], 1):
                me.open_chest(kind)
        wanted = [ship["price"] for ship in SHIPS[me.ship["id"]:] if ship["id"] not in (*me.ships, *PROMISED_SHIPS) and ship["account"] <= me.level + 1]
        saved = next((amount for item, amount in wanted if item == GEM), 0)
        while me.have[GEM] >= saved + GEAR_CHESTS["elite"]["price"]:
            me.pay(GEM, GEAR_CHESTS["elite"]["price"])
            me.open_chest("elite")
        me.tidy_gear()
        me.shop()

    def missions(self, bought):
        """Gives the rewards of the daily missions, of a challenge every second day, and of a full set every week."""
        me, today = self.me, self.today
        done = (True, today["campaign runs"] >= 3, today["kills"] >= 120, today["bosses"], today["idle"], me.level, True,
                bought["normal"], bought["slot"] >= 2, bought["ship"], bought["fusion"], today["energy videos"], self.number % 2 == 0)
        today["mission points"] = MISSION_POINTS * sum(map(bool, done))
        for target, items in MISSION_REWARDS.items():
            if today["mission points"] >= target:
                me.reward({i: max(1, idle_coins(me.level) / IDLE_COINS_FOR_MATERIAL) if i == ANY_MATERIAL else amount for i, amount in items.items()})
        if self.number % 2 == 0 or self.name == "keen":
            me.reward({COIN: 2 * idle_coins(me.level), GEM: 8})
        if self.number % CHALLENGE_DAYS == 0:
            me.reward(CHALLENGE_REWARD)


def live(name, days, seed):
    life = Life(name, seed)
    return [life.day(day) for day in range(1, days + 1)]
