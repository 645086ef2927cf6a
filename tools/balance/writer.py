"""Turns the tables into the game's files, with the game's field names. An asset names another by its path. Prices and
rewards name an item by its id."""
import collections
import functools
import itertools
import json
import math
import pathlib
import re
import sys

from mistakes import numbers
from rules import *

ASSETS = pathlib.Path(__file__).resolve().parents[2] / "assets"
#  In these files, pictures, sounds and templates are written by hand, and the model keeps them. It writes all others whole
SHARED = ("abilities/", "campaign/ConquerorData", "chests/", "drops/", "enemies/", "gear/", "items/", "liveops/", "modes/InfinityModeData",
          "ships/", "shop/", "traps/")


def span(low, high):                                                           # RangeIntValue, RangeFloatValue
    return {"startValue": low, "endValue": high}


def stack(item, amount):                                                       # ItemStack: prices, rewards of levels and zones
    return {"i": item, "a": int(amount)}


def claims(items):                                                             # ItemClaim: rewards that a popup shows
    return [{"id": item, "amount": round(amount)} for item, amount in items.items()]


def rank_odds(row):
    return {"typePercents": [{"type": rank, "percent": percent} for rank, percent in enumerate(rank_percents(row)) if percent]}


def trap_odds(row, limit=None):
    return {**rank_odds(row), "limitTrap": ODDS[row].traps if limit is None else limit}


WAVE_CLASSES = {"N": ("BasicConquerorWaveData", 2), "C": ("BonusWaveData", 4), "M": ("MinibossConquerorWaveData", 1),
                "B": ("BossConquerorWaveData", 0), "T": ("TrapConquerorWaveData", 5), "S": ("SupportConquerorWaveData", 5)}


def event_file(name, tier):
    return f"campaign/events/{name.lower()}-{tier}"


def campaign_wave(zone, plan, before=(), after=()):
    """Makes a wave's asset from its row in the plan. before, after: the offers around it."""
    kind, coins, drops = plan["kind"], plan["coins"], WAVE_DROPS[plan["kind"]]
    name, tag = WAVE_CLASSES.get(kind) or sys.exit(f"the waves '{kind}' of ZONES need a class in WAVE_CLASSES (tools/balance/writer.py)")
    wave = {"class": name, "waveType": tag, "preStartCondition": list(before), "preEndCondition": list(after),
            "waveMultipler": round(plan["difficulty"] / zone["worth"], 3),
            "rangeChip": span(math.ceil(coins), math.ceil(coins * 1.04))}
    for field, what in (("rangeHealOrb", "heal"), ("rangeMaterial", "material"), ("rangeGear", "gear"), ("rangeReroll", "reroll")):
        wave[field] = span(*drops.get(what, (0, 0)))
    if kind == "N":
        wave.update(
            enemyIds=plan["species"], trapIds=zone["traps"],
            configModeWaves={"limitRange": span(*plan["limit"]), "timeRange": span(*plan["time"])},
            setEventRules=[event_file(name, plan["events"]) for name in EVENTS[plan["events"]]] if plan["events"] else [],
            difficultPercents=rank_odds(plan["odds"]), trapDifficultPercents=trap_odds(plan["odds"]))
    elif kind == "C":
        wave.update(chestCount=span(6, 8), waveTime=span(12, 15), maxChestInCamera=span(3, 4), chestTypeRate=list(CHEST_ODDS),
                    chipPercent=list(TREASURE_SHARE))
    elif kind == "M":
        wave.update(minibossIds=zone["minibosses"], chipInIcon=max(1, round(coins / 10)))
    elif kind == "B":
        wave.update(bossIds=[zone["boss"]], chipInIcon=max(1, round(coins / 20)))
    elif kind == "S":
        wave.update(angel="field/angel")
    elif kind == "T":
        wave.update(waveTime=span(12, 15), deltaTime=0.8, trapIds=zone["traps"], trapDifficultPercents=trap_odds("B"))
    return wave


def campaign_zone(zone, folder, waves):
    """The zone, and the files of its waves."""
    files = {f"campaign/{folder}/wave-{i}": wave for i, wave in enumerate(waves, 1)}

    def used(field):
        return sorted({number for wave in files.values() for number in wave.get(field, ())})
    chests = list(range(1, len(CHESTS) + 1)) if any("chestCount" in wave for wave in files.values()) else []
    return {"nameZone": zone["name"], "difficultMultiplier": zone["worth"], "waveDatas": list(files),
            "enemyIds": used("enemyIds"), "minibossIds": used("minibossIds"), "bossIds": used("bossIds"), "trapIds": used("trapIds"),
            "chestIds": chests, "enemyNumberPreload": 6, "minibossNumberPreload": 1, "bossNumberPreload": 1, "trapNumberPreload": 3,
            "chestNumberPreload": 3}, files


def campaign_waves(zone, plan):
    """Every third basic wave ends with an offer, which depends on whether the ship was hit. A treasure wave ends with the merchant."""
    waves, basic = [], 0
    for wave in plan:
        before, after = (), ()
        basic += wave["kind"] == "N"
        if wave["kind"] == "N" and basic % 3 == 0:
            after = "WaveAdsSpinCondition", "WaveMysteryStationCondition"
        elif wave["kind"] == "C" and zone is not ZONES[0]:
            after = "WaveSpaceMerchantCondition",
        elif wave["kind"] == "B":
            before = "WaveFullHealCondition",
        waves.append(campaign_wave(zone, wave, before, after))
    return waves


def scripted_wave(kind, coins, species=(1, 5, 3), **more):
    """The waves of the introduction and of a ship trial: difficulty 1, no traps, and only coins and a repair as drops."""
    plan = dict(kind=kind, at=0, difficulty=1.0, coins=coins, limit=(5, 6), time=(12, 14), odds="A", events=0, species=list(species))
    wave = campaign_wave(TRAINING, plan)
    wave.update({name: span(0, 0) for name in ("rangeMaterial", "rangeGear", "rangeReroll")}, rangeHealOrb=span(1, 1), **more)
    return wave


TRAINING = dict(name="First Flight", worth=1.0, traps=[1], minibosses=[2], boss=1)


def asset_campaign():
    zones = [campaign_zone(z, f"zone-{i}", campaign_waves(z, plan)) for i, (z, plan) in enumerate(zip(ZONES, PLANS), 1)]
    #  The ship gains a level during wave 1, by that wave's coins. The game gives it another after wave 2, and one after wave 4.
    #  The last wave has too few coins for a level, so that no choice of cards follows it
    first = {**scripted_wave("N", 6), "class": "TutorialWaveData", "waveType": 3, "rangeChip": span(6, 6), "rangeHealOrb": span(0, 0),
             "e01": "enemies/first-drifter", "e02": "enemies/first-fan", "numberE01": 8}
    for field in ("enemyIds", "trapIds", "configModeWaves", "setEventRules", "difficultPercents", "trapDifficultPercents"):
        del first[field]
    own = {"class": "IntroductionWaveData"}
    alone = {"configModeWaves": {"limitRange": span(1, 1), "timeRange": span(1, 1)}, "difficultPercents": {"typePercents": [{"type": 2, "percent": 100}]},
             "setEventRules": ["campaign/events/first-champion"]}
    intro = [first, scripted_wave("N", 4, **own), scripted_wave("N", 10, **own), scripted_wave("N", 0, [5], **own, **alone), scripted_wave("M", 5, chipInIcon=1)]
    trial = [scripted_wave(kind, 60 + 40 * i) for i, kind in enumerate("NNNMNNB")]
    tutorial_zone, tutorial_files = campaign_zone(TRAINING, "introduction", intro)
    trial_zone, trial_files = campaign_zone({**TRAINING, "name": "Trial"}, "trial", trial)
    champion = {"campaign/events/first-champion": {"class": "SetEventWaveData", "eventRules": [{"eventData": "HpEventWaveData", "value": 1.5}]}}
    events = {event_file(name, tier): {"class": "SetEventWaveData", "eventRules": [
        {"eventData": rule, "value": value} for rule, value in zip(EVENT_RULES, row) if value]}
        for tier, sets in EVENTS.items() for name, row in sets.items()}
    return {"campaign/ConquerorData": {"zoneDatas": [zone for zone, _ in zones], "tutorialZone": tutorial_zone, "trialZone": trial_zone},
            **{path: wave for _, files in zones for path, wave in files.items()}, **tutorial_files, **trial_files, **events, **champion}


EVENT_RULES = "HpEventWaveData", "AtkEventWaveData", "LimitEventWaveData", "SizeEventWaveData"
#  The game's names for the ranks. Each rank of an enemy, a trap or a chest has a template of its own
RANK_TYPES = {NORMAL: "Normal", ELITE: "Elite", CHAMPION: "Champion"}


def template_enemies():
    def template(species, hull, attack, kind, rank):
        large = {"explosion": FirstValue("effects/explosion-large"), "shakeType": FirstValue("Weak")} if kind != "Normal" else {}
        return {"base": f"enemies/e{species:02}", "EnemyBase": {"type": kind, "score": rank.score, "numberExplosion": rank.explosions, **large},
                "EnemyStat": {"maxHPInit": int(round(hull * rank.hull, -1)), "atkInit": round(attack * rank.attack), "sizeInit": rank.size},
                **UNSCALED_CHILDREN.get(species, {})}
    return {f"enemies/e{species:02}-{RANK_TYPES[number].lower()}": template(species, hull, attack, RANK_TYPES[number], rank)
            for species, (_, hull, attack, _) in SPECIES.items() for number, rank in RANKS.items()}


def template_traps():
    return {f"traps/t{trap:02}-{RANK_TYPES[number].lower()}": {
        "base": f"traps/t{trap:02}", f"T{min(trap, 3):02}Base": {"type": RANK_TYPES[number]},
        "TrapStat": {"atkInit": round(attack * rank.attack)}, **({"scale": rank.size} if trap >= 3 else {})}
        for trap, (_, attack) in TRAPS.items() for number, rank in RANKS.items()}


def template_chests():
    return {f"chests/chest-{RANK_TYPES[number].lower()}": {
        "base": "chests/chest", "ChestBase": {"eType": RANK_TYPES[number], "numberChipFake": icons}, "CharacterStat": {"maxHP": hull}}
        for number, (hull, icons) in CHESTS.items()}


def template_bosses():
    """The base of each boss's own template."""
    return {f"bosses/numbers/b{n:02}": {
        "base": "bosses/boss", "EnemyStat": {"maxHPInit": hull, "atkInit": attack},
        "BossBase": {"bossIndex": n - 1, "score": GUARDIAN_SCORE[BOSS], "phases": [{"hpPercentMilestone": p} for p in BOSS_PHASES]}}
        for n, (hull, attack, _, _) in BOSSES.items()}


def template_minibosses():
    """The base of each miniboss's own template."""
    def numbers(number, hull, attack):
        base = {"minibossIndex": number - 1, "score": GUARDIAN_SCORE[MINIBOSS]}
        return {"base": "minibosses/miniboss", "EnemyStat": {"maxHPInit": hull, "atkInit": attack},
                **({"MB01ParentBase": {**base, **MB01_GROUP}} if number == 1 else {"MinibossBase": base})}
    return {**{f"minibosses/numbers/mb{n:02}": numbers(n, hull, attack) for n, (hull, attack, _) in MINIBOSSES.items()},
            "minibosses/numbers/mb01-twin": {"base": "minibosses/parts/half", "EnemyStat": {"atkInit": MINIBOSSES[1].attack}, "MB01Base": MB01_SPLIT}}


def template_numbers():
    """The bases of the first ship and of the revive popup."""
    return {"numbers/ship": {"ShipStat": {"critChance": SHIP_CRIT_CHANCE}, "ShipHitbox": {"hitInvulnerableDurantion": SHIP_SAFE_AFTER_HIT}},
            "numbers/revive": {"base": "ui/base-popup", "RevivePopup": {"gemNeed": stack(GEM, REVIVE_GEMS), "timeCountdown": REVIVE_SECONDS}}}


def asset_patterns():
    def info(name, pattern, up, focus):
        faster, harder = FOCUS if focus else (1, 1)
        gun = {"attackSpeed": round(pattern["speed"] * faster, 3),
               "damagePercent": round(bullet_damage(name, up) * harder, 3)} if "speed" in pattern else {}
        more = {key: value[up] if isinstance(value, list) else value for key, value in pattern["more"].items()}
        return {**gun, **({} if name == "Basic" else {"numberBullet": pattern["bullets"][up]}),
                **{key: span(*value) if isinstance(value, tuple) else value for key, value in more.items()}}

    def table(name):
        return "ShotGunPatternData" if name == "ShotGun" else f"Shot{name}PatternData"
    return {f"patterns/{table(name)}": {
        **({"class": table(pattern["like"])} if "like" in pattern else {}),
        "patternInfos": [info(name, pattern, up, False) for up in range(5)],
        "focusPatternInfos": [info(name, pattern, up, True) for up in range(5)]} for name, pattern in PATTERNS.items()}


def template_starts():
    """Each ship's first shot pattern, and the patterns into which the first card of a run can change it."""
    def template(pattern):
        return f"weapons/patterns/{PATTERN_TEMPLATES[pattern]}"
    return {f"weapons/starts/{ship['kind']}": {"base": template(ship["pattern"]), "ShipPattern": {"combieablePatterns": [
        {"modData": pattern_card_file(kind), "shipPattern": template(ship["instead"].get(pattern, pattern))}
        for _, kind, _, _, pattern in PATTERN_MODS]}} for ship in SHIPS}


#  Files have no names that a player reads: otherwise a new text would break the files that refer to them.
def pattern_card_file(kind):
    return f"cards/{kind.lower()}"


def card_file(number):                                                         # named after its class
    return "cards/" + re.sub("(?<=[a-z])(?=[A-Z])", "-", CARDS[number].kind.removesuffix("ModData")).lower()


def asset_mods():
    rarities = {LOW: "Low", MED: "Med", HIGH: "High"}

    def card(number, kind, name, text, rarity, most, level, conditions, fields):
        return {"class": kind, "modId": number, "nameMod": name, "modDescription": text, "icon": card_picture(number),
                "rarity": rarities[rarity], "maxStack": most, "levelRequire": level,
                **{field: [card_file(other) for other in conditions[condition]] for field, condition in
                   (("requireMods", "need"), ("requireBetweenMods", "any"), ("notContainMods", "not")) if condition in conditions},
                **fields}
    patterns = {pattern_card_file(kind): card(number, "PatternModData", name, text, LOW, 1, 0, {}, {"patternType": kind})
                for number, kind, name, text, _ in PATTERN_MODS}
    return {**{card_file(row.number): card(*row) for row in MODS}, **patterns, "cards/ModGenerator": {
            "defaultMod": card_file(2), "slots": [{"rarities": [rarities[rarity] for rarity in slot]} for slot in OFFER],
            "specialModData": card_file(1), "specialModChances": list(BULLET_UP_CHANCES), "specials": list(map(card_file, SPECIAL_CARDS)),
            "allMods": [card_file(row.number) for row in MODS if row.number not in NOT_DRAWN], "patternMods": list(patterns)}}


def asset_zones():
    return {f"zones/{file}": {"class": action, "sign": f"battle/field/sign-{file}", **fields}
            for _, action, file, _, fields, _ in MATERIAL_FIELDS}


def card_picture(number):
    pattern = f"sprites/pictures/mod-{number}-*.svg"
    picture = next(ASSETS.glob(pattern), None) or sys.exit(f"card {number} has no picture: assets/{pattern}")
    return "pictures/" + picture.stem


def asset_level():
    rows = [{"level": str(i), "exp": account_exp(i) if i else 0, "chipAfkPoint": LEVEL_COIN_HOURS,
             "rewards": [stack(COIN, idle_coins(i) * LEVEL_COIN_HOURS), stack(GEM, level_gems(i))]} for i in range(ACCOUNT_LEVELS)]
    track = [{"zone": z, "wave": round(share * len(zone["waves"])), "comingSoon": False,
              "itemRewards": [stack(*item) for item in prize.items()]}
             for z, zone in enumerate(ZONES, 1) for share, prize in ZONE_REWARDS]
    new = [{"levelUnlock": level + 1, "modIDs": [card.number for card in MODS if card.level == level and card.number not in NOT_DRAWN]}
           for level in sorted({card.level for card in MODS} - {0})]
    return {"expProgress": rows, "rewards": track, "unlockFeature": {**UNLOCK, "unlockMode": new}}


def asset_energy():
    energy, gems = ENERGY_FOR_GEMS
    return {"maxEnergy": ENERGY_MAX, "energyNeedToPlay": stack(ENERGY, ENERGY_PER_RUN),
            "gemBuy": {"item": stack(ENERGY, energy), "price": stack(GEM, gems), "remainADay": 99},
            "adsBuy": {"item": stack(ENERGY, ENERGY_VIDEO), "price": stack(0, 0), "remainADay": ENERGY_VIDEOS}}


def asset_shop():
    def chest(c):
        usual, special = ([name for name, percent in zip(RANK_NAMES, c[row]) if percent] for row in ("odds", "special"))
        odds = {field: [{"rank": rank, "probability": percent} for rank, percent in enumerate(c[row]) if percent]
                for field, row in (("normalData", "odds"), ("specialData", "special"))}
        return {"class": "ChestItem", "id": c["id"], "displayName": c["name"], "description": f"{usual[0]} to {usual[-1]} gear", "price": stack(GEM, c["price"]),
                "nextPrice": stack(GEM, c["price"]), "numberSpecialOpen": c["period"],
                "specialDescription": f"{special[0]} or better: open", "specialTypeDescription": f"This one is {special[0]} or better!",
                **odds, "keyOpen": stack(c["key"], 1), "timeGetFree": c["hours"], "isOpenFreeWithAds": c["video"],
                "gearCollector": "items/gear"}

    def packs(kind, first, name, rows):
        return {f"shop/{name}-{i}": {"class": kind, "id": first + i, "displayName": title, "price": stack(GEM, gems), "isFree": not gems,
                                     "itemClaims": claims(items), "trackingName": f"{name}_{i}", **more}
                for i, (title, gems, items, more) in enumerate(rows, 1)}
    chests = {f"shop/chest-{kind}": {**chest(c), "trackingName": f"chest_{kind}"} for kind, c in GEAR_CHESTS.items()}
    coins = packs("ChipPackItem", 210, "coins", [
        (name, gems, {COIN: 1}, {"chipAfkPoint": hours, "maxTurn": turns, "timePerTurn": 0 if gems else 300})
        for name, hours, gems, turns in COIN_PACKS])
    rerolls = packs("RerollPackItem", 230, "rerolls", [(name, gems, {REROLL: tokens}, {}) for name, tokens, gems in REROLL_PACKS])
    item_files = {item.get("id"): path.removeprefix("items/") for path, item in asset_items().items()}
    daily = {f"shop/daily-{item_files[next(iter(items))]}": {"class": "DailyFreePackItem", "id": 240 + i, "itemClaims": claims(items)}
             for i, items in enumerate(DAILY_FREE, 1)}
    gems = {f"shop/gems-{i}": {"class": "GemPackItem", "id": 220 + i, "displayName": name, "itemClaims": claims({GEM: amount})}
            for i, (name, amount) in enumerate(GEM_PACKS, 1)}
    offers = {f"shop/offer-{i}": {"class": "FreePackItem", "id": 250 + i, "displayName": name, "itemClaims": claims(items)}
              for i, (name, items) in enumerate(VALUE_OFFERS, 1)}
    price, old_price = TEN_CHESTS
    return {**chests, **coins, **daily, **rerolls, **gems, **offers, "shop/ShopData": {
        "packs": list(offers), "gems": list(gems), "normalChest": "shop/chest-normal", "eliteChest": "shop/chest-elite",
        "numberOpenChests": 10, "priceChests": stack(GEM, price), "oldPriceChests": stack(GEM, old_price),
        "chips": {"packs": list(coins)}, "dailyFree": {"packs": list(daily), "trackingName": "daily_free"},
        "rerolls": {"packs": list(rerolls)}}}


def asset_offers():
    return {"resourcePack": {"rewards": claims(RESOURCE_PACK), "trackingName": "resource_pack"},
            "smartOffer": {"timeLimit": 1, "timeOff": SMART_OFFER_DAYS_OFF,
                           "packs": [{"type": i, "reward": {"id": 2001, "amount": 1}, "rank": i + 1, "trackingName": f"smart_{i + 1}"}
                                     for i in range(3)]}}


def stat_file(number):
    """A ship's fixed bonus has a file of its own, beside the percentage that gear gives."""
    event = (GEAR_STATS.get(number) or MORE_STATS[number]).event
    return f"stats/{'flat-' if number in MORE_STATS and not event.startswith('Drone') else ''}{STAT_FILES[event]}"


def asset_stats():
    formats = {"%": "stats/formats/percent", "points": "stats/formats/points", "": "stats/formats/number"}
    return {stat_file(i): {"class": "StatHardData", "id": i, "description": stat.name, "statEvent": stat.event, "descriptionFormat": formats[stat.unit],
                           **({"counts": 2} if stat.event in COUNTS_TWICE else {})}
            for i, stat in {**GEAR_STATS, **MORE_STATS}.items()}


def gear_file(number):                                                         # 2101: gear/shield-1
    return f"gear/{('weapon', 'shield', 'reactor', 'engine', 'drone')[number // 100 - 20]}-{number % 100}"


def asset_gear():
    #  for slots and drones; a slot's attack and hull are plain numbers, from MORE_STATS
    stat_of = {stat.event: i for i, stat in {**GEAR_STATS, **MORE_STATS}.items()}

    def by(list_name, stat, values):
        return {"statData": stat_file(stat), list_name: values}

    def slot(number, kind, name, material, stats):
        levels = range(SLOT_LEVELS)
        return {"class": "GearSlotData", "id": number, "gearSlotName": name, "gearType": kind, "materialID": material,
                "coreStats": [by("values", stat_of[event], [mod(slot_value(i, *steps), how) for i in levels])
                              for event, how, *steps in stats],
                "levels": [{"enhanceRequire": [stack(material, slot_material(i))], "priceUpgrade": stack(COIN, slot_price(i))}
                           for i in levels]}

    def gear(number, name, first):
        return {"class": "GearHardData", "id": number, "displayName": name, "gearType": GEAR_TYPES[number // 100 - 20],
                "order": number % 100, "firstRankStatData": stat_file(first)}

    def drone(number, name, attack, hull, back, ranks):
        return {"class": "DroneGearHardData", "id": number, "displayName": name, "gearType": "Drone1", "order": number % 100,
                "rebornCooldown": back,
                "primaryStatDatas": [by("values", stat_of[event], [mod(value, FLAT)] * 2) for event, value in (("DroneAttack", attack), ("DroneHp", hull))],
                "secondStats": [by("statValues", stat_of[event], [mod(v, FLAT) for v in row]) for event, row in ranks.items()]}
    return {
        "gear/GearData": {
            "gearRaretyData": [{"nameRarety": name, "tagName": name.upper()} for name in RANK_NAMES],
            "rankStatData": [by("statValues", i, [mod(v, stat.kind) for v in stat.values]) for i, stat in GEAR_STATS.items()]},
        **{gear_file(i): gear(i, *row) for i, row in GEAR.items()}, **{gear_file(i): drone(i, *row) for i, row in DRONES.items()},
        **{f"gear/slots/{kind.lower()}": slot(i, kind, *row) for i, (kind, row) in enumerate(SLOTS.items(), 1)}}


def asset_ships():
    def level(ship, i):
        attack, hull = ship_row(ship, i)
        return {"Attack": mod(attack, FLAT), "HP": mod(hull, FLAT),
                "Price": stack(COIN, ship_price(ship, i)) if i else stack(*ship["price"])}

    def special(ship, at, share):
        values = [(event, mod(value, FLAT)) for event, value in ship["special"].items()]
        (prefix, text), suffix = ship["trait"], ""
        if share:                                                              # the screen reads the first value; the trait goes before it
            trait = f"{prefix}{values[0][1]} {text}. " if values else ""
            values, prefix, suffix, text = [("DamagePassive", mod(share)), ("HpPassive", mod(share)), *values], trait + "Attack and hull +", "%", ""
        return {"Level": at, "Prefix": prefix, "Suffix": suffix, "Description": text,
                "SpecialValue": [{"statEvent": event, "Value": value} for event, value in values]}
    ships = {f"ships/ship-{ship['id']}": {
        "class": "ShipInfor", "id": ship["id"], "name": ship["name"], "description": ship["text"],
        "extDescription": SHIP_SHOTS[ship["kind"]],
        "canUnlockLevel": ship["account"], "levels": [level(ship, i) for i in range(SHIP_LEVELS)],
        "shipSpecial": [special(ship, *row) for row in SHIP_SPECIALS], "shipEvolutionaries": [{"Level": n} for n in range(20, SHIP_LEVELS + 1, 20)]}
        for ship in SHIPS}
    return {"ships/ShipData": {"defaultShipId": 1, "unlockedDefaultShipIds": [1], "datas": list(ships)}, **ships}


def asset_abilities():
    def ability(number, name, stat, value):
        return {"class": "AbilityData", "id": number, "abilityName": name, "abilityDescription": GEAR_STATS[stat].name, "abilityStat": {
            "statData": stat_file(stat), "defaulValue": 0,
            "datas": [mod(round(value * (i + 1), 4), GEAR_STATS[stat].kind) for i in range(ABILITY_LEVELS)]}}
    rows = {f"abilities/{STAT_FILES[GEAR_STATS[stat].event]}": ability(i, name, stat, value)
            for i, (name, stat, value) in enumerate(ABILITIES, 1)}
    return {"abilities/AbilityCollectorData": {"priceId": COIN, "normalAbilityDatas": list(rows)}, **rows}


def asset_logins():
    def days(prizes):
        return [{"day": day, "description": f"Day {day}", "rewards": claims(prize)} for day, prize in enumerate(prizes, 1)]
    return {"RookieLoginData": {"rookieLoginInfor": days(ROOKIE)},
            "DailyLoginData": {"dailyLoginInfor": days(map(login_prize, range(28)))}}


def asset_daily():
    def pack(number, name, video, coins, materials, more):
        idle = {**({COIN: 1} if coins else {}), **({ANY_MATERIAL: 1} if materials else {})}
        return {"packName": name, "isFree": video, "multiChipAfk": coins, "multiMaterialAfk": materials,
                "rewards": claims({**idle, **more}), "trackingName": f"daily_pack_{number}"}

    def mission(number, kind, text, target):
        return {"missionID": number, "nameMission": text, "missionDescription": text, "type": kind, "pointTarget": target,
                "reward": {"id": 0, "amount": MISSION_POINTS}, "gotoSource": MISSION_SCREENS[kind]}

    def challenge(number, rank, text, event, target, points, hours, gems):
        return {"challengeID": number, "rank": f"liveops/rank-{rank.lower()}", "nameMission": text, "missionDescription": text, "pointTarget": target,
                "challengePoint": points, "chipAfkPoint": hours, "rewards": claims({GEM: gems} if gems else {COIN: 1}),
                "eventRegisters": [event], "gotoSource": CHALLENGE_SCREENS[event]}
    return {
        "AfkData": {"nameEvent": "Patrol", "totalTime": IDLE_SECONDS, "rewards": claims({COIN: 1, ANY_MATERIAL: 1})},
        "DailyPacksData": {"packs": [pack(i, *row) for i, row in enumerate(DAILY_PACKS, 1)]},
        "DailyMissionData": {
            "nameEvent": "Daily Missions", "pointTarget": max(MISSION_REWARDS), "datas": [mission(i, *row) for i, row in enumerate(MISSIONS, 1)],
            "progressDatas": [{"id": i, "progressName": f"{target} points", "progressDescription": "", "target": target,
                               "rewards": claims(prize)} for i, (target, prize) in enumerate(MISSION_REWARDS.items(), 1)]},
        "ChallengeData": {
            "nameEvent": "Challenges", "pointTarget": CHALLENGE_POINTS, "maxChallenge": 3, "delayTime": CHALLENGE_WAIT,
            "totalTimeToDay": CHALLENGE_DAYS, "specialReward": claims(CHALLENGE_REWARD),
            "percentCreateItemNormal": list(CHALLENGE_ODDS), "percentCreateItemOnSkip": list(CHALLENGE_ODDS_VIDEO),
            "datas": [{"datas": [challenge(10 * g + i, rank, *row) for i, row in enumerate(group)]}
                      for g, (rank, group) in enumerate(zip(("Easy", "Medium", "Hard"), CHALLENGES), 1)]},
        "BattlePassData": {"timePerSeason": PASS_DAYS, "datas": [
            {"pointTarget": pass_points(i), "description": f"Level {i + 1}", "freeReward": claims(free)[0], "purchaseReward": claims(premium)[0]}
            for i, (free, premium) in zip(range(PASS_LEVELS), itertools.cycle(PASS_REWARDS))]}}


def asset_drops():
    modes = "campaign", "endless", "material-mode", "gear-mode"

    def rule(what, mode):
        chances, numbers = DROPS[what][mode]
        rows = [{"type": rank, "iconRange": span(*number)} if what == "coin" else
                {"enemyType": rank, **({"wrenchType": WRENCH_OF[rank]} if what == "wrench" else {}), "numberRange": span(*number)}
                for rank, number in enumerate(numbers)]
        more = {"wrench": {"valueWrenchs": [{"type": i, "value": v} for i, v in enumerate(WRENCHES)]},
                "material": {"materialCollector": "items/materials"}, "gear": {"gearCollector": "drops/gear"}}.get(what, {})
        return {"class": f"{'Chip' if what == 'coin' else what.capitalize()}Drop",
                "probabilityDropData": [{"type": rank, "percent": percent} for rank, percent in enumerate(chances)],
                "numberIconDropDatas" if what == "coin" else "numberDropDatas": rows, "numberPreload": 20 if what == "coin" else 5, **more}

    def file(what, mode):
        return f"drops/{modes[mode]}-{what}"
    used = [[what for what in DROPS if any(DROPS[what][mode].chances)] for mode in range(len(modes))]
    return {"drops/DropData": {"enoughDropPoint": file("gear", 0), "dropSystem": [
                {"conquerorDrops": [file(what, mode) for what in row if what != "coin"],
                 "conquerorChipDrop": file("coin", mode), "conquerorChipChestDrop": file("coin", mode)} for mode, row in enumerate(used)]},
            "drops/gear": {"class": "ItemCollector", "nameCollector": "gear", "items": [gear_file(number) for number in GEAR]},
            **{file(what, mode): rule(what, mode) for mode, row in enumerate(used) for what in row}}


def guardians():
    """The bosses of the endless and the gear mode: none comes twice within four."""
    return {"bossIds": [n for n in BOSSES if n > 1], "mbIds": [n for n in MINIBOSSES if n > 1]}


def turn_files(name, mode):
    """The species and ranks of a mode that has turns."""
    first, *later = mode["tiers"]
    return {f"modes/{name}-species": {"class": "EnemyTierData", "tier0": first, **{f"tier{i}": list(species) for i, species in enumerate(later, 1)}},
            f"modes/{name}-odds": {"class": "DifficultTierData", "enemyPercent": [rank_odds(row) for row in mode["odds"]],
                                   "trapPercent": [trap_odds(row, 1) for row in mode["odds"]]}}


def asset_endless():
    return {**turn_files("endless", ENDLESS), "modes/InfinityModeData": {
        "energyNeed": stack(ENERGY, ENDLESS["energy"]), "difficultTier": "modes/endless-odds",
        "newInfinityWaveData": {"limitRange": span(*ENDLESS["limit"]), "trapIds": list(ENDLESS["traps"]), **guardians(),
                                "tier": "modes/endless-species"}}}


def asset_gear_mode():
    return {**turn_files("gear", GEAR_MODE), "modes/GearModeData": {
        "maxTurn": GEAR_MODE["attempts"], "gearCollector": "items/gear",
        "gearWaveData": {"limitRange": span(*GEAR_MODE["limit"]), "trapIds": list(GEAR_MODE["traps"]), **guardians(),
                         "tier": "modes/gear-species", "difficultTier": "modes/gear-odds"},
        "GearModeInfos": [{"sytemLevel": level, "timeLimit": GEAR_MODE["seconds"], "multiDifficult": difficulty,
                           "enemyNeed": list(GEAR_MODE["kills"]), "rewardCount": [int(r == rank) for r in range(5)],
                           "bonusCount": [int(r == rank + 1) for r in range(5)], "percentChance": chance}
                          for level, difficulty, rank, chance in GEAR_TIERS]}}


def material_wave(day, i, kind, odds):
    """The day decides what comes, and the wave how hard it is. A damaged ship is offered a full repair before a miniboss, and
    the angel brings a gift before a boss."""
    (name, tag), (first, growth) = WAVE_CLASSES[kind], MATERIAL_MODE["difficulty"]
    wave = {"class": name, "waveType": tag, "waveMultipler": round(first * growth ** i, 3)}
    if kind == "N":
        wave.update(enemyIds=list(MATERIAL_SPECIES[day]), trapIds=[1 + day % 4],
                    configModeWaves={"limitRange": span(*MATERIAL_MODE["limit"]), "timeRange": span(*MATERIAL_MODE["time"])},
                    difficultPercents=rank_odds(odds), trapDifficultPercents=trap_odds("A", i // 4))
    elif kind == "M":
        wave.update(minibossIds=sorted({2 + day, 9 + day % 6, 3 + day}), preStartCondition=["WaveFullHealCondition"])
    else:
        wave.update(bossIds=[1 + day, 8 + day], preStartCondition=["WaveAngelOfferCondition"])
    return wave


def asset_material_mode():
    days = "sunday", "monday", "tuesday", "wednesday", "thursday", "friday", "saturday"
    files = [{f"modes/{name}/wave-{i + 1}": material_wave(day, i, *wave)
              for i, wave in enumerate(zip(MATERIAL_MODE["waves"], MATERIAL_MODE["odds"]))} for day, name in enumerate(days)]

    def material_day(waves):
        def used(field):
            return sorted({number for wave in waves.values() for number in wave.get(field, ())})
        return {"data": list(waves), "eIds": used("enemyIds"), "mbIds": used("minibossIds"), "bossIds": used("bossIds"), "trapIds": used("trapIds")}

    def material_prize(number, day):
        """One kind of material each day, all five on Sunday, and coins on Saturday."""
        if day == 0:
            return {m: max(1, round(number / 3)) for m in MATERIALS}
        return {COIN: 40 * number} if day == 6 else {MATERIALS[day - 1]: number}

    def material_tier(level, seconds, waves, guardian, number):
        return {"sytemLevel": level, "timeLimit": seconds, "maxWave": waves, "multiDifficult": guardian, "reward": [
            {"rewardPerWave": claims(prize), "fullReward": claims({item: 1.5 * waves * amount for item, amount in prize.items()})}
            for prize in (material_prize(number, day) for day in range(7))]}
    places = [{"pointTopRight": [x + 0.25, y + 0.15], "pointBotLeft": [x, y]} for x, y in ((0.1, 0.15), (0.65, 0.25), (0.38, 0.4))]
    fields = [{"buffType": kind, "buffShape": ("Circle", "Box")[i % 2], "buffSize": "Medium", "isLimit": once, "description": text,
               "count": span(2, 3), "action": f"zones/{file}", "spawnArea": places}
              for i, (kind, _, file, text, _, once) in enumerate(MATERIAL_FIELDS)]
    return {**{path: wave for waves in files for path, wave in waves.items()}, "modes/MaterialModeData": {
        "energyNeed": stack(ENERGY, MATERIAL_MODE["energy"]), "maxTurn": MATERIAL_MODE["attempts"],
        "weekDatas": [material_day(waves) for waves in files],
        "materialModeInfos": [material_tier(*tier) for tier in MATERIAL_TIERS], "obstacles": fields}}


def asset_run_offers():
    hours = "coins", "materials"                                               # these are given in hours of idle income, the others as a number

    def slot(what, value):
        if what == "cards":                                                    # the first entry is only the picture
            return {"chipAfkPoint": 0, "reward": [{"id": 3000 + card, "amount": 1} for card in (value[0], *value)], "isMod": True}
        return {"chipAfkPoint": value if what in hours else 0, "isMod": False,
                "reward": [{"id": WHEEL_ITEMS[what], "amount": 1 if what in hours else value}]}
    bonus = [(slot(what, value), percent) for what, value, percent in BONUS_WHEEL]
    return {
        "offers/AdsSpinData": {
            "luckyData": [slot(what, value) for what, value, _ in LUCKY_WHEEL],
            "luckyPercent": [percent for _, _, percent in LUCKY_WHEEL],
            "bonusData": [{"chipAfkPoint": s["chipAfkPoint"], "reward": s["reward"][0], "isSpecial": percent <= 6}
                          for s, percent in bonus],
            "bonusPercent": [percent for _, percent in bonus], "oneTimeMod": {"id": 3031, "amount": 1}, "maxSpinTimes": BONUS_SPINS},
        "offers/FullHealData": {"percentHpCondition": FULL_HEAL_BELOW},
        "offers/SpaceMerchantData": {"gearCollector": "items/gear", "MaxItem": 3, "rateTypes": list(MERCHANT_ODDS), "spaceMerchantPacks": [
            {"gearType": kind, "packInfoes": [{"rank": rank, "price": stack(GEM, gems)} for rank, gems in enumerate(MERCHANT_GEMS)]}
            for kind in range(1, 7)]}}


def asset_station():
    return {"offers/MysteryStationData": {"mods": list(map(card_file, STATION_CARDS)), "oneTimeMod": card_file(STATION_ONCE), "maxTrade": 1,
                                          "percentMaxHP": mod(STATION_PRICE)}}


def asset_tutorial():
    # The first unit regenerates at once, since an empty save has no countdown yet.
    return {"rewardKey": stack(KEY, 1), "rewardEnergy": stack(ENERGY, START_ENERGY - 1), "firstConditonInfinity": True}


def asset_items():
    plain = {"coin": (COIN, "Coin"), "gem": (GEM, "Gem"), "energy": (ENERGY, "Energy"), "key-normal": (KEY, "Supply Key"),
             "key-elite": (ELITE_KEY, "Admiral's Key"), "pass-exp": (PASS, "Season Points"), "reroll": (REROLL, "Reroll Token"),
             "strange-matter": (905, "Strange Matter")}
    materials = {"material-weapon": (900, "Barrel Alloy"), "material-shield": (901, "Hull Plate"), "material-reactor": (902, "Fuel Rod"),
                 "material-engine": (903, "Fuel Can"), "material-drone": (904, "Drone Chip")}

    def collector(name, files):
        return {f"items/{name}": {"class": "ItemCollector", "nameCollector": name, "items": files}}
    items = {f"items/{file}": {"class": "Item", "id": i, "displayName": name} for file, (i, name) in {**plain, **materials}.items()}
    any_material = {"items/material-random": {"class": "RandomItem", "id": ANY_MATERIAL, "displayName": "Random Material",
                                              "materialCollector": "items/materials"}}
    run = {"items/run-coin": {"class": "ChipIG", "id": 6, "displayName": "Coins"},
           "items/run-gem": {"class": "GemIG", "id": 7, "displayName": "Gems"},
           "items/run-material": {"class": "MaterialIG", "id": 8, "displayName": "Materials"},
           "items/run-experience": {"class": "EXPItem", "id": 9, "displayName": "Experience"},
           "items/run-repair": {"class": "HealItem", "id": 10, "displayName": "Repair", "percentHeal": WHEEL_REPAIR}}
    cards = {f"items/card-{number}": {"class": "ModItem", "id": 3000 + number, "displayName": CARDS[number].name, "icon": card_picture(number),
                                      "mod": card_file(number)} for number in WHEEL_CARDS}
    ships = {f"items/ship-{ship['id']}": {"class": "ShipClaimItem", "id": SHIP_ITEM + ship["id"], "displayName": ship["name"],
                                          "description": f"{ship['name']}, your new ship.\nOr its price, if you own it.",
                                          "idShip": ship["id"]} for ship in SHIPS}
    return {**items, **any_material, **run, **cards, **ships, **collector("run", [*run, *cards]),
            **collector("currencies", [f"items/{file}" for file in plain]), **collector("materials", [f"items/{file}" for file in materials]),
            **collector("random", list(any_material)), **collector("ships", list(ships)), **collector("gear", list(map(gear_file, GEAR_POOL)))}


def assets():
    """All files of the model below assets/data/, by their paths."""
    return {
        "economy/EnergyData": asset_energy(),
        "economy/LevelProgressData": asset_level(),
        "tutorial/NewTutorialSytemData": asset_tutorial(),
        **asset_items(),
        **asset_stats(),
        **asset_gear(),
        **asset_ships(),
        **asset_abilities(),
        **asset_patterns(),
        **asset_mods(),
        **asset_zones(),
        **asset_campaign(),
        **asset_station(),
        **asset_run_offers(),
        **asset_drops(),
        **asset_endless(),
        **asset_gear_mode(),
        **asset_material_mode(),
        **asset_shop(),
        "liveops/IapPackData": asset_offers(),
        **{f"liveops/{name}": table for name, table in {**asset_logins(), **asset_daily()}.items()},
    }


def templates():
    """All files of the model below assets/templates/, by their paths."""
    return {**template_enemies(), **template_traps(), **template_chests(), **template_bosses(), **template_minibosses(),
            **template_numbers(), **template_starts()}


class FirstValue(str):
    """A value for a new file. In an old file the model leaves this field alone, because the designer can change it by hand."""


def name_of(entry):
    """What an entry of a list keeps when its texts change: its id, or what a mission or a challenge counts."""
    return next((str(entry[key]) for key in ("id", "eventRegisters", "type") if key in entry), None) if isinstance(entry, dict) else None


def merged(old, new):
    """Puts the model's values into a file. Fields that the model doesn't know stay: pictures, sounds, templates."""
    if isinstance(old, dict) and isinstance(new, dict):
        return {**old, **{key: merged(old.get(key), value) for key, value in new.items() if not old or not isinstance(value, FirstValue)}}
    if not isinstance(old, list) or not isinstance(new, list):
        return new
    named = {name_of(entry): entry for entry in old}
    return [merged(named.get(name_of(entry)) if name_of(entry) else old[place] if place < len(old) else None, entry)
            for place, entry in enumerate(new)]


def written(value, indent=0, width=150):
    """Writes JSON with short values on one line, so that a table looks like a table."""
    line = json.dumps(value, ensure_ascii=False)
    if not isinstance(value, (dict, list)) or len(line) + indent <= width:
        return line
    pad, inner = "\n" + " " * indent, indent + 4
    if isinstance(value, dict):
        return "{" + ",".join(f"{pad}    {json.dumps(key)}: {written(v, inner, width)}" for key, v in value.items()) + pad + "}"
    lines, short = [""], max(len(json.dumps(v)) for v in value) < 50
    for item in (written(v, inner, width) for v in value):
        if lines[-1] and not (short and len(lines[-1]) + len(item) < width - inner):
            lines.append("")
        lines[-1] += (", " if lines[-1] else "") + item
    return "[" + ",".join(f"{pad}    {line}" for line in lines) + pad + "]"


def shown(path):
    return path.relative_to(ASSETS.parent).as_posix()


COMMENT = re.compile(r'("(?:[^"\\\n]|\\.)*")|//.*|/\*[\s\S]*?\*/')            # or a text, where // is no comment


def text_of(path):
    """Returns the text of a file, without the byte order mark that some editors write."""
    try:
        return path.read_text("utf-8-sig")
    except UnicodeDecodeError as error:
        line = error.object.count(b"\n", 0, error.start) + 1
        sys.exit(f"{shown(path)}:{line}: this line isn't UTF-8. Save the file as UTF-8")


def without_comments(text):
    return COMMENT.sub(lambda found: found[1] or "\n" * found[0].count("\n"), text)


def read(path):
    """Reads a file as the game does: it can have comments and a byte order mark."""
    text = without_comments(text_of(path))
    try:
        return json.loads(text)
    except json.JSONDecodeError as error:
        before, wrong = text[:error.pos].rstrip(), text[error.pos:error.pos + 1]
        why = ("the file ends too early: a bracket is missing" if not wrong else
               "a bracket is missing or wrong, here or above" if "','" in error.msg and wrong in ":]}" else
               "this comma is one too many" if before.endswith(",") and wrong in "]}" else
               "a comma or a quotation mark is missing" if "','" in error.msg else "")
        line = before.count("\n") + 1 if why else error.lineno
        sys.exit(f"{shown(path)}:{line}: {why or error.msg}")


def files():
    """Returns each file's path, its old content, its new content, and the part of it that the model writes."""
    for folder, tables in ("data", assets()), ("templates", templates()):
        for name, table in tables.items():
            path = ASSETS / folder / f"{name}.json"
            old = read(path) if path.exists() else {}
            yield path, old, merged(old, table) if name.startswith(SHARED) else table, table


def replaced(old, new, place=""):
    """Names the old values that the model replaces: "price.a: 200 becomes 250"."""
    if isinstance(old, dict) and isinstance(new, dict):
        return [line for key in old for line in replaced(old[key], new.get(key), f"{place}{key}.")]
    if isinstance(old, list) and isinstance(new, list):
        return [line for i, pair in enumerate(itertools.zip_longest(old, new), 1) for line in replaced(*pair, f"{place}{i}.")]
    return [f"{place[:-1]}: {json.dumps(old)} becomes {json.dumps(new)}"] if old not in (None, new) else []


def changed_files():
    """Returns the path, the old and the new content of each file that doesn't have all of the model's numbers."""
    return [(path, old, new) for path, old, new, _ in files() if new != old]


def gaps():
    """Finds fields that a row still lacks because tables.py doesn't have them, such as a picture: fields that nearly all finished rows have.
    A row is finished when it has any field that the model doesn't write."""
    kinds = collections.defaultdict(list)

    def collect(where, value, known, kind):
        if isinstance(value, dict):
            kinds[kind].append((where, value, [field for field in value if field not in known]))
            for key in filter(value.get, known):
                collect(f"{where}, {key}", value[key], known[key], f"{kind}.{key}")
        elif isinstance(value, list):
            for i, (part, known_part) in enumerate(zip(value, known), 1):
                collect(f"{where}, {i}", part, known_part, kind)
    for path, _, asset, known in files():
        collect(f"{shown(path)}", asset, known, asset.get("class", path))
    for kin in kinds.values():
        finished = [by_hand for _, _, by_hand in kin if by_hand]
        fields = collections.Counter(field for by_hand in finished for field in by_hand)
        yield from (f"{where} has no '{field}' yet" for where, row, _ in kin for field, number in fields.items()
                    if field not in row and number >= 0.8 * len(finished))

    enemies = ASSETS / "data/enemies/EnemyData.json"
    catalogue = read(enemies)
    yield from (f"{shown(enemies)} has no number {number} in '{field}' yet" for field, table in (
        ("enemies", SPECIES), ("traps", TRAPS), ("minibosses", MINIBOSSES), ("bosses", BOSSES)) for number in table
        if not any(catalogue.get(field, [])[number - 1:number]))
    species = ENDLESS["tiers"], GEAR_MODE["tiers"], MATERIAL_SPECIES, [wave.get("species", ()) for plan in PLANS for wave in plan]
    traps = ENDLESS["traps"], GEAR_MODE["traps"], [zone["traps"] for zone in ZONES]
    yield from (f"{table}, {number}: no wave has it yet" for table, rows, waves in (("SPECIES", SPECIES, species), ("TRAPS", TRAPS, traps))
                for number in rows if number not in set(numbers(waves)))
    for ship in SHIPS:
        start, template = ASSETS / f"templates/weapons/starts/{ship['kind']}.json", read(ASSETS / f"data/ships/ship-{ship['id']}.json").get("ship")
        if template and not any(ASSETS / f"templates/{template}.json" in users(weapon) for weapon in users(start)):
            yield f"assets/templates/{template}.json has no weapon of the kind '{ship['kind']}' yet: one that names weapons/starts/{start.stem}"


@functools.cache
def texts():
    return {path: text_of(path) for path in sorted(ASSETS.rglob("*.json"))}


def users(path):
    """Finds the files that refer to an asset, by its path or by its name alone."""
    name = path.relative_to(ASSETS).with_suffix("").as_posix().partition("/")[2]
    named = re.compile(rf'(?<!"name": )"({re.escape(name)}|{re.escape(path.stem)})"(?!:)')
    return [user for user, text in texts().items() if named.search(text)]


def leftovers():
    """Finds files whose row is gone. They have all the fields that the rows' files in their folder share."""
    rows = {path: set(table) for path, _, _, table in files() if "class" in table}
    for folder in sorted({path.parent for path in rows}):
        common = set.intersection(*(fields for path, fields in rows.items() if path.parent == folder))
        new = ". If it is a new item, add it to asset_items in tools/balance/writer.py instead" if folder.name == "items" else ""
        for path in sorted(folder.glob("*.json")):
            if path not in rows and common <= read(path).keys():
                still = ", ".join(map(shown, users(path)))
                yield (f"{shown(path)}: no row has this file any more, so "
                       + (f"name another file in {still}, then delete this one" if still else "delete it") + new)
