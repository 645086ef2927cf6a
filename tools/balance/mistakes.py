"""Finds mistakes in tables.py, and describes each with its table and row."""
import ast
import collections
import difflib
import itertools
import pathlib
import re
import statistics

import columns
import tables
from columns import *

#  CARDS isn't among them, because it has the same rows as MODS
TABLES = {name: table for name, table in vars(columns).items() if name.isupper() and isinstance(table, (list, tuple, dict)) and name != "CARDS"}
UNLIKE_ROWS = "OFFER", "MISSION_SCREENS", "ENDLESS", "GEAR_MODE", "MATERIAL_MODE"
UNLIKE_VALUES = *UNLIKE_ROWS, "LUCKY_WHEEL"                                    # a place of the wheel can have a list of cards instead of a number
OPTIONAL_FIELDS = "EVENTS", "WAVE_DROPS"
MAY_LOWER = "MODS", "EVENTS", "MATERIAL_FIELDS"                                # their numbers are added to a stat, so they may be negative
CHALLENGES_OF_A_RANK, BULLET_UPS = 10, 4
#  How many rows a table can have at most, and what sets this limit
SCREENS = "assets/templates/frames/"
ROOM = {"OFFER": (3, SCREENS + "ChooseModPopup.json"),
        "SHIPS": (6, SCREENS + "ShipPanel.json"), "SHIP_SPECIALS": (7, SCREENS + "ShipEnhancePopup.json"),
        "ABILITIES": (14, SCREENS + "AbilityPanel.json"), "ROOKIE": (7, SCREENS + "RookieLoginLayout.json"),
        "DAILY_FREE": (3, SCREENS + "ShopPanel.json"), "DAILY_PACKS": (3, SCREENS + "DailyPacksPopup.json"),
        "MISSION_REWARDS": (5, SCREENS + "MissionPopup.json")}
#  How many rows a table must have, and why
EXACTLY = {"RANKS": (3, "ODDS"), "CHESTS": (3, "CHEST_ODDS"), "ZONES": (6, "ConquerorData::TotalZone"), "EVENTS": (4, "wave_plan in rules.py"),
           "SLOTS": (6, "assets/data/gear/GearInventory.json"),
           "RANK_NAMES": (5, "Rarety in src/hangar/gear_data.h"), "GEAR_CHESTS": (2, "asset_shop in writer.py"),
           "RESOURCE_PACK": (3, SCREENS + "ResourcesPackPopup.json"), "LOGIN_WEEK": (7, "a week's days"),
           "LOGIN_GROWTH": (4, SCREENS + "DailyLoginLayout.json"), "CHALLENGES": (3, "asset_daily in writer.py"),
           "LUCKY_WHEEL": (8, SCREENS + "AdsSpinPopup.json"), "BONUS_WHEEL": (8, SCREENS + "AdsSpinPopup.json"),
           "MATERIAL_SPECIES": (7, "a week's days")}


def numbers(value):
    """Finds all numbers in a row, also in its lists."""
    if isinstance(value, (list, tuple, dict)):
        for part in value.values() if isinstance(value, dict) else value:
            yield from numbers(part)
    elif isinstance(value, (int, float)):
        yield value


#  Values that must differ in all rows of a list: of two equal rows, the game would have only one.
OWN = (("ZONES", "name"), ("SHIPS", "id"), ("SHIPS", "name"), ("SHIPS", "kind"), ("MODS", "number"), ("MODS", "kind"),
       ("PATTERN_MODS", "number"), ("PATTERN_MODS", "kind"), ("PATTERN_MODS", "name"), ("ABILITIES", "stat"), ("MATERIAL_FIELDS", "sign"),
       ("MISSIONS", "kind"), ("GEAR_STATS", "event"), ("MORE_STATS", "event"), ("SHIP_SPECIALS", "level"), ("GEAR_TIERS", "level"),
       ("MATERIAL_TIERS", "level"))

#  Tables whose rows must be sorted by their first numbers
RISING = "SHIP_SPECIALS", "GEAR_TIERS", "MATERIAL_TIERS", "MISSION_REWARDS", "ZONE_REWARDS"

#  Numbers that the game needs whole. Of the price (COIN, 6.500), the model would write only 6 coins.
WHOLE = (
    ("ZONES", lambda zone: zone["treasure"]),
    ("SHIPS", lambda ship: (ship["hull"], ship["price"])), ("BOSSES", lambda boss: (boss.hull, boss.attack)),
    ("MINIBOSSES", lambda miniboss: (miniboss.hull, miniboss.attack)),
    ("GEAR_CHESTS", lambda chest: chest["price"]), ("COIN_PACKS", lambda pack: pack.gems), ("DAILY_PACKS", lambda pack: pack.more),
    ("CHALLENGES", lambda challenge: challenge.gems), ("ZONE_REWARDS", lambda reward: reward.gift),
    *((name, lambda row: row) for name in (
        "TEN_CHESTS", "MERCHANT_GEMS", "REROLL_PACKS", "GEM_PACKS", "VALUE_OFFERS", "DAILY_FREE", "RESOURCE_PACK", "ROOKIE", "LOGIN_WEEK",
        "MISSION_REWARDS", "CHALLENGE_REWARD", "PASS_REWARDS")))

#  What the rows of a table refer to, and the table that must have it.
NAMES = (
    ("ZONES", lambda zone: zone["species"], "SPECIES"),
    ("ZONES", lambda zone: zone["traps"], "TRAPS"),
    ("ZONES", lambda zone: zone["minibosses"], "MINIBOSSES"),
    ("ZONES", lambda zone: [zone["boss"]], "BOSSES"),
    ("ZONES", lambda zone: zone["waves"], "WAVE_DROPS"),
    ("WAVE_DROPS", list, "the drops of waves"),
    ("MATERIAL_SPECIES", numbers, "SPECIES"),
    ("MODS", lambda card: card.conditions, "the conditions of cards"),
    ("MODS", lambda card: numbers(card.conditions), "CARDS"),
    ("SPECIAL_CARDS", numbers, "CARDS"), ("STATION_CARDS", numbers, "CARDS"), ("NOT_DRAWN", numbers, "CARDS"), ("NOT_SIMULATED", numbers, "CARDS"),
    ("LUCKY_WHEEL", lambda place: place.value if place.what == "cards" else [place.what], "CARDS or WHEEL_ITEMS"),
    ("BONUS_WHEEL", lambda place: [place.what], "WHEEL_ITEMS"),
    ("MODS", lambda card: [card.rarity], "LOW, MED and HIGH"),
    ("PATTERN_MODS", lambda card: [card.pattern], "PATTERNS"), ("PATTERN_MODS", lambda card: [card.pattern], "PATTERN_TEMPLATES"),
    ("PATTERNS", list, "the fields of patterns"),
    ("SHIPS", lambda ship: [ship["pattern"], *ship["instead"], *ship["instead"].values()], "PATTERNS"),
    ("SHIPS", lambda ship: [ship["pattern"], *ship["instead"].values()], "PATTERN_TEMPLATES"),
    ("SHIPS", lambda ship: [ship["kind"]], "SHIP_SHOTS"),
    ("GEAR", lambda gear: [gear.stat], "GEAR_STATS"),
    ("ABILITIES", lambda ability: [ability.stat], "GEAR_STATS"),
    ("GEAR_STATS", lambda stat: [stat.event], "the ships' events of STAT_FILES"),
    ("MORE_STATS", lambda stat: [stat.event], "STAT_FILES"),
    ("COUNTS_TWICE", lambda event: [event], "the drones' events of MORE_STATS"),
    ("GEAR_STATS", lambda stat: [stat.unit], "the units"), ("MORE_STATS", lambda stat: [stat.unit], "the units"),
    ("SLOTS", lambda slot: [event for event, *_ in slot.stats], "the events of GEAR_STATS and MORE_STATS"),
    ("DRONES", lambda drone: drone.stats, "the drones' events of MORE_STATS"),
    ("MISSIONS", lambda mission: [mission.kind], "MISSION_SCREENS"),
    ("CHALLENGES", lambda challenge: [challenge.event], "CHALLENGE_SCREENS"),
)


def rows(name):
    """Returns each row of a table with a name for messages: its own name, its number, or its position from 1 and its first text."""
    def inside(where, table):
        for key, row in table.items() if isinstance(table, dict) else enumerate(table, 1):
            text = next((value for value in row if isinstance(value, str)), None) if isinstance(row, tuple) and isinstance(table, list) else None
            place = f"{where}, {row['name'] if isinstance(row, dict) and 'name' in row else key}" + (f" ({text})" if text else "")
            yield from inside(place, row) if isinstance(row, list) else [(place, row)]
    return inside(name, TABLES[name])


def lists_of_one_value():
    names = {name for name, *_ in (*OWN, *NAMES)} | ROOM.keys() | EXACTLY.keys()
    yield from (f"{name}: one value is no list. Write a comma after it: ({getattr(tables, name)},)" for name in sorted(names - TABLES.keys()))


def twice(values):
    return (value for value, times in collections.Counter(values).items() if times > 1)


def typing_errors():
    """Reads the text of tables.py, because Python keeps only the last of two equal keys."""
    source = ast.parse(pathlib.Path(tables.__file__).read_bytes(), tables.__file__)
    for table in (line for line in source.body if isinstance(line, ast.Assign)):
        for part in ast.walk(table):
            if isinstance(part, ast.Dict):
                yield from (f"{ast.unparse(table.targets[0])} has {key} twice" for key in twice(ast.unparse(key) for key in part.keys if key))
            if isinstance(part, ast.Constant) and isinstance(part.value, str) and re.fullmatch(r"-?[\d.,]+", part.value):
                yield f"{ast.unparse(table.targets[0])}, line {part.lineno}: write the number {part.value} without quotation marks"


def equal_rows():
    yield from (f"{name} has {value} twice" for name, field in OWN
                for value in twice(row[field] if isinstance(row, dict) else getattr(row, field) for _, row in rows(name)))
    yield from (f"DAILY_FREE has item {item} twice" for item in twice(item for gift in DAILY_FREE for item in list(gift)[:1]))


def wrong_number_of_rows():
    yield from (f"{name} has {len(TABLES[name])} rows: there is room for {room} ({limit}, and ROOM in tools/balance/mistakes.py)"
                for name, (room, limit) in ROOM.items() if len(TABLES[name]) > room)
    yield from (f"{name} has {len(TABLES[name])} rows, and needs {number} ({reason}, and EXACTLY in tools/balance/mistakes.py)"
                for name, (number, reason) in EXACTLY.items() if len(TABLES[name]) != number)
    yield from (f"CHALLENGES, {rank}: {len(challenges)} challenges, and there is room for {CHALLENGES_OF_A_RANK}"
                for rank, challenges in enumerate(CHALLENGES, 1) if len(challenges) > CHALLENGES_OF_A_RANK)


def rows_unlike_their_neighbours():
    for name in TABLES:
        sizes = {where: len(row) for where, row in rows(name) if isinstance(row, tuple) and name not in UNLIKE_ROWS}
        usual = statistics.mode(sizes.values()) if sizes else 0
        yield from (f"{where}: {size} values, and its neighbours have {usual}" for where, size in sizes.items() if size != usual)
        records = {where: row for where, row in rows(name) if isinstance(row, dict) and name not in OPTIONAL_FIELDS}
        usual = collections.Counter(field for row in records.values() for field in row if isinstance(field, str))
        yield from (f"{where}: no '{field}'" for where, row in records.items() for field, number in usual.items()
                    if field not in row and number == len(records) - 1)


def shape(value):
    """Tells a price from a number, and from the typing error (COIN, 15,000)."""
    if isinstance(value, (list, tuple, dict)):
        return f"{len(value)} values" if isinstance(value, tuple) and not any(isinstance(part, (list, tuple, dict)) for part in value) else "a list"
    return "a text" if isinstance(value, str) else "nothing" if value is None else "a number"


def fields(row):
    """Returns the values of a row with their fields, and also those inside of a tuple."""
    for field, value in row.items() if isinstance(row, dict) else enumerate(row, 1) if isinstance(row, tuple) else ():
        field = field if isinstance(row, dict) else f"value {field}"
        yield field, value
        if isinstance(value, tuple) and isinstance(row, tuple):
            yield from ((f"{field}, {part}", inner) for part, inner in fields(value))


def values_unlike_their_neighbours():
    for name in TABLES:
        shapes_of = collections.defaultdict(dict)
        for where, row in rows(name) if name not in UNLIKE_VALUES else ():
            for field, value in (("the row", row), *fields(row)):
                shapes_of[field][where] = shape(value)
        for field, shapes in shapes_of.items():
            usual = statistics.mode(shapes.values())
            odd = [where for where, found in shapes.items() if found != usual]
            if len(odd) == 1 and len(shapes) > 2:
                yield f"{odd[0]}: {field} is {shapes[odd[0]]}, not {usual} as in its neighbours"


def rows_unlike_their_columns():
    yield from (f"{where}: its values don't fit the columns of {name} in tools/balance/columns.py" for name, table in TABLES.items()
                if table is not getattr(tables, name) for where, row in rows(name) if not hasattr(row, "_fields"))


def lists_of_wrong_length():
    ranks, ups = len(RANK_NAMES), BULLET_UPS + 1
    lists = [(name, getattr(tables, name), 3) for name in ("CHEST_ODDS", "TREASURE_SHARE", "CHALLENGE_ODDS", "CHALLENGE_ODDS_VIDEO")]
    lists += [("MERCHANT_GEMS", MERCHANT_GEMS, ranks), ("MERCHANT_ODDS", MERCHANT_ODDS, ranks)]
    lists += [("MATERIAL_MODE, odds", MATERIAL_MODE["odds"], len(MATERIAL_MODE["waves"]))]
    lists += [(f"DROPS, {what}", modes, len(MODES)) for what, modes in DROPS.items()]
    lists += [(where, values, ranks) for where, mode in rows("DROPS") for values in mode]
    lists += [(where, stat.values, ranks) for where, stat in rows("GEAR_STATS")]
    lists += [(f"{where}, {odds}", chest[odds], ranks) for where, chest in rows("GEAR_CHESTS") for odds in ("odds", "special")]
    lists += [(f"{where}, {event}", values, ranks) for where, drone in rows("DRONES") for event, values in drone.stats.items()]
    lists += [(where, level, 4) for where, slot in rows("SLOTS") for level in slot.stats]
    lists += [(f"{where}, {what}", values, ups) for where, pattern in rows("PATTERNS") for what, values in {**pattern, **pattern["more"]}.items()
              if isinstance(values, list) or what == "bullets"]
    yield from (f"{where}: {len(values)} values, and needs {number}" for where, values, number in lists if len(values) != number)


def not_a_hundred_percent():
    odds = {"CHEST_ODDS": CHEST_ODDS, "MERCHANT_ODDS": MERCHANT_ODDS, "CHALLENGE_ODDS": CHALLENGE_ODDS,
            "CHALLENGE_ODDS_VIDEO": CHALLENGE_ODDS_VIDEO, "LUCKY_WHEEL": [place.percent for place in LUCKY_WHEEL],
            "BONUS_WHEEL": [place.percent for place in BONUS_WHEEL], **{where: (row.normal, row.elite, row.champion) for where, row in rows("ODDS")},
            **{f"{where}, {odds}": chest[odds] for where, chest in rows("GEAR_CHESTS") for odds in ("odds", "special")}}
    yield from (f"{where}: {sum(percents)} percent together, not 100" for where, percents in odds.items() if sum(percents) != 100)


def wrong_numbers():
    yield from (f"{where}: a number is below 0" for name in TABLES if name not in MAY_LOWER for where, row in rows(name)
                if any(number < 0 for number in numbers(row)))


def points_in_whole_numbers():
    yield from (f"{where}: write {number} without a point, because it must be a whole number" for name, part in WHOLE
                for where, row in rows(name) for number in numbers(part(row)) if isinstance(number, float))


def wrong_waves():
    fights = {"N": "wave of enemies", "M": "miniboss", "B": "boss"}
    yield from (f"{where}: no {fight} ('{kind}') among the waves {zone['waves']}" for where, zone in rows("ZONES")
                for kind, fight in fights.items() if kind not in zone["waves"])
    yield from (f"{where}: '{field}' is empty" for where, zone in rows("ZONES") for field in ("species", "traps", "minibosses") if not zone[field])
    yield from (f"MATERIAL_MODE: '{kind}' among the waves, where only {', '.join(fights)} can come" for kind in MATERIAL_MODE["waves"]
                if kind not in fights)
    yield from (f"{where}: {tier.waves} waves, and MATERIAL_MODE has {len(MATERIAL_MODE['waves'])}" for where, tier in rows("MATERIAL_TIERS")
                if tier.waves > len(MATERIAL_MODE["waves"]))
    ranges = {"ENDLESS, limit": ENDLESS["limit"], "GEAR_MODE, limit": GEAR_MODE["limit"],
              "MATERIAL_MODE, limit": MATERIAL_MODE["limit"], "MATERIAL_MODE, time": MATERIAL_MODE["time"]}
    yield from (f"{where}: {low} is above {high}" for where, (low, high) in ranges.items() if low > high)


def rows_in_wrong_order():
    for name in RISING:
        first = [row[0] if isinstance(row, tuple) else row for row in TABLES[name]]
        yield from (f"{name}: the row of {number} must stand before the row of {before}, because the rows are sorted by their first numbers"
                    for before, number in itertools.pairwise(first) if number < before)
    if GEAR_TYPES != ["Weapon", "Shield", "Reactor", "Propulsion"]:
        yield "SLOTS: the first rows must be Weapon, Shield, Reactor and Propulsion, in this order, because the ids of GEAR depend on it"


def unreachable():
    yield from (f"{where}: ships have only {SHIP_LEVELS} levels" for where, (level, _) in rows("SHIP_SPECIALS") if level > SHIP_LEVELS)
    yield from (f"{where}: the share {share} is above 1" for where, (share, _) in rows("ZONE_REWARDS") if share > 1)
    yield from (f"{where}: rank {tier.rank} is too high, because the prize can be one rank better" for where, tier in rows("GEAR_TIERS")
                if tier.rank > len(RANK_NAMES) - 2)
    modes = UNLOCK["levelUnlockInfinityMode"]
    yield from (f"{name}: players of level {level} have no row" for name, level in (
        ("SHIP_SPECIALS", 1), ("GEAR_TIERS", modes), ("MATERIAL_TIERS", modes)) if TABLES[name][0].level > level)
    points = MISSION_POINTS * len(MISSIONS)
    yield from (f"MISSION_REWARDS, {target}: must lie between 1 and {points}, because all missions together give {points} points"
                for target in MISSION_REWARDS if not 0 < target <= points)
    yield from (f"{name}: a run costs {energy} energy, and ENERGY_MAX is only {ENERGY_MAX}" for name, energy in (
        ("ENERGY_PER_RUN", ENERGY_PER_RUN), ("ENDLESS", ENDLESS["energy"]), ("MATERIAL_MODE", MATERIAL_MODE["energy"])) if energy > ENERGY_MAX)


def added_shares(value):
    """Finds the percentages among the modifiers of a card or of a zone to fly through."""
    if isinstance(value, dict) and value.get("Type") == "PercentAdd":
        yield value["Value"]
    elif isinstance(value, (list, tuple, dict)):
        for part in value.values() if isinstance(value, dict) else value:
            yield from added_shares(part)


def too_many_percent():
    """In these tables, 0.03 stands for 3 percent. A number above 2 is probably a typing error."""
    percentages = {number: stat for number, stat in GEAR_STATS.items() if stat.kind == ADD or stat.unit == "%"}
    shares = [(f"GEAR_STATS, {number}", share) for number, stat in percentages.items() for share in stat.values]
    shares += [(where, share) for where, (_, stat, share) in rows("ABILITIES") if stat in percentages]
    units = {stat.event: stat.unit for stat in (*GEAR_STATS.values(), *MORE_STATS.values())}
    shares += [(where, share) for where, slot in rows("SLOTS") for event, kind, share, _ in slot.stats if kind == ADD or units.get(event) == "%"]
    shares += [(where, share) for where, (_, share) in rows("SHIP_SPECIALS")] + [("STATION_PRICE", STATION_PRICE)]
    shares += [(where, share) for name in ("MODS", "MATERIAL_FIELDS") for where, row in rows(name) for share in added_shares(row)]
    yield from (f"{where}: {share} adds {100 * share:g} percent: write {share / 100:g}" for where, share in shares if abs(share) > 2)


def nearest(wrong, names):
    """Returns the end of a message, with the name that the designer probably meant."""
    similar = difflib.get_close_matches(str(wrong), [name for name in names if isinstance(name, str)], n=1)
    return f"; did you mean '{similar[0]}'?" if similar else ""


def unknown_names():
    known = {**vars(columns), "LOW, MED and HIGH": (LOW, MED, HIGH), "the conditions of cards": ("need", "any", "not"), "the units": ("%", "points", ""),
             "the drops of waves": ("heal", "material", "gear", "reroll"),
             "the fields of patterns": ("like", "speed", "bullets", "damage", "one", "crowd", "more"),
             "CARDS or WHEEL_ITEMS": {**CARDS, **WHEEL_ITEMS},
             "the ships' events of STAT_FILES": {event for event in STAT_FILES if not event.startswith("Drone")},
             "the events of GEAR_STATS and MORE_STATS": {stat.event for stat in (*GEAR_STATS.values(), *MORE_STATS.values())},
             "the drones' events of MORE_STATS": {stat.event for stat in MORE_STATS.values() if stat.event.startswith("Drone")}}
    for table_of_row, names, table in NAMES:
        yield from (f"{where}: there is no {name!r} in {table}{nearest(name, known[table])}" for where, row in rows(table_of_row)
                    for name in names(row) if name not in known[table])
    drops = "coin", "wrench", "material", "gear", "reroll"
    yield from (f"DROPS: there is no drop '{drop}'{nearest(drop, drops)}" for drop in DROPS if drop not in drops)
    yield from (f"{name}: there is no {card} in CARDS" for name, card in (
        ("BULLET_UP_CHANCES", 1), ("defaultMod in writer.py", 2), ("STATION_ONCE", STATION_ONCE)) if card not in CARDS)
    if SHIPS[0]["id"] != 1:
        yield "SHIPS: the first ship must have the id 1, because players start with it"
    modes = {"ENDLESS": ENDLESS, "GEAR_MODE": GEAR_MODE, "MATERIAL_MODE": MATERIAL_MODE}
    yield from (f"{name}, {field}: there is no {value} in {table}" for name, mode in modes.items()
                for field, table in (("odds", "ODDS"), ("traps", "TRAPS"), ("tiers", "SPECIES"))
                for value in (mode[field] if field == "odds" else numbers(mode.get(field))) if value not in TABLES[table])
    needed = {"GEAR_CHESTS": ("normal", "elite"), "SLOTS": ("Weapon", "Shield", "Reactor", "Propulsion", "Drone1", "Drone2"),
              "BOSSES": range(1, 15), "MINIBOSSES": range(1, 15)}              # the material mode has bosses 1 to 14
    yield from (f"{name}: there is no {key}, which the model needs" for name in needed for key in needed[name] if key not in TABLES[name])
    yield from (f"{name}, {number}: its number must lie between {low} and {high}" for name, low, high in (("GEAR", 2001, 2399), ("DRONES", 2401, 2499))
                for number in TABLES[name] if not low <= number <= high)


def wrong_gifts():
    """Hours of idle income count like a number of coins."""
    items = {COIN, GEM, ENERGY, KEY, ELITE_KEY, PASS, REROLL, ANY_MATERIAL, *MATERIALS, *GEAR_POOL, *(SHIP_ITEM + ship["id"] for ship in SHIPS)}
    gifts = [gift for name in ("ROOKIE", "LOGIN_WEEK", "DAILY_FREE", "MISSION_REWARDS") for gift in rows(name)]
    gifts += [(where, track) for where, tracks in rows("PASS_REWARDS") for track in (tracks if isinstance(tracks, tuple) else [()])]
    gifts += [(where, row.gift) for name in ("ZONE_REWARDS", "VALUE_OFFERS") for where, row in rows(name)]
    gifts += [(where, {GEM: pack.gems}) for where, pack in rows("GEM_PACKS")]
    gifts += [(where, {COIN: pack.hours}) for where, pack in rows("COIN_PACKS")]
    gifts += [(where, {REROLL: pack.tokens}) for where, pack in rows("REROLL_PACKS")]
    gifts += [(where, {COIN: challenge.hours + challenge.gems}) for where, challenge in rows("CHALLENGES")]
    gifts += [(where, pack.more or {COIN: pack.coin_hours + pack.material_hours}) for where, pack in rows("DAILY_PACKS")]
    gifts += [("RESOURCE_PACK", RESOURCE_PACK), ("CHALLENGE_REWARD", CHALLENGE_REWARD)]
    for where, gift in gifts:
        if not isinstance(gift, dict) or min(numbers(gift), default=0) <= 0:
            yield f"{where}: needs an item and a number above 0, such as {{GEM: 5}}"
        else:
            yield from (f"{where}: there is no item {item}" for item in gift if item not in items)
        if where.startswith("PASS_REWARDS") and len(gift) > 1:
            yield f"{where}: a level gives one kind of item on each track"


def old_numbers_in_texts():
    """Finds texts that may be wrong, because their row has changed. A number in a text is usually a number of its row, a share as a
    percentage, the sum of the row's numbers, or the hours of a patrol. It can also come from the code, so the model writes the text."""
    texts = [(where, row.text, row.fields) for name in ("MODS", "MATERIAL_FIELDS") for where, row in rows(name)]
    texts += [(where, row.text, row.target) for name in ("MISSIONS", "CHALLENGES") for where, row in rows(name)]
    for where, text, values in texts:
        own = [abs(number) for number in numbers(values)]
        right = {round(number, 3) for number in (*own, *(100 * share for share in own), sum(own), IDLE_SECONDS / 3600)}
        yield from (f"{where}: the text '{text}' has the number {number}, and the row doesn't. Is the text right?"
                    for number in re.findall(r"\d+(?:,\d{3})*(?:\.\d+)?", text) if float(number.replace(",", "")) not in right)


def mistakes():
    """Returns all mistakes. The model writes nothing until there are none. Each check relies on the ones before it."""
    for check in (typing_errors, lists_of_one_value, wrong_number_of_rows, rows_unlike_their_neighbours, values_unlike_their_neighbours,
                  rows_unlike_their_columns, lists_of_wrong_length, equal_rows, not_a_hundred_percent, wrong_numbers, wrong_waves,
                  rows_in_wrong_order, unreachable, too_many_percent, unknown_names, wrong_gifts, points_in_whole_numbers):
        if found := list(check()):
            return found
    return []
