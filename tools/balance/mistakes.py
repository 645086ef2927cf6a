"""Finds mistakes in tables.py, and describes each with its table and row."""
import ast
import collections
import pathlib
import statistics

import tables
from tables import *

TABLES = {name: table for name, table in vars(tables).items() if name.isupper() and isinstance(table, (list, tuple, dict))}
UNLIKE_ROWS = "OFFER", "ENDLESS", "GEAR_MODE", "MATERIAL_MODE"
MAY_LOWER = "MODS", "CARDS", "EVENTS", "MATERIAL_FIELDS"                       # their numbers are added to a stat, so they may be negative
CHALLENGES_OF_A_RANK = 10
#  the number of rows for which the game, or a screen, has room
ROOM = {"ZONES": 6, "SHIPS": 6, "SHIP_SPECIALS": 7, "SLOTS": 6, "RANK_NAMES": 5, "ABILITIES": 14, "ROOKIE": 7, "LOGIN_WEEK": 7,
        "LOGIN_GROWTH": 4, "DAILY_FREE": 3, "DAILY_PACKS": 3, "MISSION_REWARDS": 5, "CHALLENGES": 3, "RESOURCE_PACK": 3,
        "LUCKY_WHEEL": 8, "BONUS_WHEEL": 8, "MATERIAL_SPECIES": 7}


def numbers(value):
    """Finds all numbers in a row, also in its lists."""
    if isinstance(value, (list, tuple, dict)):
        for part in value.values() if isinstance(value, dict) else value:
            yield from numbers(part)
    elif isinstance(value, (int, float)):
        yield value


#  Values that must differ in all rows of a list: of two equal rows, the game would have only one.
OWN = (("SHIPS", "id"), ("SHIPS", "name"), ("MODS", 0), ("MODS", 1), ("PATTERN_MODS", 0), ("PATTERN_MODS", 2), ("ABILITIES", 1),
       ("MATERIAL_FIELDS", 2), ("MISSIONS", 0), ("GEAR_STATS", 1), ("MORE_STATS", 1))

#  What the rows of a table refer to, and the table that must have it.
NAMES = (
    ("ZONES", lambda zone: zone["species"], "SPECIES"),
    ("ZONES", lambda zone: zone["traps"], "TRAPS"),
    ("ZONES", lambda zone: zone["minibosses"], "MINIBOSSES"),
    ("ZONES", lambda zone: [zone["boss"]], "BOSSES"),
    ("ZONES", lambda zone: zone["waves"], "WAVE_DROPS"),
    ("MATERIAL_SPECIES", numbers, "SPECIES"),
    ("MODS", lambda card: card[7], "the conditions of cards"),
    ("MODS", lambda card: numbers(card[7]), "CARDS"),
    ("SPECIAL_CARDS", numbers, "CARDS"),
    ("STATION_CARDS", numbers, "CARDS"),
    ("LUCKY_WHEEL", lambda place: place[1] if place[0] == "cards" else (), "CARDS"),
    ("PATTERN_MODS", lambda card: [card[4]], "SHAPES"),
    ("SHIPS", lambda ship: [ship["shape"], *ship["instead"], *ship["instead"].values()], "SHAPES"),
    ("SHIPS", lambda ship: [ship["kind"]], "SHIP_SHOTS"),
    ("GEAR", lambda gear: [gear[1]], "GEAR_STATS"),
    ("ABILITIES", lambda ability: [ability[1]], "GEAR_STATS"),
    ("GEAR_STATS", lambda stat: [stat[1]], "the ships' events of STAT_FILES"),
    ("MORE_STATS", lambda stat: [stat[1]], "STAT_FILES"),
    ("SLOTS", lambda slot: [event for event, *_ in slot[2]], "the events of GEAR_STATS and MORE_STATS"),
    ("DRONES", lambda drone: drone[4], "the drones' events of MORE_STATS"),
    ("MISSIONS", lambda mission: [mission[0]], "MISSION_SCREENS"),
    ("CHALLENGES", lambda rank: [event for _, event, *_ in rank], "CHALLENGE_SCREENS"),
    ("ROOKIE", dict, "items"), ("LOGIN_WEEK", dict, "items"), ("DAILY_FREE", dict, "items"), ("MISSION_REWARDS", dict, "items"),
    ("PASS_REWARDS", lambda prizes: {**prizes[0], **prizes[1]}, "items"),
    ("ZONE_REWARDS", lambda milestone: milestone[1], "items"),
)
KNOWN = {**TABLES, "the conditions of cards": ("need", "any", "not"),
         "the ships' events of STAT_FILES": {event for event in STAT_FILES if not event.startswith("Drone")},
         "the events of GEAR_STATS and MORE_STATS": {stat[1] for stat in (*GEAR_STATS.values(), *MORE_STATS.values())},
         "the drones' events of MORE_STATS": {event for _, event, _ in MORE_STATS.values() if event.startswith("Drone")},
         "MISSION_SCREENS": range(len(MISSION_SCREENS)),
         "items": {COIN, GEM, ENERGY, KEY, ELITE_KEY, PASS, REROLL, ANY_MATERIAL, *MATERIALS, *GEAR_POOL, *(SHIP_ITEM + ship["id"] for ship in SHIPS)}}


def rows(name):
    """Returns each row of a table with a name for messages: its own name, its number, or its position from 1."""
    table = TABLES[name]
    for key, row in table.items() if isinstance(table, dict) else enumerate(table, 1):
        yield f"{name}, {row['name'] if isinstance(row, dict) and 'name' in row else key}", row


def rows_that_stand_twice():
    def twice(values):
        return (value for value, times in collections.Counter(values).items() if times > 1)
    source = ast.parse(pathlib.Path(tables.__file__).read_text())              # because Python keeps only the last of two equal keys
    yield from (f"{ast.unparse(table.targets[0])} has {key} twice" for table in source.body if isinstance(table, ast.Assign)
                for part in ast.walk(table) if isinstance(part, ast.Dict) for key in twice(ast.unparse(key) for key in part.keys if key))
    yield from (f"{name} has {value} twice" for name, field in OWN for value in twice(row[field] for _, row in rows(name)))


def too_many_rows():
    yield from (f"{name} has {len(TABLES[name])} rows: there is room for {room}" for name, room in ROOM.items() if len(TABLES[name]) > room)
    yield from (f"{where}: {len(rank)} challenges, and there is room for {CHALLENGES_OF_A_RANK}" for where, rank in rows("CHALLENGES")
                if len(rank) > CHALLENGES_OF_A_RANK)


def rows_unlike_their_neighbours():
    for name in TABLES:
        sizes = {where: len(row) for where, row in rows(name) if isinstance(row, tuple) and name not in UNLIKE_ROWS}
        usual = statistics.mode(sizes.values()) if sizes else 0
        yield from (f"{where}: {size} values, and its neighbours have {usual}" for where, size in sizes.items() if size != usual)
        records = {where: row for where, row in rows(name) if isinstance(row, dict)}
        fields = collections.Counter(field for row in records.values() for field in row if isinstance(field, str))
        yield from (f"{where}: no '{field}'" for where, row in records.items() for field, number in fields.items()
                    if field not in row and number == len(records) - 1)


def shape(value):
    """Tells a price from a number, and from the typing error (COIN, 15,000)."""
    if isinstance(value, (list, tuple, dict)):
        return f"{len(value)} values" if isinstance(value, tuple) and all(isinstance(part, (int, float)) for part in value) else "a list"
    return "a text" if isinstance(value, str) else "a number"


def values_unlike_their_neighbours():
    for name in TABLES:
        columns = collections.defaultdict(dict)
        for where, row in rows(name) if name not in UNLIKE_ROWS else ():
            values = row if isinstance(row, dict) else {f"value {i}": value for i, value in enumerate(row, 1)} if isinstance(row, tuple) else {}
            for field, value in values.items():
                columns[field][where] = shape(value)
        for field, shapes in columns.items():
            usual = statistics.mode(shapes.values())
            odd = [where for where, found in shapes.items() if found != usual]
            if len(odd) == 1 and len(shapes) > 2:
                yield f"{odd[0]}: {field} is {shapes[odd[0]]}, not {usual} as in its neighbours"


def not_a_value_for_each_rank():
    lists = (("MERCHANT_GEMS", MERCHANT_GEMS), ("MERCHANT_ODDS", MERCHANT_ODDS),
             *((where, values) for where, modes in rows("DROPS") for mode in modes for values in mode),
             *((where, stat[3]) for where, stat in rows("GEAR_STATS")),
             *((f"{where}, {event}", values) for where, drone in rows("DRONES") for event, values in drone[4].items()))
    yield from (f"{where}: {len(values)} values for {len(RANK_NAMES)} ranks" for where, values in lists if len(values) != len(RANK_NAMES))


def not_a_hundred_percent():
    odds = {"CHEST_ODDS": CHEST_ODDS, "MERCHANT_ODDS": MERCHANT_ODDS, "CHALLENGE_ODDS": CHALLENGE_ODDS,
            "CHALLENGE_ODDS_VIDEO": CHALLENGE_ODDS_VIDEO, "LUCKY_WHEEL": [place[2] for place in LUCKY_WHEEL],
            "BONUS_WHEEL": [place[2] for place in BONUS_WHEEL], **{where: row[:3] for where, row in rows("ODDS")},
            **{f"{where}, {odds}": chest[odds] for where, chest in rows("GEAR_CHESTS") for odds in ("odds", "special")}}
    yield from (f"{where}: {sum(percents)} percent together, not 100" for where, percents in odds.items() if sum(percents) != 100)


def wrong_numbers():
    yield from (f"{where}: a number is below 0" for name in TABLES if name not in MAY_LOWER for where, row in rows(name)
                if any(number < 0 for number in numbers(row)))


def wrong_waves():
    fights = {"N": "wave of enemies", "M": "miniboss", "B": "boss"}
    yield from (f"{where}: no {fight} ('{kind}') among the waves {zone['waves']}" for where, zone in rows("ZONES")
                for kind, fight in fights.items() if kind not in zone["waves"])
    yield from (f"MATERIAL_MODE: '{kind}' among the waves, where only {', '.join(fights)} can come" for kind in MATERIAL_MODE["waves"]
                if kind not in fights)


def unknown_names():
    yield from (f"{where}: there is no {name} in {table}" for table_of_row, names, table in NAMES for where, row in rows(table_of_row)
                for name in names(row) if name not in KNOWN[table])
    yield from (f"{name}: there is no {card} in CARDS" for name, card in (("BULLET_UP_CHANCES", 1), ("STATION_ONCE", STATION_ONCE))
                if card not in CARDS)


def mistakes():
    """Returns all mistakes. The model writes nothing until there are none. Each check relies on the ones before it."""
    for check in (rows_that_stand_twice, too_many_rows, rows_unlike_their_neighbours, values_unlike_their_neighbours,
                  not_a_value_for_each_rank, not_a_hundred_percent, wrong_numbers, wrong_waves, unknown_names):
        if found := list(check()):
            return found
    return []
