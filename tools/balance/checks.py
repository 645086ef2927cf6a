"""The goals that the simulated players must reach, and the report about them.

The limits leave room around the present numbers: a new card changes every random draw, and must not fail a check by chance."""
import collections
import random
import statistics

from rules import *
from simulation import *

LIVES, DAYS, NEVER = {"casual": 24, "casual, no video": 8, "keen": 5}, 60, 999


class Report:
    """The report: tables for people, and checks with the lowest and highest value and their limits."""
    def __init__(self):
        self.lines, self.checks = [], []

    def table(self, title, head, rows):
        rows = [head, *([str(cell) for cell in row] for row in rows)]
        widths = [max(map(len, column)) for column in zip(*rows)]
        self.lines += [title, *("  ".join(["  " + row[0].ljust(widths[0]), *map(str.rjust, row[1:], widths[1:])]) for row in rows), ""]

    def check(self, what, values, low=None, high=None):
        """Adds a number without limits, for information."""
        values = values if isinstance(values, (list, tuple)) else [values]
        good = low is None or low <= min(values) <= max(values) <= high
        measured = dict.fromkeys("never" if value == NEVER else f"{value:.1f}".removesuffix(".0") for value in (min(values), max(values)))
        wanted = "" if low is None else f"wanted {low:g}" + (f" to {high:g}" if high > low else "")
        self.checks.append(("" if low is None else "ok" if good else "FAILED", what, " to ".join(measured), wanted))

    def text(self):
        _, what, measured, _ = (max(map(len, column)) for column in zip(*self.checks))
        checks = (f"  {result:6}  {name:{what}}  {number:>{measured}}  {wanted}".rstrip() for result, name, number, wanted in self.checks)
        return "\n".join([*self.lines, "CHECKS", *checks]) + "\n"


def percent(share):
    return f"{100 * share:.0f} %"


def unknown_names(assets):
    """Counts prices, rewards and pools with an item that doesn't exist, or that can't be paid or given in that way."""
    items = [asset for asset in assets.values() if "displayName" in asset]
    known, wrong, todo = {item["id"]: item["class"] for item in items}, 0, [assets]
    while todo:
        value = todo.pop()
        todo += [v for v in (value.values() if isinstance(value, dict) else value) if isinstance(v, (dict, list))]
        if isinstance(value, dict):
            #  a stack goes straight to or from the inventory, so it holds plain items only; a claim may be anything
            wrong += value.keys() == {"i", "a"} and value["a"] > 0 and known.get(value["i"]) != "Item"
            wrong += value.keys() == {"id", "amount"} and value["id"] > 0 and value["id"] not in known
            wrong += any(i not in known for i in value.get("gearCollector", []) if isinstance(i, int))
    return wrong


def check_tables(report, assets):
    lists = (("enemyIds", SPECIES), ("trapIds", TRAPS), ("minibossIds", MINIBOSSES), ("bossIds", BOSSES))
    missing = sum(number not in table for asset in assets.values() for field, table in lists for number in asset.get(field, ()))
    report.check("waves that name an enemy without a row", missing, 0, 0)
    report.check("prices and rewards that name something unknown", unknown_names(assets), 0, 0)
    early = sum(CARDS[n].level > card.level for card in MODS for n in card.conditions.get("need", []))
    report.check("cards that open before the card they need", early, 0, 0)
    basic = [(wave["coins"], min(wave["time"]), z) for z, plan in enumerate(PLANS) for wave in plan if wave["kind"] == "N"]
    report.check("coin icons that a wave must drop a second", [coin_icons(coins, seconds, z) / seconds for coins, seconds, z in basic], 0, 1)
    low, medium, high = (statistics.fmean(worth for n, worth in WORTH.items() if worth and CARDS[n].rarity == rarity)
                         for rarity in (LOW, MED, HIGH))
    report.check("worth of a card, in cards one step less rare", [medium / low, high / medium], 1.1, 3)
    normal, elite = (sum(p * 3 ** rank for rank, p in enumerate(chest["odds"])) / chest["price"] for chest in GEAR_CHESTS.values())
    report.check("gear for a gem: elite chest against normal chest", elite / normal, 0.75, 1.33)
    best = {stat.event: len(GEAR_TYPES) * len(RANK_NAMES) * stat.values[-1]
            + sum(ABILITY_LEVELS * value for _, s, value in ABILITIES if s == number) for number, stat in GEAR_STATS.items()}
    removed = best["DamageReduction"] + slot_stat("Propulsion", SLOT_LEVELS - 1)
    report.check("damage removed and dodged by the best gear there can be, %", [100 * removed, best["DodgeRate"]], 0, 90)
    report.check("account experience of the shortest first run (opens the shop)", 1500 / len(PLANS[0]), FIRST_LEVEL_EXP, 1500)


def check_first_run(report, rng):
    rows = []
    for skill in SKILL:
        runs = [Run(first_ship(), skill, 0, 0, rng) for _ in range(400)]
        cleared = [campaign(0, run) for run in runs]
        rows.append((skill, statistics.fmean(n == len(PLANS[0]) for n in cleared), statistics.fmean(cleared),
                     statistics.fmean(run.seconds / 60 for run in runs)))
    report.table("THE FIRST RUN: zone 1, first ship, nothing bought", ["player", "won", "waves cleared", "minutes"],
                 [(skill, percent(won), f"{cleared:.1f} of {len(PLANS[0])}", f"{minutes:.1f}")
                  for skill, won, cleared, minutes in rows])
    won = {skill: won for skill, won, *_ in rows}
    report.check("first run won by the careless, %", 100 * won["careless"], 0, 33)
    report.check("first run won by the careful, %", 100 * won["careful"], 80, 100)
    report.check("minutes of the first run", [minutes for *_, minutes in rows], 4, 6)


def check_fights(report, rng):
    rows, tries = [], 150
    for z, zone in enumerate(ZONES):
        fights, minutes = collections.defaultdict(list), []
        for _ in range(tries):
            run = Run(first_ship(zone["power"]), "casual", 60, 8 + 5 * z, rng)
            if campaign(z, run) == len(PLANS[z]):
                minutes.append(run.seconds / 60)
            for i, (kind, fought, life) in enumerate(run.log):
                fights[i if kind == "N" else kind].append(life or fought)
        fights = {wave: statistics.fmean(seconds) for wave, seconds in fights.items()}
        normal = [seconds for wave, seconds in fights.items() if isinstance(wave, int)]
        rows.append((zone["name"], zone["power"], min(normal), max(normal), fights.get("M", NEVER), fights.get("B", NEVER),
                     statistics.fmean(minutes or [NEVER]), len(minutes) / tries))
    report.table("THE ZONES, for a casual player just as strong as each one asks; seconds that enemies live under fire",
                 ["zone", "power", "Normal", "miniboss", "boss", "minutes of a win", "won"],
                 [(name, f"{power:g}", f"{short:.1f}-{long:.1f}", f"{miniboss:.0f}", f"{boss:.0f}", f"{minutes:.1f}", percent(won))
                  for name, power, short, long, miniboss, boss, minutes, won in rows])
    _, _, shortest, longest, minibosses, bosses, minutes, _ = zip(*rows)
    report.check("seconds that a Normal enemy lives under fire, by wave", shortest + longest, 0.7, 3)
    report.check("seconds of a miniboss, by zone", minibosses, 20, 48)
    report.check("seconds of a boss, by zone", bosses, 40, 93)
    report.check("minutes of a won run, by zone", minutes, 4, 13)


def check_against_measured(report, rng):
    """Compares the simulated careful player with the real autopilot."""
    rows = []
    for z, (won, minutes) in enumerate(MEASURED, 1):
        played = [Run(first_ship(ZONES[z]["power"]), "careful", 0, 8 + 5 * z, rng) for _ in range(100)]
        share = statistics.fmean(campaign(z, run) == len(PLANS[z]) for run in played)
        rows.append((ZONES[z]["name"], won, round(100 * share), minutes, round(statistics.median(run.seconds / 60 for run in played), 1)))
    report.table("THE CAREFUL AUTOPILOT in the real game, and simulated", ["", "won, %", "simulated", "minutes", "simulated"], rows)
    report.check("simulated wins less measured ones, points: mean of the zones", statistics.fmean(simulated - won for _, won, simulated, *_ in rows), -20, 20)
    report.check("simulated minutes against measured ones", [simulated / minutes for *_, minutes, simulated in rows], 0.85, 1.15)


def first_day(life, test):
    return next((record["day"] for record in life if test(record)), NEVER)


def last_boss_beaten(record):
    return record["zone"] == len(ZONES) and record["best"] == len(PLANS[-1])


def longest_spell(days):
    """The highest number of days in a row for which something is true."""
    return max(map(len, "".join("x" if day else " " for day in days).split()), default=0)


def amount(items, what):
    return sum(items[m] for m in MATERIALS) if what == "materials" else items[what]


CURRENCIES = {"coins": COIN, "gems": GEM, "materials": "materials", "tokens": REROLL}


def days_table(report, title, lives, days):
    columns = {"level": (0, lambda r: r["level"]), "zone": (1, lambda r: r["zone"]), "power": (1, lambda r: r["power"]),
               "ship": (0, lambda r: r["ship_level"]), "slots": (0, lambda r: statistics.fmean(r["slots"])),
               "gear": (1, lambda r: statistics.fmean(r["ranks"]) if r["ranks"] else 0), "abilities": (0, lambda r: r["abilities"]),
               "won": (0, lambda r: 100 * r["today"]["wins"] / r["today"]["runs"]), "minutes": (0, lambda r: r["today"]["minutes"]),
               "chests": (1, lambda r: r["bought"]["normal"] + r["bought"]["elite"]), "energy": (0, lambda r: r["have"][ENERGY])}
    rows = []
    for day in days:
        records, week = [life[day - 1] for life in lives], [record for life in lives for record in life[max(0, day - 7):day]]
        row = [f"{statistics.fmean(map(value, week if name in ('won', 'minutes', 'chests') else records)):.{digits}f}"
               for name, (digits, value) in columns.items()]
        rows.append([day, *row, *(f"{statistics.fmean(amount(r['earned'], what) for r in week):.0f}/"
                                  f"{statistics.fmean(amount(r['have'], what) for r in records):.0f}" for what in CURRENCIES.values())])
    report.table(f"{title}: mean of {len(lives)} lives. Won (%), minutes, chests and what was earned: a day, in the last week; "
                 "after the slash: left in the evening", ["day", *columns, *CURRENCIES], rows)


def check_days(report, lives):
    steps = {zone["name"]: lambda record, z=z: record["zone"] >= z for z, zone in enumerate(ZONES[1:], 2)}
    steps["last boss beaten"] = last_boss_beaten
    when = {step: [sorted(first_day(life, test) for life in group) for group in lives.values()] for step, test in steps.items()}

    def shown(days):
        return ", ".join("later" if day == NEVER else str(day) for day in (days[0], days[len(days) // 2], days[-1]))
    report.table(f"WHEN ZONES OPEN: day, earliest, median and latest of {', '.join(map(str, LIVES.values()))} lives", ["", *lives],
                 [(step, *map(shown, groups)) for step, groups in when.items()])
    days_table(report, "CASUAL PLAYER, 3 runs a day", lives["casual"], (1, 2, 4, 7, 10, 14, 21, 28, 35, 42, 49, 60))
    days_table(report, "KEEN PLAYER, 10 runs a day", lives["keen"], (1, 2, 4, 7, 14, 21, 30, 45, 60))

    casual, last_zone = lives["casual"], when[ZONES[-1]["name"]][0]
    report.check("day on which the casual player opens the last zone: median", statistics.median(last_zone), 14, 56)
    walls = [longest_spell(not record["fresh"] for record in life) for life in casual]
    report.check("longest wall, days without best wave, level, ship or better gear: median", statistics.median(walls), 0, 2)
    report.check("lives with a longer wall, %", 100 * statistics.fmean(wall > 2 for wall in walls), 0, 15)
    waits = [longest_spell(not record["today"]["record"] for record in life[:first_day(life, last_boss_beaten)]) for life in casual]
    report.check("longest wait for a new best wave alone, days, by life", waits)
    report.check("  ... median", statistics.median(waits))

    for name, group in lives.items():
        total = sum((record["today"] for life in group for record in life), collections.Counter())
        unused = []
        for what in (COIN, GEM, "materials"):
            for day in range(14, DAYS, 7):
                week = [record for life in group for record in life[day - 7:day]]
                flow = max(statistics.fmean(amount(record[way], what) for record in week) for way in ("earned", "used"))
                unused.append(statistics.fmean(amount(life[day - 1]["have"], what) for life in group) / flow)
        report.check(f"{name}: days of income or spending in store: coins, gems, materials", unused, 0, 18)
        tokens = [statistics.fmean(life[day]["have"][REROLL] for life in group) for day in range(DAYS)]
        report.check(f"{name}: reroll tokens in store", tokens, 0, 25)
        idle = [longest_spell(not any(record["bought"][what] for what in ("slot", "ship", "ability")) for record in life)
                for life in group]
        report.check(f"{name}: days in a row without an upgrade for coins", idle, 0, 4)
        report.check(f"{name}: runs prevented by energy, %", 100 * total["blocked"] / total["planned"], 0, 2)
        report.check(f"{name}: campaign runs won, %", 100 * total["campaign wins"] / total["campaign runs"], 10, 95)
        modes = [100 * total[f"{mode} wins"] / total[f"{mode} runs"] for mode in ("gear", "material")]
        report.check(f"{name}: daily modes won, %", modes, 50, 100)
        levels = statistics.fmean(life[PASS_DAYS - 2]["pass_level"] for life in group)
        report.check(f"{name}: season levels reached of {PASS_LEVELS}", levels, 10, PASS_LEVELS)


def print_diary(life):
    """Prints the days of a player, with all runs."""
    for record in life:
        have = record["have"]
        print(f"day {record['day']}: level {record['level']}, power {record['power']:.2f}, {record['ship']} level {record['ship_level']}, "
              f"slots {record['slots']}, gear {record['ranks']}, {record['abilities']} abilities, "
              f"coins +{record['earned'][COIN]:.0f}, left {have[COIN]:.0f}, {have[GEM]:.0f} gems, {have[ENERGY]:.0f} energy")
        for mode, run, won in record["runs"]:
            cards = ", ".join(CARDS[card].name if card in CARDS else run.pattern for card in run.taken.elements())
            print(f"    {mode:8} {'won ' if won else 'lost'} {run.seconds / 60:4.1f} min  attack {run.own.attack}, "
                  f"hull {run.own.hull}  {run.coins:.0f} coins  {cards}")


def check_all(assets):
    report, rng = Report(), random.Random(1)
    check_tables(report, assets)
    check_first_run(report, rng)
    check_fights(report, rng)
    check_against_measured(report, rng)
    check_days(report, {name: [live(name, DAYS, seed) for seed in range(number)] for name, number in LIVES.items()})
    return report
