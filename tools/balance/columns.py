"""The tables of tables.py with names for their columns, so that the code can say GEAR_STATS[1].unit. In tables.py, the rows are plain,
because people edit them by hand."""
import collections

from tables import *


def with_columns(table, columns):
    """Names the values of each row. A row with too few or too many values stays as it is, and mistakes.py reports it."""
    Row = collections.namedtuple("Row", columns)

    def named(value):
        if isinstance(value, dict):
            return {key: named(row) for key, row in value.items()}
        if isinstance(value, list):
            return [named(row) for row in value]
        return Row(*value) if isinstance(value, tuple) and len(value) == len(Row._fields) else value
    return tuple(map(named, table)) if isinstance(table, tuple) else named(table)


RANKS = with_columns(RANKS, "hull attack size score explosions")
SPECIES = with_columns(SPECIES, "what hull attack hits")
BOSSES, MINIBOSSES = with_columns(BOSSES, "hull attack hits rage"), with_columns(MINIBOSSES, "hull attack hits")
ODDS = with_columns(ODDS, "normal elite champion traps")
MODS, CARDS = (with_columns(table, "number kind name text rarity most level conditions fields") for table in (MODS, CARDS))
PATTERN_MODS = with_columns(PATTERN_MODS, "number kind name text pattern")
SHIP_SPECIALS = with_columns(SHIP_SPECIALS, "level share")
SLOTS = with_columns(SLOTS, "name material stats")
GEAR_STATS = with_columns(GEAR_STATS, "name event kind values unit worth")
MORE_STATS = with_columns(MORE_STATS, "name event unit")
GEAR = with_columns(GEAR, "name stat")
DRONES = with_columns(DRONES, "name attack hull back stats")
ABILITIES = with_columns(ABILITIES, "name stat value")
COIN_PACKS = with_columns(COIN_PACKS, "name hours gems turns")
REROLL_PACKS = with_columns(REROLL_PACKS, "name tokens gems")
GEM_PACKS = with_columns(GEM_PACKS, "name gems")
VALUE_OFFERS = with_columns(VALUE_OFFERS, "name gift")
DAILY_PACKS = with_columns(DAILY_PACKS, "name video coin_hours material_hours more")
MISSIONS = with_columns(MISSIONS, "kind text target")
CHALLENGES = with_columns(CHALLENGES, "text event target points hours gems")
ZONE_REWARDS = with_columns(ZONE_REWARDS, "share gift")
DROPS = with_columns(DROPS, "chances numbers")
GEAR_TIERS = with_columns(GEAR_TIERS, "level difficulty rank chance")
MATERIAL_TIERS = with_columns(MATERIAL_TIERS, "level seconds waves guardian materials")
MATERIAL_FIELDS = with_columns(MATERIAL_FIELDS, "kind action sign text fields once")
LUCKY_WHEEL, BONUS_WHEEL = (with_columns(table, "what value percent") for table in (LUCKY_WHEEL, BONUS_WHEEL))
