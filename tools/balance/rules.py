"""The formulas that turn the tables into levels, prices and waves. The writer and the simulation share them."""
import functools
import math

from columns import *


#  The game has the same formulas in C++, in the functions that are named here. Change both: ./test BalanceModel compares them.
START_REROLLS = 10                                                             # reroll tokens of a new player: ConquerorData::AfterLoad
RUN_EXP = 1500                                                                 # for a run that was won: LevelProgressData::AddExp
IDLE_COINS_FOR_MATERIAL = 200                                                  # LevelProgressData::MaterialPerSecond


def idle_coins(level):                                                         # an hour: LevelProgressData::ChipPerSecond
    return 20 * level + 20


def level_need(level, zone):                                                   # experience to leave an in-run level: ConquerorModeController::ExpShipNeed
    return level * ((level - 1) * (zone + 1) + 5) + 5                          # zone 0: also MaterialModeController::ExpShipNeed


def level_need_by_difficulty(level, multiplier):                               # endless and gear mode: TurnModeController::ExpShipNeed
    return int((multiplier * 2 + 8) * 5 * level)


def coins_in_icon(multiplier):                                                 # every mode but the campaign: ModeController::ChipInIcon
    return math.ceil(multiplier + 4)                                           # in floating point, (2 * 0.2 + 0.8) * 5 would be more than 6 here


def coin_icons(coins, seconds, zone):                                          # icons that a basic wave drops: BasicConquerorWaveSpawner::Prepare
    return math.ceil(coins / max(1, math.ceil((zone + 1) * coins / seconds)))


def fired(pattern, number):                                                    # the number of bullets that a volley really has
    return {"Double": number // 2 * 2, "TwistedPlasma": number // 2 * 2, "Splitter": 1 + number // 2 * 2,
            "ShotGun": 1 + number // 2 * 2, "X": 4 * number}.get(PATTERNS[pattern].get("like", pattern), number)


@functools.cache
def bullet_damage(pattern, up):                                                # of the ship's attack, after so many bullet-up cards
    first, now = (fired(pattern, PATTERNS[pattern]["bullets"][cards]) for cards in (0, up))
    return PATTERNS[pattern]["damage"] * BULLET_UP ** up * first / now


def account_exp(level):                                                        # from level - 1 to level
    step, later_step = EXP_STEP
    return FIRST_LEVEL_EXP if level == 1 else step * min(level, 20) + later_step * max(0, level - 20)


def level_gems(level):
    return LEVEL_GEMS if (level + 1) % 5 else FIFTH_LEVEL_GEMS


def pass_points(level):                                                        # from level to level + 1
    return round(PASS_FIRST * PASS_GROWTH ** level, -1)


def login_prize(day):                                                          # day: 0 to 27
    growth = LOGIN_GROWTH[day // 7]
    return {item: amount * growth if item in (GEM, ANY_MATERIAL) else amount for item, amount in LOGIN_WEEK[day % 7].items()}


def ship_row(ship, level):                                                     # attack, hull
    growth = SHIP_GROWTH ** level * EVOLUTION ** ((level + 1) // 20)
    return round(ship["attack"] * growth), round(ship["hull"] * growth)


def ship_strength(ship, level):                                                # attack and hull, with the ship's special
    special = [share for at, share in SHIP_SPECIALS if at <= level + 1][-1]
    return [int(value * (1 + special)) for value in ship_row(ship, level)]


@functools.cache
def slot_value(level, first, growth):                                          # the sum of all steps up to this level
    return round(first * sum(growth ** i for i in range(level + 1)), 0 if first >= 1 else 3)


def grown(level, linear, square, digits):
    return int(round(linear * level + square * level ** 2, digits))


def ship_price(ship, level):                                                   # from level - 1 to level
    price = grown(level, *SHIP_COIN, 0) * ship["attack"] / SHIPS[0]["attack"]
    enhancements, share = CATCH_UP
    return round(price * share if ship is not SHIPS[0] and level <= enhancements else price, -1)


def slot_price(level):                                                         # from level to level + 1
    return grown(level + 1, *SLOT_COIN, -1)


def slot_material(level):
    return grown(level + 1, *SLOT_MATERIAL, 0)


def rank_percents(odds):                                                       # of Normal, Elite and Champion
    *percents, _ = ODDS[odds]
    return percents


def wave_plan(zone):
    """The waves of a zone with their numbers: one table for the assets and for the simulation."""
    z, plan, level, waves = ZONES.index(zone), [], 1, zone["waves"]
    (first, last), (base, per_level) = RAMP, MINIBOSS_GROWTH
    for i, kind in enumerate(waves):
        at = i / (len(waves) - 1)                                              # 0 at the first wave, 1 at the last
        wave = dict(kind=kind, at=at, difficulty=zone["power"] * zone["trim"] * (first + (last - first) * at), coins=0)
        if kind == "M":
            wave["difficulty"] *= base + per_level * level
        if kind in "NM":
            wave["coins"] = level_need(level, z) * LEVEL_COINS
            level += 1
        elif kind == "B":
            wave["coins"] = level_need(level, z) * 0.5                         # less than a level needs, so that no card comes after the last wave
        elif kind == "C":
            wave["coins"] = zone["treasure"]
        if kind == "N":
            low, time = 5 + round(2.4 * at + 0.2 * z), 14 + round(4 * at + 0.2 * z)
            wave.update(limit=(low, low + 1), time=(time, time + 3), odds="ABCDE"[min(4, int(3.2 * at + 0.45 * z))],
                        events=min(4, (level - 1) // 2), species=zone["species"][:(3 if z else 1) + waves[:i].count("N")])
        plan.append(wave)
    return plan


PLANS = [wave_plan(zone) for zone in ZONES]
