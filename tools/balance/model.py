#!/usr/bin/env python3
"""Every number a designer sets, the rules that use them, and players who live with them for sixty days.

  ./model.py           writes assets/data/, simulates, checks, and writes the report in README.md
  ./model.py --diary   also prints the casual player's days
  ./model.py --same    only tells whether assets/data/ has these numbers

Sections 1 to 8 are tables to edit. Section 9 holds the game's own formulas, 10 turns the tables into data
assets with the game's field names, 11 to 13 play, 14 checks. A failed check ends the program with an error, so a
changed number can't slip through.

Words: "power" is how many times stronger a ship is than on its first day. "Ship attacks" are damage divided by the
ship's attack, so that they mean the same in every zone. Levels count from 0 in tables and from 1 on the screen.
"""
import collections
import dataclasses
import functools
import itertools
import json
import math
import pathlib
import random
import re
import statistics
import sys

ASSETS = pathlib.Path(__file__).resolve().parents[2] / "assets"

# ======================================================================================================================
# 1. WHAT WE ASSUME ABOUT PLAY. Put measurements here as soon as the game runs (README.md, "Retune").
# ======================================================================================================================
DANGER = 1.0        # multiplies every "hits" column below: how often enemies hit a ship that doesn't dodge
FLY_IN = 2.5        # seconds an enemy needs before it can hurt
CHOICE = 5          # real seconds a player takes to choose a card
#                avoids, time on target, share of the remaining mistakes unlearned within 100 runs
SKILL = {"careless": (0.82, 0.50, 0.0), "casual": (0.88, 0.60, 0.2), "careful": (0.94, 0.68, 0.0), "keen": (0.92, 0.68, 0.2)}
#  sessions: (hour, runs). videos: watches rewarded videos. revives: a day, by video or for gems
PLAYERS = {
    "casual":           dict(skill="casual", sessions=((8, 1), (20, 2)), videos=True, revives=1),
    "casual, no video": dict(skill="casual", sessions=((8, 1), (20, 2)), videos=False, revives=1),
    "keen":             dict(skill="keen", sessions=((8, 2), (13, 2), (18, 3), (22, 3)), videos=True, revives=2),
}

# ======================================================================================================================
# 2. ENEMIES. A wave's difficulty multiplies hit points and attack. The first ship has attack 100 and 1500 hit points.
# ======================================================================================================================
NORMAL, ELITE, CHAMPION, BOSS, MINIBOSS = range(5)
#                hit points, attack, size, score, explosions
RANKS = {NORMAL: (1.0, 1.00, 1.00, 10, 1), ELITE: (2.2, 1.25, 1.25, 20, 1), CHAMPION: (4.0, 1.50, 1.55, 40, 3)}
#  species: what it does, hit points, attack, hits per second on a ship that doesn't dodge
SPECIES = {
    1:  ("drifts across",            390, 100, 0.10),
    2:  ("aims, rushes through",     340, 110, 0.18),
    3:  ("aimed bursts",             380, 100, 0.20),
    4:  ("spins, rushes",            420, 110, 0.20),
    5:  ("fans of bullets",          400, 100, 0.18),
    6:  ("homing shots",             380,  90, 0.20),
    7:  ("flies in and explodes",    280, 100, 0.15),   # its blast deals twice its attack
    8:  ("warned lasers",            460,  90, 0.16),
    9:  ("laser that follows",       480,  90, 0.18),
    10: ("boomerangs",               440, 100, 0.18),
    11: ("rings of bullets",         440, 100, 0.21),
    12: ("splits in three",          400, 100, 0.16),
    13: ("short beam",               480,  80, 0.15),
    14: ("throws bombs",             380, 110, 0.18),
    15: ("lunging laser",            460, 100, 0.18),
    16: ("weaving pairs",            420, 100, 0.20),
    17: ("pulses when near",         480,  90, 0.14),
}
UNSCALED_CHILDREN = {12: {"E12Attack": dict(childCount=3, childHP=200, childDamage=60)}}  # difficulty never reaches them
TRAPS = {1: ("asteroids", 100), 2: ("laser walls", 100), 3: ("crossing ring", 90), 4: ("slow crossing ring", 120)}
CHESTS = {NORMAL: (400, 5), ELITE: (800, 8), CHAMPION: (1500, 12)}             # hit points (never scaled), coin icons

#  miniboss: hit points, attack, hits per second. MB01's blobs are never scaled: only for difficulty 1
MINIBOSSES = {
    1: (9000, 130, 0.35), 2: (9400, 130, 0.70), 3: (10400, 140, 0.70), 4: (10600, 130, 0.85), 5: (10800, 130, 0.85),
    6: (10200, 150, 0.60), 7: (11000, 150, 0.60), 8: (11400, 140, 0.85), 9: (10800, 150, 0.60), 10: (11600, 150, 0.60),
    11: (11200, 150, 0.70), 12: (11400, 150, 0.60), 13: (11400, 150, 0.60), 14: (11600, 150, 0.60), 15: (10800, 150, 0.60),
    16: (11200, 130, 0.75), 17: (11200, 150, 0.60),
}
MB01_GROUP, MB01_SPLIT = dict(count=2, childHP=2200), dict(childCount=2, childHP=1100, childDamage=80)
#  boss: hit points, attack, hits per second, seconds of one rage (nothing hurts it then). B13 is away more than half of the time
BOSSES = {
    1: (15500, 150, 0.60, 6), 2: (19500, 190, 0.65, 8), 3: (20000, 200, 0.45, 13), 4: (21000, 200, 0.50, 10),
    5: (22500, 200, 0.45, 11), 6: (23000, 230, 0.35, 8), 7: (22500, 200, 0.40, 12), 8: (22500, 130, 1.20, 8),
    9: (22500, 190, 0.55, 10), 10: (22500, 200, 0.50, 8), 11: (22500, 170, 0.75, 12), 12: (22500, 230, 0.25, 11),
    13: (12500, 200, 0.50, 10), 14: (22500, 200, 0.60, 11), 15: (22500, 180, 0.65, 5),
}
GUARDIAN_SCORE = {MINIBOSS: 100, BOSS: 200}
BOSS_PHASES = (100, 70, 40)                                                    # percent of hit points: two rages

# ======================================================================================================================
# 3. THE CAMPAIGN. Difficulty of a wave = the zone's power x ramp. The assets split it: difficultMultiplier holds only
#    the zone's worth, because it also multiplies battle-pass points and the enemies of a ship trial.
# ======================================================================================================================
RAMP = (0.68, 1.0)              # difficulty of a zone's first and last wave, as a share of the power that it asks
MINIBOSS_GROWTH = (0.9, 0.05)   # a miniboss wave is harder by the ship's level in the run: so much, and so much per level
LEVEL_COINS = 1.08              # a fighting wave gives this share of what the ship's next in-run level needs
#  waves: N enemies, C treasure chests, T traps, M miniboss, S angel, B boss. Species join one by one.
ZONES = [
    dict(name="Quiet Orbit", power=1.2, worth=1.0, treasure=250, waves="NNCNMNSB",
         species=[1, 5, 3, 2], traps=[1], minibosses=[2], boss=1),
    dict(name="Rust Belt", power=2.5, worth=1.1, treasure=750, waves="NNNCMNTNSB",
         species=[1, 3, 5, 7, 11], traps=[1, 3], minibosses=[2, 6], boss=2),
    dict(name="Ember Drift", power=5.0, worth=1.2, treasure=1600, waves="NNTNMCNNMNSB",
         species=[2, 4, 6, 8, 11, 16], traps=[1, 2], minibosses=[3, 5], boss=3),
    dict(name="Glass Nebula", power=10.0, worth=1.3, treasure=3600, waves="NNNMCNTNMNNSB",
         species=[3, 7, 9, 10, 12, 17], traps=[2, 3], minibosses=[4, 7], boss=4),
    dict(name="Iron Halo", power=20.0, worth=1.4, treasure=8000, waves="NNNMNCNTNMNSB",
         species=[4, 6, 8, 13, 14, 16], traps=[2, 4], minibosses=[8, 10], boss=5),
    dict(name="The Last Light", power=40.0, worth=1.5, treasure=16000, waves="NNNMNCNTNMNMSB",
         species=[7, 9, 10, 13, 14, 15, 17], traps=[3, 4], minibosses=[12, 13, 14], boss=6),
]
CHEST_ODDS, TREASURE_SHARE = (80, 15, 5), (0.10, 0.20, 0.40)                   # percent; of the treasure, per chest
#  percent of Normal, Elite and Champion, traps in the wave; later waves and zones use later rows
ODDS = {"A": (100, 0, 0, 0), "B": (88, 12, 0, 0), "C": (78, 20, 2, 1), "D": (70, 25, 5, 1), "E": (62, 30, 8, 2)}
#  what makes the same wave different in the next run, by how far the ship has grown in the run.
#  added hit points, attack, number, size (0.3 = 30 % more)
EVENTS = {
    1: {"Plated": (0.55, 0, 0, 0), "Swarm": (0.20, -0.10, 0.35, -0.1), "Giants": (0.80, 0.10, -0.20, 0.3)},
    2: {"Plated": (1.00, 0, 0, 0), "Swarm": (0.50, -0.10, 0.35, -0.1), "Giants": (1.40, 0.10, -0.20, 0.3)},
    3: {"Plated": (1.30, 0, 0, 0), "Swarm": (0.80, -0.10, 0.35, -0.1), "Giants": (1.80, 0.10, -0.20, 0.3)},
    4: {"Plated": (1.60, 0, 0, 0), "Swarm": (1.10, -0.10, 0.35, -0.1), "Giants": (2.20, 0.10, -0.20, 0.3)},
}

# ======================================================================================================================
# 4. THE SHIP IN A RUN: bullet patterns and upgrades (mods)
# ======================================================================================================================
FLAT, ADD = 0, 1                                                               # StatModType
#  The fire interval is rounded up to whole frames, so speeds sit just above 60 / a whole number.
#  numberBullet and damagePercent at bullet-up 0 to 4. one, crowd: share of the bullets that hit (assumed)
SHAPES = {
    "Basic": dict(speed=6.06, bullets=(1, 1, 1, 1, 1), damage=(0.4, 0.48, 0.576, 0.691, 0.829), one=1.0, crowd=1.0,
                  more=dict(speedBullet=28)),
    "Double": dict(speed=6.06, bullets=(2, 2, 4, 4, 6), damage=(0.28, 0.336, 0.201, 0.242, 0.193), one=1.0, crowd=0.95,
                   more=dict(speedBullet=28, halfDistanceBase=0.5, distanceUpgradeX=0.2, distanceUpgradeY=0.03)),
    "Splitter": dict(speed=5.05, bullets=(2, 2, 4, 4, 6), damage=(0.267, 0.32, 0.231, 0.277, 0.237), one=0.8, crowd=0.85,
                     more=dict(speedBullet=28, spreadAngle=9)),
    "Gatling": dict(speed=8.6, bullets=(1, 1, 2, 2, 3), damage=(0.392, 0.47, 0.282, 0.339, 0.271), one=1.0, crowd=0.9,
                    more=dict(speedBullet=30, spreadAngle=5)),
    # only as start shapes of ships
    "ShotGun": dict(speed=4.3, bullets=(4, 4, 6, 6, 8), damage=(0.154, 0.185, 0.158, 0.19, 0.177), one=0.75, crowd=0.85,
                    more=dict(speedBullet=26, spreadAngle=6, distance=(3, 6), speedRange=(22, 32))),
    "TwistedPlasma": dict(speed=5.05, bullets=(2, 2, 4, 4, 6), damage=(0.267, 0.32, 0.192, 0.231, 0.184), one=0.9, crowd=0.95,
                          more=dict(speedBullet=22, halfDistanceBase=0.5, distanceUpgradeX=0.2, distanceUpgradeY=0.03,
                                    cycleBase=1.2, amplitudeBase=1.0, cycleRange=(0.9, 1.6), amplitudeRange=(0.6, 1.4))),
    "X": dict(speed=4.3, bullets=(1, 1, 2, 2, 3), damage=(0.35, 0.42, 0.252, 0.302, 0.242), one=0.45, crowd=0.6,
              more=dict(speedBullet=22, angleStart=0, angleDistance=20)),
}
FOCUS = (1.12, 1.06)                                                           # the Focus card: fire rate, damage
SHIP_TEMPLATE = dict(critChance=10, healingEffect=0, blockProbibility=0, startLevel=1, hitInvulnerableDurantion=1.0)

LOW, MED, HIGH = 1, 2, 3
OFFER = ((LOW, LOW, MED), (LOW, MED), (MED, HIGH))                             # rarities that each card draws from
BULLET_UP_CHANCES = (80, 50, 30, 20)                                           # percent, by how often it was taken
SPECIAL_CARDS = (13, 51, 31)                                                   # the third reroll of a run leads with one


def mod(value, kind=ADD):
    """A plain number is a flat one."""
    value = int(value) if value == int(value) else value
    return value if kind == FLAT else {"Value": value, "Type": "PercentAdd"}


#  id, class, name, text, rarity, how often (0: no limit), from account level, conditions, fields
MODS = [
    (1, "BulletUpModData", "Bullet Up", "More and stronger bullets", HIGH, 4, 0, {}, {}),
    (2, "AttackUpModData", "Sharper Rounds", "+20% attack", LOW, 0, 0, {}, {"attackStat": mod(0.2)}),
    (3, "AttackSpeedUpModData", "Quick Trigger", "+18% fire rate", LOW, 0, 0, {}, {"attackSpeedStat": mod(0.18)}),
    (4, "CriticalStrikeModData", "Weak Spots", "+22% critical chance", MED, 4, 0, {}, {"addCritChance": mod(22, FLAT)}),
    (5, "SuperShotModData", "Heavy Bullets", "Larger bullets, +25% damage", MED, 1, 0, {},
     {"bulletSizePercent": mod(0.3), "bulletDamagePercent": mod(0.25)}),
    (6, "BurnShotModData", "Burning Shots", "Hits set enemies on fire for 3 s", MED, 1, 1, {},
     {"duration": 3, "deltaBurn": 0.5, "damagePercent": 0.5}),
    (7, "BlastShotModData", "Blast Shots", "Hits explode, 20% chance", MED, 1, 0, {},
     {"chance": 20, "radius": 2.2, "damagePercent": 0.8, "numberPreload": 10}),
    (8, "DeadSpreadModData", "Shrapnel", "A kill may scatter 8 bullets", MED, 1, 5, {},
     {"chance": 45, "bulletSpeed": 12, "bulletAcceler": 0, "numberDirection": 8, "damagePercent": 5, "numberPreload": 40}),
    (9, "DeathExplosionModData", "Chain Reaction", "A kill may explode", MED, 1, 2, {},
     {"chance": 40, "radius": 3, "damagePercent": 10, "numberPreload": 8}),
    (10, "LifeLeechModData", "Salvage", "Each kill repairs 0.4% of your hull", MED, 1, 0, {}, {"hpPercent": 0.004}),
    (11, "LevelupHealModData", "Second Wind", "Each level repairs 8% of your hull", LOW, 1, 0, {}, {"healPercent": 0.08}),
    (12, "MaxHpUpModData", "Thicker Hull", "+20% hull", LOW, 0, 0, {}, {"maxHp": mod(0.2)}),
    (13, "ProtectShiledModData", "Phase Bubble", "Untouchable for 3 s, every 13 s", HIGH, 1, 0, {"not": [51]},
     {"durantion": 3, "countdown": 10}),
    (14, "ShieldDurationModData", "Longer Phase", "The bubble lasts 1.5 s longer", MED, 3, 6, {"need": [13]},
     {"durationTime": mod(1.5, FLAT)}),
    (15, "ShieldCountdownModData", "Faster Phase", "The bubble returns 25% sooner", LOW, 3, 6, {"need": [13]},
     {"countdownTime": mod(-0.25)}),
    (16, "CriticalDamageModData", "Deep Cuts", "+60% critical damage", LOW, 0, 0, {}, {"critDamage": mod(0.6, FLAT)}),
    (17, "MoreHealingModData", "Good Tools", "+40% from every repair", LOW, 0, 4, {}, {"addHealing": mod(0.4, FLAT)}),
    (18, "RegenerationModData", "Nanites", "Repairs 1% of your hull every 4 s", MED, 0, 3, {},
     {"percentHeal": 0.01, "timeCountdown": 6, "timeDuration": 4}),
    (19, "FocusModData", "Focus", "Faster, harder fire, +10% critical chance", MED, 1, 7, {},
     {"bulletSizePercent": mod(0.15), "bulletCritChancePercent": mod(10, FLAT)}),
    (20, "BurnLongerModData", "Slow Burn", "Fire lasts 80% longer", LOW, 3, 1, {"need": [6]},
     {"burnDuration": mod(0.8)}),
    (21, "BurnStackModData", "Wildfire", "Fire stacks 2 more times", MED, 2, 1, {"need": [6]}, {"addBurnStack": 2}),
    (22, "SniperModData", "Marksman", "Critical hits may destroy at once, 8%", MED, 2, 8, {}, {"percentOneShot": 0.08}),
    (23, "BurnStrengthModData", "White Heat", "+80% fire damage", LOW, 3, 1, {"need": [6]}, {"burnDmg": mod(0.8)}),
    (24, "StrongerBlastModData", "Strong Blasts", "+80% blast damage", LOW, 3, 9, {"need": [7]},
     {"blastDmg": mod(0.8)}),
    (25, "LargeBlastModData", "Wide Blasts", "+40% blast radius", LOW, 3, 9, {"any": [7, 50]},
     {"radius": mod(0.4)}),
    (26, "DeathBurnModData", "Spreading Fire", "A kill may set its neighbours on fire", MED, 1, 10, {"need": [6]},
     {"chance": 80, "radius": 3.5}),
    (27, "SpreadEffectModData", "Live Shrapnel", "Shrapnel carries all your effects", MED, 1, 11, {"need": [8]}, {}),
    (28, "WallShieldModData", "Moving Wall", "A wall sweeps before you and stops bullets", MED, 1, 12, {},
     {"hp": 50000, "damage": 1000, "timeReborn": 6, "speed": 4}),
    (29, "ShieldHPModData", "Strong Wall", "Twice the wall's strength", LOW, 3, 12, {"need": [28]}, {"hpBuff": [mod(1)] * 3}),
    (30, "ShieldBlowModData", "Bursting Wall", "The wall explodes when it breaks", MED, 1, 13, {"need": [28]},
     {"percentDamage": 10, "radius": 4}),
    (31, "ExtraLifeModData", "Spare Hull", "Come back once with full hull", HIGH, 1, 3, {}, {}),
    (32, "OverheatModData", "Overheat", "The more damaged you are, the harder you hit", MED, 1, 5, {}, {}),
    (33, "ReflectiveShieldModData", "Mirror Shield", "What hits your shield is struck back", LOW, 1, 14, {"any": [13, 51]},
     {"percentDamage": 10}),
    (34, "ShieldBlowDamageModData", "Shield Burst", "Twice the damage of a breaking shield", LOW, 3, 15, {"need": [51]},
     {"damageModifier": [mod(1)] * 3}),
    (35, "ProtectSatelliteModData", "Satellites", "Two satellites circle you and stop bullets", MED, 1, 4, {},
     {"rotateSpeed": -200, "distanceWithShip": 1}),
    (36, "SatelliteQuantityModData", "More Satellites", "Two more satellites", MED, 1, 4, {"need": [35]}, {}),
    (37, "SatelliteRangeModData", "Wide Orbit", "Satellites circle farther out", LOW, 2, 4, {"need": [35]},
     {"range": [0.3, 0.5]}),
    (38, "SatelliteRotationModData", "Fast Orbit", "Satellites circle 60% faster", LOW, 3, 4, {"need": [35]},
     {"speedRotationPercent": 0.6}),
    (39, "SatelliteSpeedModData", "Eager Satellites", "Satellites dart 50% more often", LOW, 3, 16, {"need": [49]},
     {"delayTimePercent": 0.5}),
    (40, "TurretModData", "Turret", "A turret fights beside you", MED, 1, 2, {},
     {"percentDamage": 0.35, "percentHP": 0.5, "maxTurretCount": 3, "fireRate": 1, "timeReborn": 8,
      "appearPos": {"pointTopRight": [0.9, 0.5], "pointBotLeft": [0.1, 0.15]}}),
    (41, "TurretQuantityModData", "Second Turret", "One more turret", MED, 2, 6, {"need": [40]}, {}),
    (42, "TurretCountdownModData", "Spare Parts", "Turrets return 20% sooner", LOW, 3, 7, {"need": [40]},
     {"timeReborn": mod(-0.2)}),
    (43, "TurretDamageModData", "Turret Cannons", "Turrets hit harder", LOW, 5, 7, {"need": [40]}, {"damage": mod(0.15, FLAT)}),
    (44, "TurretHPModData", "Turret Armour", "Turrets last longer", LOW, 3, 8, {"need": [40]}, {"hp": mod(0.3, FLAT)}),
    (45, "TurretFireRateModData", "Turret Loader", "Turrets fire 30% faster", LOW, 0, 8, {"need": [40]},
     {"fireRate": mod(0.3, FLAT)}),
    (46, "TurretPatternModData", "Turret Link", "Turrets copy your bullet pattern", MED, 1, 17, {"need": [40]}, {}),
    (47, "TurretShieldModData", "Turret Shield", "Your shield moves to your turrets", LOW, 1, 22,
     {"need": [40], "any": [13, 51], "not": [57]}, {}),
    (48, "AssaultSatelliteModData", "Blade Satellites", "Satellites cut what they touch", MED, 1, 10, {"need": [35]},
     {"percentColliderDamage": 2}),
    (49, "AutomaticSatelliteModData", "Hunter Satellites", "Satellites dart at enemies", MED, 1, 16, {"need": [35]},
     {"timeDelay": 2, "speed": 12, "percentDamage": 1.5}),
    (50, "FireballSatelliteModData", "Fireball Satellites", "Touching satellites may explode", HIGH, 1, 18, {"need": [48]},
     {"chance": 50, "radius": 2.5, "damagePercent": 3}),
    (51, "EnergyShieldModData", "Energy Shield", "Takes one hit for you, and returns after 45 s", HIGH, 1, 7, {"not": [13]},
     {"hp": 50, "dodgeRate": 0, "timeReborn": 45}),
    (52, "OffenseAuraModData", "Burning Aura", "Enemies near you take damage", MED, 1, 13, {},
     {"deltaTime": 0.5, "percentDamage": 0.8, "radius": 4.5}),
    (53, "AuraDamageModData", "Hotter Aura", "The aura hits harder", LOW, 5, 13, {"need": [52]}, {"percentDamage": 0.5}),
    (54, "AuraFrequencyModData", "Pulsing Aura", "The aura strikes a third more often", MED, 3, 14, {"need": [52]},
     {"decreasePercentTime": 0.25}),
    (55, "AuraRadiusModData", "Wide Aura", "+30% aura radius", LOW, 3, 14, {"need": [52]}, {"percentRadiusModifier": 0.3}),
    (56, "ShieldBlowAOEModData", "Wide Burst", "+50% radius of a breaking shield", LOW, 3, 15, {"need": [51]},
     {"radiusModifier": [mod(0.5)] * 3}),
    (57, "DroneShieldModData", "Drone Shield", "Your shield moves to your drones", LOW, 1, 24, {"any": [13, 51], "not": [47]},
     {}),
    (58, "DroneDamageModData", "Drone Cannons", "Drones hit 20, 30, 40% harder", LOW, 3, 19, {},
     {"damage": [mod(0.2), mod(0.3), mod(0.4)]}),
    (59, "DroneFireRateModData", "Drone Loader", "Drones fire 20, 30, 40% faster", LOW, 3, 19, {},
     {"fireRate": [mod(0.2), mod(0.3), mod(0.4)]}),
    (60, "DroneHPModData", "Drone Armour", "Drones last longer", LOW, 3, 20, {},
     {"hp": [mod(300, FLAT), mod(450, FLAT), mod(600, FLAT)]}),
    (61, "DroneRespawnModData", "Drone Hangar", "Drones return 20% sooner", LOW, 2, 20, {},
     {"cooldown": mod(-0.2)}),
]
#  never drawn: Spare Hull comes only as a special card or from the wheel, so that one lucky card doesn't decide a run
NOT_DRAWN = (31,)
PATTERN_MODS = [(1001, "Double", "Twin Guns", "Two straight streams", "Double"),
                (1002, "Tripple", "Fan", "A fan of bullets", "Splitter"), (1003, "Gatling", "Gatling", "A dense, fast stream", "Gatling")]
HIT_EVERY = 15                                                                 # seconds between two hits on a casual player
#  What a card is worth in the fight, computed from its own fields where they matter. Added shares of attack, speed,
#  bullet (damage) and hull; crit in points; critical damage. add, crowd: ship attacks per second on one enemy, on a
#  crowd. guard: share of the hits that no longer hurt. heal: share of the hull per wave. 0.42: attack share of a bullet.
EFFECTS = {
    "BulletUpModData": lambda f: {"up": 1},
    "AttackUpModData": lambda f: {"attack": f["attackStat"]},
    "AttackSpeedUpModData": lambda f: {"speed": f["attackSpeedStat"]},
    "CriticalStrikeModData": lambda f: {"crit": f["addCritChance"]},
    "CriticalDamageModData": lambda f: {"critical": f["critDamage"]},
    "SuperShotModData": lambda f: {"bullet": f["bulletDamagePercent"]},
    "FocusModData": lambda f: {"focus": 1, "crit": f["bulletCritChancePercent"]},
    "OverheatModData": lambda f: {"bullet": 0.25},                             # the hull is three quarters full on average
    "SniperModData": lambda f: shots(0, 0, 10 * f["percentOneShot"]),
    "BurnShotModData": lambda f: shots(2 * f["damagePercent"] * 0.42 * 0.5 / f["deltaBurn"], 2),
    "BurnStackModData": lambda f: shots(0.42, 1.5),
    "BurnStrengthModData": lambda f: shots(0.42 * f["burnDmg"], 2),
    "BurnLongerModData": lambda f: shots(0, 0, 0.6 * f["burnDuration"]),
    "DeathBurnModData": lambda f: shots(0, 0, f["chance"] / 100),
    "BlastShotModData": lambda f: shots(8 * f["chance"] / 100 * f["damagePercent"] * 0.42, 1.75),
    "StrongerBlastModData": lambda f: shots(0.54 * f["blastDmg"], 1.75),
    "LargeBlastModData": lambda f: shots(0, 0, 1.2 * f["radius"]),
    "DeadSpreadModData": lambda f: shots(0, 0, 0.5 * f["chance"] / 100 * f["numberDirection"] * 0.25 * f["damagePercent"] * 0.42),
    "SpreadEffectModData": lambda f: shots(0, 0, 0.5),
    "DeathExplosionModData": lambda f: shots(0, 0, 0.5 * f["chance"] / 100 * 1.2 * f["damagePercent"] * 0.42),
    "TurretModData": lambda f: shots(2 / f["fireRate"] * f["percentDamage"], 1),
    "TurretQuantityModData": lambda f: shots(0.7, 1),
    "TurretDamageModData": lambda f: shots(2 * f["damage"], 1),
    "TurretFireRateModData": lambda f: shots(0.7 * f["fireRate"], 1),
    "TurretPatternModData": lambda f: shots(0.5, 1.4),
    "OffenseAuraModData": lambda f: shots(0.1, 0, f["percentDamage"] / f["deltaTime"] * 0.6),
    "AuraDamageModData": lambda f: shots(0, 0, f["percentDamage"]),
    "AuraFrequencyModData": lambda f: shots(0, 0, 0.4),
    "AuraRadiusModData": lambda f: shots(0, 0, 0.4),
    "AssaultSatelliteModData": lambda f: shots(0.1, 0, 0.4 * f["percentColliderDamage"]),
    "AutomaticSatelliteModData": lambda f: shots(f["percentDamage"] / f["timeDelay"], 1),
    "FireballSatelliteModData": lambda f: shots(0, 0, 1.2 * f["chance"] / 100 * f["damagePercent"]),
    "SatelliteRotationModData": lambda f: {"guard": 0.04},
    "SatelliteRangeModData": lambda f: {"guard": 0.04},
    "SatelliteSpeedModData": lambda f: shots(0.7 * f["delayTimePercent"], 1),
    "ProtectSatelliteModData": lambda f: {"guard": 0.10},
    "SatelliteQuantityModData": lambda f: {"guard": 0.10},
    "ProtectShiledModData": lambda f: {"guard": f["durantion"] / (f["durantion"] + f["countdown"])},
    "ShieldDurationModData": lambda f: {"guard": 0.09},
    "ShieldCountdownModData": lambda f: {"guard": 0.06},
    "EnergyShieldModData": lambda f: {"guard": HIT_EVERY / (HIT_EVERY + f["timeReborn"])},
    "WallShieldModData": lambda f: {"guard": 0.12, "crowd": 0.1},
    "ShieldHPModData": lambda f: {"guard": 0.06},
    "ShieldBlowModData": lambda f: shots(0, 0, 0.05 * f["percentDamage"]),
    "ShieldBlowDamageModData": lambda f: shots(0, 0, 0.4),
    "ShieldBlowAOEModData": lambda f: shots(0, 0, 0.4),
    "ReflectiveShieldModData": lambda f: shots(0, 0, 0.04 * f["percentDamage"]),
    "LifeLeechModData": lambda f: {"heal": 20 * f["hpPercent"]},
    "LevelupHealModData": lambda f: {"heal": f["healPercent"]},
    "RegenerationModData": lambda f: {"heal": 30 * f["percentHeal"] / f["timeDuration"]},
    "MoreHealingModData": lambda f: {"healing": f["addHealing"]},
    "MaxHpUpModData": lambda f: {"hull": f["maxHp"]},
    "ExtraLifeModData": lambda f: {"life": 1},
}


def shots(one, times=0, crowd=0):
    """Extra damage per second on one enemy, and on a crowd: so many times as much, or a number of its own."""
    return {"add": one, "crowd": crowd or one * times}

# ======================================================================================================================
# 5. POWER THAT STAYS: ships, gear slots, gear, abilities
# ======================================================================================================================
COIN, GEM, ENERGY, KEY, ELITE_KEY, PASS, REROLL = 1, 2, 3, 111, 112, 113, 114
MATERIALS, ANY_MATERIAL = (900, 901, 902, 903, 904), 906
SHIP_ITEM = 1000                                                               # item 1000 + ship id unlocks the ship

#  attack, hull: at level 1. aim, crowd: what its kind of bullet is worth (assumed).
#  A later ship starts about where the one before it stands when it unlocks, so that changing is never a step back.
SHIP_GROWTH, EVOLUTION = 1.055, 1.10                                           # each level; once more at levels 20, 40 and 60
SHIPS = [
    dict(id=1, name="Lark", kind="front", shape="Basic", attack=100, hull=1500, account=1, price=(COIN, 0),
         aim=1.00, crowd=1.00, special={}, text="Plain, honest, straight ahead."),
    dict(id=2, name="Shrike", kind="pierce", shape="Basic", attack=115, hull=1725, account=6, price=(COIN, 6000),
         aim=1.00, crowd=1.15, special={9044: 2}, text="Its bullets pass through two enemies."),
    dict(id=3, name="Heron", kind="homing", shape="Basic", attack=115, hull=1725, account=8, price=(GEM, 500),
         aim=1.12, crowd=1.00, special={9045: 2, 9046: 60}, text="Its bullets find their own way."),
    dict(id=4, name="Swift", kind="bounce", shape="Basic", attack=190, hull=2850, account=16, price=(COIN, 15000),
         aim=1.00, crowd=1.20, special={9050: 2}, text="Its bullets leap to the next enemy."),
    dict(id=5, name="Kestrel", kind="twisted", shape="TwistedPlasma", attack=400, hull=6000, account=25,
         price=(GEM, 600), aim=1.08, crowd=1.10, special={}, text="Twin streams that weave through everything."),
    dict(id=6, name="Petrel", kind="lightning", shape="Basic", attack=800, hull=12000, account=35,
         price=(COIN, 120000), aim=1.00, crowd=1.30, special={9050: 3}, text="Lightning jumps from hull to hull."),
]
SHIP_SPECIALS = ((1, 0.00), (10, 0.04), (20, 0.08), (30, 0.12), (40, 0.16), (50, 0.20), (60, 0.25))  # attack and hull
#  prices grow with the level and with its square; a stronger ship's levels cost more by the same measure
SHIP_LEVELS, SHIP_COIN = 60, (220, 13)
SLOT_LEVELS, SLOT_COIN, SLOT_MATERIAL = 100, (130, 9), (4, 0)
#  slot: gear type, material, what a level gives: stat event, kind, at level 1, growth of the next levels' steps
SLOTS = {
    "Weapon":      (1, 900, [(9000, FLAT, 3, 1.055)]),
    "Shield":      (2, 901, [(9001, FLAT, 45, 1.055)]),
    "Reactor":     (3, 902, [(9005, FLAT, 0.005, 1)]),
    "Propulsion":  (4, 903, [(9008, FLAT, 0.35, 1)]),
    "Left drone":  (5, 904, [(9022, FLAT, 60, 1.055), (9021, FLAT, 5, 1.055)]),
    "Right drone": (6, 904, [(9022, FLAT, 60, 1.055), (9021, FLAT, 5, 1.055)]),
}
RANK_NAMES = ("Basic", "Common", "Rare", "Elite", "Legend")
#  what a gear can carry: name, stat event, kind, value by rank, unit, worth to a player who compares (power per unit)
GEAR_STATS = {
    1:  ("Attack",           9000, ADD,  (0.03, 0.05, 0.08, 0.12, 0.17), "%", 1),
    2:  ("Hull",             9001, ADD,  (0.03, 0.05, 0.08, 0.12, 0.17), "%", 1),
    3:  ("Damage reduction", 9002, FLAT, (0.010, 0.014, 0.018, 0.023, 0.030), "%", 1.1),
    4:  ("Critical chance",  9003, FLAT, (2, 3, 5, 7, 10), "points", 0.007),
    5:  ("Critical damage",  9004, FLAT, (0.05, 0.08, 0.12, 0.18, 0.26), "%", 0.15),
    6:  ("Fire rate",        9005, FLAT, (0.02, 0.03, 0.05, 0.07, 0.10), "%", 1),
    7:  ("Bullet size",      9007, FLAT, (0.04, 0.06, 0.09, 0.13, 0.18), "%", 0.1),
    8:  ("Evasion",          9008, FLAT, (1, 1, 1, 2, 2), "points", 0.011),
    9:  ("Repairs",          9019, FLAT, (0.05, 0.08, 0.12, 0.18, 0.26), "%", 0.2),
    10: ("Run experience",   9016, FLAT, (0.02, 0.03, 0.05, 0.07, 0.10), "%", 0.15),
    11: ("Coins of a run",   9017, FLAT, (0.04, 0.06, 0.10, 0.15, 0.22), "%", 0.1),
    12: ("Energy limit",     9020, FLAT, (1, 1, 2, 3, 4), "", 0.001),
}
#  other stats that a screen shows: slots and drones
MORE_STATS = {21: ("Drone hull", 9022, ""), 22: ("Drone power", 9021, ""), 23: ("Drone damage", 9024, "%"),
              24: ("Drone strength", 9025, "%"), 25: ("Drone critical chance", 9027, "points"), 26: ("Drone bullet size", 9031, "%"),
              27: ("Drone fire rate", 9023, ""), 28: ("Attack", 9000, ""), 29: ("Hull", 9001, "")}
STAT_FILES = {i: f"stats/{name}" for i, name in (
    (1, "attack"), (2, "hull"), (3, "damage-reduction"), (4, "crit-chance"), (5, "crit-damage"), (6, "fire-rate"), (7, "bullet-size"),
    (8, "evasion"), (9, "repairs"), (10, "run-experience"), (11, "run-coins"), (12, "energy-limit"), (21, "drone-hull"),
    (22, "drone-power"), (23, "drone-damage"), (24, "drone-strength"), (25, "drone-crit-chance"), (26, "drone-bullet-size"),
    (27, "drone-fire-rate"), (28, "flat-attack"), (29, "flat-hull"))}
GEAR_TYPES = ("Weapon", "Shield", "Reactor", "Propulsion")
#  id (20xx, 21xx, 22xx, 23xx by type): name, its first stat
GEAR = {
    2001: ("Pulse Emitter", 1), 2002: ("Needle Array", 4), 2003: ("Rapid Coil", 6), 2004: ("Breaker Lens", 5), 2005: ("Wide Bore", 7),
    2101: ("Plate Field", 2), 2102: ("Damper", 3), 2103: ("Mirage Veil", 8), 2104: ("Mender", 9), 2105: ("Bulwark", 2),
    2201: ("Fusion Core", 1), 2202: ("Scholar Core", 10), 2203: ("Magnet Core", 11), 2204: ("Lens Core", 5), 2205: ("Reserve Core", 12),
    2301: ("Slipstream", 8), 2302: ("Long Hauler", 2), 2303: ("Afterburner", 6), 2304: ("Ion Sails", 3), 2305: ("Gyro Drive", 4),
}
#  drone: name, attack, hull, seconds to return, what its rank adds (a stat that was 0 counts it twice)
DRONES = {
    2401: ("Gunner", 24, 750, 12, {9024: (0, 0.10, 0.25, 0.45, 0.70), 9027: (0, 2, 4, 6, 9)}),
    2402: ("Bomber", 30, 750, 14, {9024: (0, 0.10, 0.25, 0.45, 0.70), 9025: (0, 0.05, 0.10, 0.20, 0.30)}),
    2403: ("Beamer", 18, 700, 14, {9024: (0, 0.10, 0.25, 0.45, 0.70), 9031: (0, 0.05, 0.08, 0.12, 0.16)}),
    2404: ("Twin", 22, 700, 12, {9024: (0, 0.10, 0.25, 0.45, 0.70), 9023: (0, 0.10, 0.20, 0.30, 0.45)}),
}
GEAR_POOL = list(GEAR) + list(DRONES)                                          # the 20 that are no drones first
#  ability: name, gear stat, value per level. A purchase raises a random one; the nth costs 500 x n coins
ABILITY_LEVELS = 10
ABILITIES = [("Gunnery", 1, 0.04), ("Armour", 2, 0.04), ("Sharp Eye", 4, 3), ("Demolition", 5, 0.08), ("Fast Hands", 6, 0.025),
             ("Hardening", 3, 0.01), ("Reflexes", 8, 1), ("Field Repair", 9, 0.08), ("Study", 10, 0.04), ("Trade", 11, 0.06),
             ("Large Calibre", 7, 0.04), ("Stamina", 12, 1)]

# ======================================================================================================================
# 6. ACCOUNT LEVEL, ENERGY, CHESTS, SHOP
# ======================================================================================================================
FIRST_LEVEL_EXP, EXP_STEP, ACCOUNT_LEVELS = 150, (140, 40), 150                # each level needs so much more; from level 20 on
LEVEL_GEMS, FIFTH_LEVEL_GEMS, LEVEL_COIN_HOURS = 6, 40, 4
UNLOCK = dict(levelUnlockAbility=3, levelUnlockShop=2, levelUnlockEnhanceShip=2, levelUnlockEnhanceGear=2, levelUnlockInfinityMode=4)
ENERGY_MAX, ENERGY_PER_RUN, START_ENERGY = 30, 5, 30
ENERGY_FOR_GEMS, ENERGY_VIDEO, ENERGY_VIDEOS = (15, 40), 10, 2                 # energy and its gems; per video, videos a day
START_REROLLS = 10                                                             # fixed
REVIVE_GEMS, REVIVE_SECONDS = 30, 6

#  gems, percent by rank, the same for every Nth chest, N, hours to the next free one
GEAR_CHESTS = {
    "normal": dict(id=201, name="Supply Crate", text="Basic to Elite gear", sure="Common", price=60, key=KEY, video=True,
                   odds=(58, 32, 9, 1, 0), special=(0, 60, 34, 6, 0), period=10, hours=24),
    "elite":  dict(id=202, name="Admiral's Crate", text="Common to Legend gear", sure="Rare", price=250, key=ELITE_KEY, video=False,
                   odds=(0, 40, 46, 13, 1), special=(0, 0, 62, 33, 5), period=10, hours=72),
}
TEN_CHESTS = (2250, 2500)                                                      # price, old price
MERCHANT_GEMS, MERCHANT_ODDS = (20, 50, 130, 350, 900), (46, 34, 16, 4, 0)     # the space merchant, by rank
#  name, hours of idle coins, gems (0: a video), how often a day (0: no limit)
COIN_PACKS = [("Pocket Money", 1, 0, 2), ("Purse", 4, 25, 0), ("Chest of Coins", 12, 70, 0), ("Vault", 30, 160, 0)]
REROLL_PACKS = [("Spare Token", 1, 0), ("Token Roll", 5, 40)]                  # tokens, gems (0: a video, once a day)
DAILY_FREE = [{GEM: 5}, {ANY_MATERIAL: 1}, {COIN: 200}]                        # materials: one idle hour
RESOURCE_PACK = {GEM: 5, REROLL: 1, 900: 10}                                   # the third becomes the missing material
SMART_OFFER_DAYS_OFF = 3
#  Gem packs and value offers are taken free, as often as one taps: whatever they held would flood the game.
GEM_PACKS, VALUE_OFFERS = [], []

# ======================================================================================================================
# 7. EVERY DAY: logins, idle income, packs, missions, challenges, battle pass, zone rewards
# ======================================================================================================================
IDLE_SECONDS = 14400                                                           # fixed by the label "04:00:00"
ROOKIE = [{GEM: 60}, {KEY: 2}, {ANY_MATERIAL: 20}, {GEM: 100}, {ELITE_KEY: 1}, {COIN: 4000, REROLL: 3}, {SHIP_ITEM + 3: 1}]
LOGIN_WEEK = [{GEM: 20}, {ANY_MATERIAL: 15}, {KEY: 1}, {GEM: 30}, {REROLL: 3}, {ANY_MATERIAL: 25}, {ELITE_KEY: 1}]
LOGIN_GROWTH = (1, 1.25, 1.5, 2)                                               # of gems and materials, weeks 1 to 4
#  name, by video, hours of idle coins, hours of idle materials, more
DAILY_PACKS = [("Daily Gift", True, 1, 2, {GEM: 5}), ("Builder's Box", False, 0, 2, {}), ("Trader's Box", False, 1, 0, {})]
#  mission type, text, target; 10 points each
MISSIONS = [(0, "Report for duty", 1), (2, "Fly 3 campaign runs", 3), (14, "Destroy 120 enemies", 120), (15, "Defeat a boss", 1),
            (4, "Empty a full idle store", 1), (5, "Take the daily free block", 1), (10, "Take a daily pack", 1),
            (11, "Open a normal chest", 1), (6, "Level up 2 gear slots", 2), (7, "Enhance a ship", 1), (8, "Fuse gear", 1),
            (3, "Take more energy", 1), (1, "Complete a challenge", 1)]
MISSION_REWARDS = {20: {GEM: 5}, 40: {ANY_MATERIAL: 1}, 60: {KEY: 1}, 80: {GEM: 15}, 100: {GEM: 20, REROLL: 1}}
#  easy, medium, hard: text, event, target, points, hours of idle coins or gems
CHALLENGES = [
    [("Destroy 150 enemies", 10009, 150, 5, 1, 0), ("Fly 4 campaign runs", 10005, 4, 5, 1, 0),
     ("Open 2 normal chests", 10014, 2, 5, 0, 8), ("Level up 3 gear slots", 10006, 3, 5, 1, 0),
     ("Enhance a ship twice", 10007, 2, 5, 1, 0), ("Empty a full idle store", 10017, 1, 5, 0, 8)],
    [("Destroy 500 enemies", 10009, 500, 10, 2.5, 0), ("Fly 10 campaign runs", 10005, 10, 10, 2.5, 0),
     ("Defeat 3 bosses", 10010, 3, 10, 0, 20), ("Take the angel's gift 4 times", 10012, 4, 10, 2.5, 0),
     ("Fuse gear twice", 10008, 2, 10, 0, 20), ("Open 5 normal chests", 10014, 5, 10, 2.5, 0)],
    [("Destroy 1500 enemies", 10009, 1500, 20, 6, 0), ("Defeat 8 bosses", 10010, 8, 20, 0, 45),
     ("Open 2 elite chests", 10015, 2, 20, 6, 0), ("Fly 25 campaign runs", 10005, 25, 20, 6, 0),
     ("Fuse gear 5 times", 10008, 5, 20, 0, 45), ("Empty 8 full idle stores", 10017, 8, 20, 0, 45)],
]
CHALLENGE_ODDS, CHALLENGE_ODDS_VIDEO = (55, 32, 13), (30, 45, 25)
CHALLENGE_DAYS, CHALLENGE_WAIT, CHALLENGE_POINTS, CHALLENGE_REWARD = 7, 10800, 60, {ELITE_KEY: 1}
PASS_DAYS, PASS_LEVELS, PASS_FIRST, PASS_STEP = 30, 30, 700, 70                # level i needs PASS_FIRST + PASS_STEP x i
#  free and premium track, both to be claimed; they repeat every five levels
PASS_REWARDS = [({GEM: 10}, {ANY_MATERIAL: 8}), ({ANY_MATERIAL: 6}, {GEM: 15}), ({REROLL: 1}, {ENERGY: 5}),
                ({KEY: 1}, {COIN: 1500}), ({GEM: 20}, {ELITE_KEY: 1})]
#  at these shares of a zone's waves
ZONE_REWARDS = ((0.4, {GEM: 20, REROLL: 1}), (0.7, {GEM: 30, KEY: 1}), (1.0, {GEM: 60, ELITE_KEY: 1}))

# ======================================================================================================================
# 8. DROPS, THE OTHER MODES, OFFERS DURING A RUN
# ======================================================================================================================
MODES = ("campaign", "endless", "material", "gear")
NONE, ONE = ((0, 0),) * 5, ((1, 1),) * 5
#  by mode: percent and number for Normal, Elite, Champion, Boss, Miniboss
DROPS = {
    "coin":     [((100, 100, 100, 100, 100), ((2, 3), (3, 4), (4, 6), (20, 20), (10, 10))),
                 ((30, 60, 100, 100, 100), ((1, 1), (1, 2), (2, 3), (8, 8), (5, 5))),
                 ((60, 100, 100, 100, 100), ((1, 1), (1, 2), (2, 3), (6, 6), (4, 4))),
                 ((100, 100, 100, 100, 100), ((2, 3), (2, 4), (3, 5), (6, 6), (5, 5)))],
    "wrench":   [((5, 12, 25, 0, 100), ONE), ((1, 3, 8, 0, 100), ONE), ((1, 3, 8, 0, 100), ONE), ((1, 3, 8, 0, 100), ONE)],
    "material": [((8, 16, 35, 100, 100), ((1, 1), (1, 1), (1, 2), (3, 3), (2, 2))),
                 ((1, 2, 5, 100, 100), ((1, 1), (1, 1), (1, 1), (3, 3), (2, 2))),
                 ((1, 2, 5, 100, 100), ((1, 1), (1, 1), (1, 1), (3, 3), (2, 2))), ((0,) * 5, NONE)],
    "gear":     [((2, 4, 10, 100, 30), ONE), ((0, 0, 1, 15, 8), ONE), ((0,) * 5, NONE), ((0,) * 5, NONE)],
    "reroll":   [((1, 2, 5, 0, 25), ONE), ((0,) * 5, NONE), ((0,) * 5, NONE), ((0,) * 5, NONE)],
}
WRENCHES, WRENCH_OF = (8, 15, 25), (0, 1, 2, 1, 2)                             # percent of the hull: small, normal, huge; by rank
#  what a campaign wave may drop in all
WAVE_DROPS = {"N": dict(heal=(0, 1), material=(1, 2)), "M": dict(heal=(1, 1), material=(2, 2), gear=(0, 1), reroll=(0, 1)),
              "B": dict(material=(3, 3), gear=(1, 1)), "C": {}, "T": {}, "S": {}}

#  tiers: species that join turn by turn; odds: row of each turn
ENDLESS = dict(energy=15, limit=(9, 12), traps=(1, 2, 3, 4), odds="ABCDE",
               tiers=(1, (2, 3, 5), (4, 6, 7), (8, 10, 11), (12, 14, 15, 16)))
GEAR_MODE = dict(attempts=2, seconds=300, kills=(8, 10, 12, 14, 16), limit=(8, 10), traps=(1, 3), odds="AABCD",
                 tiers=(1, (3, 5, 7), (2, 4, 6), (9, 11, 12), (13, 16, 17)))
#  from shown account level, difficulty of the first turn (the fifth is 8.35 times as hard), rank of the gear won,
#  percent chance of another, one rank better
GEAR_TIERS = [(1, 0.13, 0, 30), (10, 0.25, 0, 60), (18, 0.54, 1, 20), (24, 1.1, 1, 45), (31, 2.2, 2, 15), (40, 4.4, 2, 30),
              (54, 10, 2, 50), (68, 20, 3, 10), (82, 42, 3, 25)]
#  difficulty: first wave, growth per wave; the same for every level, a higher tier plays more of the list
MATERIAL_MODE = dict(attempts=2, energy=5, waves="NNNMNMNBNMNB", odds="AABBBCCCCCCC", limit=(6, 8), time=(12, 15),
                     difficulty=(0.90, 1.35))
#  from shown account level, seconds, waves, guardians' difficulty, materials per wave (all waves: half as much again)
MATERIAL_TIERS = [(1, 270, 4, 0.8, 3), (9, 360, 6, 0.8, 3), (16, 480, 8, 0.8, 4), (22, 570, 10, 0.8, 4), (27, 690, 12, 0.8, 5),
                  (34, 690, 12, 2, 6), (43, 690, 12, 4, 7), (58, 690, 12, 9, 8), (75, 690, 12, 20, 9)]
#  Sunday first
MATERIAL_SPECIES = [(3, 5, 8, 11), (1, 5, 6, 16), (2, 3, 7, 11), (4, 5, 9, 12), (3, 6, 10, 14), (1, 4, 8, 15), (2, 5, 13, 17)]
#  zones to fly through: kind, class, sign, text, fields, once per visit
MATERIAL_FIELDS = [
    ("IncreaseAttack", "ModesBuffAttack", "attack-up", "+30% attack", {"stat": mod(0.3)}, True),
    ("Healing", "ModesBuffHeal", "heal", "Repairs 3% a second", {"stat": mod(0.03), "deltaTime": 1}, False),
    ("CritRate", "ModesBuffCritRate", "crit-rate", "+25% critical chance", {"stat": mod(25, FLAT)}, True),
    ("CritDmg", "ModesBuffCritDamage", "crit-damage", "Deadly critical hits",
     {"critChanceModifier": mod(10, FLAT), "critDmgModifier": mod(0.6, FLAT)}, True),
    ("AttackSpeed", "ModesBuffAttackSpeed", "speed-up", "+30% fire rate", {"stat": mod(0.3)}, True),
    ("Immotal", "ModesBuffImmortal", "immortal", "Untouchable", {}, True),
    ("HitDmgLaser", "ModesDebuffAttackLaser", "laser", "Burns 3% a second", {"stat": mod(-0.03), "deltaTime": 1}, False),
    ("DecreaseAttack", "ModesDebuffAttack", "attack-down", "-25% attack", {"stat": mod(-0.25)}, True),
    ("DecreaseAttackSpeed", "ModesDebuffAttackSpeed", "speed-down", "-25% fire rate", {"stat": mod(-0.25)}, True)]
#  spin wheels: what, hours of idle income or amount or cards, percent
LUCKY_WHEEL = [("coins", 0.5, 22), ("coins", 1.5, 12), ("materials", 1, 16), ("materials", 3, 8), ("gems", 3, 14), ("gems", 10, 4),
               ("cards", (2, 3, 12, 16), 18), ("cards", (12, 31), 6)]
WHEEL_CARDS = {card for what, value, _ in LUCKY_WHEEL if what == "cards" for card in value}
BONUS_WHEEL = [("coins", 1, 22), ("coins", 3, 10), ("gems", 5, 20), ("gems", 15, 6), ("reroll", 1, 16), ("reroll", 3, 6),
               ("key", 1, 14), ("elite key", 1, 6)]
BONUS_SPINS = 2                                                                # a day, by video
FULL_HEAL_BELOW = 0.35
STATION_CARDS, STATION_ONCE, STATION_PRICE = (2, 3, 12, 16), 3, -0.10

# ======================================================================================================================
# 9. THE SPECIFICATION'S RULES that the numbers run through
# ======================================================================================================================
def level_need(level, zone):                                                   # experience to leave an in-run level
    return level * ((level - 1) * (zone + 1) + 5) + 5


def level_need_by_difficulty(level, multiplier):                               # endless and gear mode
    return int((multiplier * 2 + 8) * 5 * level)


def coins_in_icon(multiplier):                                                 # every mode but the campaign
    return math.ceil((multiplier * 0.2 + 0.8) * 5)


def coin_icons(coins, seconds, zone):                                          # icons that a basic wave drops
    return math.ceil(coins / max(1, math.ceil((zone + 1) * coins / seconds)))


def volleys(speed):                                                            # a second; whole frames
    return 60 / math.ceil(60 / speed - 1e-6)


def fired(shape, number):                                                      # bullets that a volley really has
    return {"Double": number // 2 * 2, "TwistedPlasma": number // 2 * 2, "Splitter": 1 + number // 2 * 2,
            "ShotGun": 1 + number // 2 * 2, "X": 4 * number}.get(shape, number)


def idle_coins(level):                                                         # an hour; materials: 1/200 of it
    return 20 * level + 20


def account_exp(level):                                                        # from level - 1 to level
    return FIRST_LEVEL_EXP if level == 1 else EXP_STEP[0] * min(level, 20) + EXP_STEP[1] * max(0, level - 20)


def level_gems(level):
    return LEVEL_GEMS if (level + 1) % 5 else FIFTH_LEVEL_GEMS


def login_prize(day):                                                          # 28 days, from 0
    growth = LOGIN_GROWTH[day // 7]
    return {item: amount * growth if item in (GEM, ANY_MATERIAL) else amount for item, amount in LOGIN_WEEK[day % 7].items()}


def ship_row(ship, level):                                                     # attack, hull
    growth = SHIP_GROWTH ** level * EVOLUTION ** ((level + 1) // 20)
    return round(ship["attack"] * growth), round(ship["hull"] * growth)


@functools.cache
def slot_value(level, first, growth):                                          # the sum of the steps so far
    return round(first * sum(growth ** i for i in range(level + 1)), 0 if first >= 1 else 3)


def grown(level, prices, digits):
    return int(round(prices[0] * level + prices[1] * level ** 2, digits))


def ship_price(ship, level):                                                   # from level - 1 to level
    return round(grown(level, SHIP_COIN, 0) * ship["attack"] / SHIPS[0]["attack"], -1)


def slot_price(level):                                                         # from level to level + 1
    return grown(level + 1, SLOT_COIN, -1)


def slot_material(level):
    return grown(level + 1, SLOT_MATERIAL, 0)


def wave_plan(zone):
    """The waves of a zone with their numbers: one table for the assets and for the simulation."""
    z, plan, level, waves = ZONES.index(zone), [], 1, zone["waves"]
    for i, kind in enumerate(waves):
        at = i / (len(waves) - 1)                                              # 0 at the first wave, 1 at the last
        wave = dict(kind=kind, at=at, difficulty=zone["power"] * (RAMP[0] + (RAMP[1] - RAMP[0]) * at), coins=0)
        if kind == "M":
            wave["difficulty"] *= MINIBOSS_GROWTH[0] + MINIBOSS_GROWTH[1] * level
        if kind in "NM":
            wave["coins"] = level_need(level, z) * LEVEL_COINS
            level += 1
        elif kind == "B":
            wave["coins"] = level_need(level, z) * 0.5                         # less than a level: no card after the end
        elif kind == "C":
            wave["coins"] = zone["treasure"]
        if kind == "N":
            low, time = 5 + round(2.4 * at + 0.2 * z), 14 + round(4 * at + 0.2 * z)
            wave.update(limit=(low, low + 1), time=(time, time + 3), odds="ABCDE"[min(4, int(3.4 * at + 0.45 * z))],
                        events=min(4, (level - 1) // 2), species=zone["species"][:(3 if z else 1) + waves[:i].count("N")])
        plan.append(wave)
    return plan


PLANS = [wave_plan(zone) for zone in ZONES]


# ======================================================================================================================
# 10. THE DATA ASSETS: one file each, with the game's field names. Art, sounds and templates are written there by hand.
#     Another asset is named by its path, an item or a card by its id.
# ======================================================================================================================
def span(low, high):                                                           # RangeIntValue, RangeFloatValue
    return {"startValue": low, "endValue": high}


def stack(item, amount):                                                       # ItemStack: prices, rewards of levels and zones
    return {"i": item, "a": int(amount)}


def claims(items):                                                             # ItemClaim: rewards that a popup shows
    return [{"id": item, "amount": round(amount)} for item, amount in items.items()]


def rank_odds(row):
    return {"typePercents": [{"type": rank, "percent": percent} for rank, percent in enumerate(ODDS[row][:3]) if percent]}


def trap_odds(row, limit=None):
    return {**rank_odds(row), "limitTrap": ODDS[row][3] if limit is None else limit}


def catalogue(what):
    """The numbers, from 1, of what the game's list of enemies has a template for."""
    lines = (ASSETS / "data/enemies/EnemyData.json").read_text().splitlines()
    rows = json.loads("\n".join(line for line in lines if not line.lstrip().startswith("//"))).get(what, ())
    return [number for number, row in enumerate(rows, 1) if row and (isinstance(row, str) or None not in row.values())]


#  What the game can play so far: the rest of the campaign is left out. Whoever builds an enemy lists it in
#  enemies/EnemyData.json, runs this program, and it comes. Offers between waves are named here.
PLAYABLE = dict(species=catalogue("enemies"), chests=catalogue("chests"), minibosses=catalogue("minibosses"),
                traps=catalogue("traps"), bosses=catalogue("bosses"), 
                offers=("WaveAdsSpinCondition", "WaveMysteryStationCondition", "WaveSpaceMerchantCondition", "WaveFullHealCondition"))
WAVES = ["S", *(kind for kind, what in dict(N="species", C="chests", M="minibosses", T="traps", B="bosses").items() if PLAYABLE[what])]
WAVE_CLASSES = {"N": ("BasicConquerorWaveData", 2), "C": ("BonusWaveData", 4), "M": ("MinibossConquerorWaveData", 1),
                "B": ("BossConquerorWaveData", 0), "T": ("TrapConquerorWaveData", 5), "S": ("SupportConquerorWaveData", 5)}


def playable(what, wanted):
    return [one for one in wanted if one in PLAYABLE[what]]


def stand_in(what, wanted):
    """A wave can't be empty: until any of its own are there, others come."""
    return playable(what, wanted) or list(PLAYABLE[what])


def event_file(name, tier):
    return f"campaign/events/{name.lower()}-{tier}"


def campaign_wave(zone, plan, before=(), after=()):
    """A wave's asset from its line in the plan. before, after: offers around it."""
    kind, coins, drops = plan["kind"], plan["coins"], WAVE_DROPS[plan["kind"]]
    name, tag = WAVE_CLASSES[kind]
    wave = {"class": name, "waveType": tag, "preStartCondition": playable("offers", before), "preEndCondition": playable("offers", after),
            "waveMultipler": round(plan["difficulty"] / zone["worth"], 3),
            "rangeChip": span(math.ceil(coins), math.ceil(coins * 1.04))}
    for field, what in (("rangeHealOrb", "heal"), ("rangeMaterial", "material"), ("rangeGear", "gear"), ("rangeReroll", "reroll")):
        wave[field] = span(*drops.get(what, (0, 0)))
    if kind == "N":
        wave.update(
            enemyIds=stand_in("species", plan["species"]), trapIds=playable("traps", zone["traps"]),
            configModeWaves={"limitRange": span(*plan["limit"]), "timeRange": span(*plan["time"])},
            setEventRules=[event_file(name, plan["events"]) for name in EVENTS[plan["events"]]] if plan["events"] else [],
            difficultPercents=rank_odds(plan["odds"]), trapDifficultPercents=trap_odds(plan["odds"]))
    elif kind == "C":
        wave.update(chestCount=span(6, 8), waveTime=span(12, 15), maxChestInCamera=span(3, 4), chestTypeRate=list(CHEST_ODDS),
                    chipPercent=list(TREASURE_SHARE))
    elif kind == "M":
        wave.update(minibossIds=stand_in("minibosses", zone["minibosses"]), chipInIcon=max(1, round(coins / 10)))
    elif kind == "B":
        wave.update(bossIds=stand_in("bosses", [zone["boss"]]), chipInIcon=max(1, round(coins / 20)))
    elif kind == "S":
        wave.update(angel="field/angel")
    elif kind == "T":
        wave.update(waveTime=span(12, 15), deltaTime=1.6, trapIds=stand_in("traps", zone["traps"]), trapDifficultPercents=trap_odds("B"))
    return wave


def campaign_zone(zone, folder, waves):
    """The zone, and the files of its waves."""
    files = {f"campaign/{folder}/wave-{i}": wave for i, wave in enumerate(waves, 1)
             if wave["class"] == "TutorialWaveData" or wave["class"] in [WAVE_CLASSES[kind][0] for kind in WAVES]}

    def used(field):
        return sorted({number for wave in files.values() for number in wave.get(field, ())})
    chests = PLAYABLE["chests"] if any("chestCount" in wave for wave in files.values()) else []
    return {"nameZone": zone["name"], "difficultMultiplier": zone["worth"], "waveDatas": list(files),
            "enemyIds": used("enemyIds"), "minibossIds": used("minibossIds"), "bossIds": used("bossIds"), "trapIds": used("trapIds"),
            "chestIds": chests, "enemyNumberPreload": 6, "minibossNumberPreload": 1, "bossNumberPreload": 1, "trapNumberPreload": 3,
            "chestNumberPreload": 3}, files


def campaign_waves(zone, plan):
    """Every third basic wave ends with an offer (which one depends on whether the ship was hit), treasure with the merchant."""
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
    """Waves of the introduction and of a ship trial: difficulty 1, nothing but coins and a repair. Traps would be 20 times
    as hard in the introduction, so there are none."""
    plan = dict(kind=kind, at=0, difficulty=1.0, coins=coins, limit=(5, 6), time=(12, 14), odds="A", events=0, species=list(species))
    wave = campaign_wave(TRAINING, plan)
    wave.update({name: span(0, 0) for name in ("rangeMaterial", "rangeGear", "rangeReroll")}, rangeHealOrb=span(1, 1), **more)
    return wave


TRAINING = dict(name="First Flight", worth=1.0, traps=[1], minibosses=[2], boss=1)


def asset_campaign():
    zones = [campaign_zone(z, f"zone-{i}", campaign_waves(z, plan)) for i, (z, plan) in enumerate(zip(ZONES, PLANS), 1)]
    #  levels in the introduction: wave 1 by its coins, waves 2 and 4 are given one each, none after the last
    first = {**scripted_wave("N", 6), "class": "TutorialWaveData", "waveType": 3, "rangeChip": span(6, 6), "rangeHealOrb": span(0, 0),
             "e01": "enemies/e01-normal", "e02": "enemies/e05-elite", "numberE01": 3}
    for field in ("enemyIds", "trapIds", "configModeWaves", "setEventRules", "difficultPercents", "trapDifficultPercents"):
        del first[field]
    intro = [first, scripted_wave("N", 4), scripted_wave("N", 10), scripted_wave("N", 4, [5]), scripted_wave("M", 5, chipInIcon=1)]
    trial = [scripted_wave(kind, 60 + 40 * i) for i, kind in enumerate("NNNMNNB")]
    training = campaign_zone(TRAINING, "introduction", intro), campaign_zone({**TRAINING, "name": "Trial"}, "trial", trial)
    events = {event_file(name, tier): {"class": "SetEventWaveData", "eventRules": [
        {"eventData": rule, "value": value} for rule, value in zip(EVENT_RULES, row) if value]}
        for tier, sets in EVENTS.items() for name, row in sets.items()}
    return {"campaign/ConquerorData": {"zoneDatas": [zone for zone, _ in zones], "tutorialZone": training[0][0], "trialZone": training[1][0]},
            **{path: wave for _, files in (*zones, *training) for path, wave in files.items()}, **events}


EVENT_RULES = "HpEventWaveData", "AtkEventWaveData", "LimitEventWaveData", "SizeEventWaveData"


def built(folder, name):
    return (ASSETS / f"templates/{folder}/{name}.json").exists()


def template_ranks():
    """Each rank of an enemy, trap or chest is built on its family's template, once there is one."""
    def rank(species, hull, attack, kind, h, a, size, score, explosions):
        large = {"explosion": "effects/explosion-large", "shakeType": "Weak"} if kind != "Normal" else {}
        return {"base": f"enemies/e{species:02}", "EnemyBase": {"type": kind, "score": score, "numberExplosion": explosions, **large},
                "EnemyStat": {"maxHPInit": int(round(hull * h, -1)), "atkInit": round(attack * a), "sizeInit": size},
                **UNSCALED_CHILDREN.get(species, {})}
    names = dict(zip(RANKS, ("Normal", "Elite", "Champion")))
    return {**{f"enemies/e{species:02}-{names[number].lower()}": rank(species, hull, attack, names[number], *row)
               for species, (_, hull, attack, _) in SPECIES.items() if built("enemies", f"e{species:02}")
               for number, row in RANKS.items()},
            **{f"traps/t{trap:02}-{name.lower()}": {"base": f"traps/t{trap:02}", f"T{min(trap, 3):02}Base": {"type": name},
                                                    "TrapStat": {"atkInit": round(attack * RANKS[number][1])},
                                                    **({"scale": RANKS[number][2]} if trap >= 3 else {})}
               for trap, (_, attack) in TRAPS.items() if built("traps", f"t{trap:02}") for number, name in names.items()},
            **{f"chests/chest-{names[number].lower()}": {"base": "chests/chest", "ChestBase": {"eType": names[number], "numberChipFake": icons},
                                                         "CharacterStat": {"maxHP": hull}}
               for number, (hull, icons) in CHESTS.items()}}


def template_bosses():
    """What each boss's own template is built on."""
    return {f"bosses/numbers/b{n:02}": {
        "base": "bosses/boss", "EnemyStat": {"maxHPInit": hull, "atkInit": attack},
        "BossBase": {"bossIndex": n - 1, "score": GUARDIAN_SCORE[BOSS], "phases": [{"hpPercentMilestone": p} for p in BOSS_PHASES]}}
        for n, (hull, attack, _, _) in BOSSES.items()}


def template_minibosses():
    """Likewise."""
    def numbers(number, hull, attack):
        base = {"minibossIndex": number - 1, "score": GUARDIAN_SCORE[MINIBOSS]}
        return {"base": "minibosses/miniboss", "EnemyStat": {"maxHPInit": hull, "atkInit": attack},
                **({"MinibossGroup": {**base, **MB01_GROUP}} if number == 1 else {"MinibossBase": base})}
    return {**{f"minibosses/numbers/mb{n:02}": numbers(n, hull, attack) for n, (hull, attack, _) in MINIBOSSES.items()},
            "minibosses/numbers/mb01-twin": {"base": "minibosses/parts/half", "MB01Base": MB01_SPLIT}}


def asset_patterns():
    def info(name, shape, up, focus):
        speed, damage = FOCUS if focus else (1, 1)
        return {"attackSpeed": round(shape["speed"] * speed, 3), "damagePercent": round(shape["damage"][up] * damage, 3),
                **({} if name == "Basic" else {"numberBullet": shape["bullets"][up]}),
                **{key: span(*value) if isinstance(value, tuple) else value for key, value in shape["more"].items()}}
    return {"patterns/ShotGunPatternData" if name == "ShotGun" else f"patterns/Shot{name}PatternData":
            {"patternInfos": [info(name, shape, up, False) for up in range(5)],
             "focusPatternInfos": [info(name, shape, up, True) for up in range(5)]} for name, shape in SHAPES.items()}


def card_file(number):                                                         # called like its class
    return "cards/" + re.sub("(?<=[a-z])(?=[A-Z])", "-", CARDS[number][1].removesuffix("ModData")).lower()


def asset_mods():
    rarities = {LOW: "Low", MED: "Med", HIGH: "High"}

    def card(number, kind, name, text, rarity, most, level, conditions, fields):
        return {"class": kind, "modId": number, "nameMod": name, "modDescription": text, "icon": card_picture(number),
                "rarity": rarities[rarity], "maxStack": most, "levelRequire": level,
                **{field: [card_file(other) for other in conditions[condition]] for field, condition in
                   (("requireMods", "need"), ("requireBetweenMods", "any"), ("notContainMods", "not")) if condition in conditions},
                **fields}
    patterns = {f"cards/{name.lower().replace(' ', '-')}": card(number, "PatternModData", name, text, LOW, 1, 0, {}, {"patternType": kind})
                for number, kind, name, text, _ in PATTERN_MODS}
    return {**{card_file(m[0]): card(*m) for m in MODS}, **patterns, "cards/ModGenerator": {
            "defaultMod": card_file(2), "slots": [{"rarities": [rarities[rarity] for rarity in slot]} for slot in OFFER],
            "specialModData": card_file(1), "specialModChances": list(BULLET_UP_CHANCES), "specials": list(map(card_file, SPECIAL_CARDS)),
            "allMods": [card_file(m[0]) for m in MODS if m[0] not in NOT_DRAWN], "patternMods": list(patterns)}}


def asset_zones():
    return {f"zones/{file}": {"class": action, "sign": f"battle/field/sign-{file}", **fields}
            for _, action, file, _, fields, _ in MATERIAL_FIELDS}


def card_picture(number):
    return "pictures/" + next((ASSETS / "sprites/pictures").glob(f"mod-{number}-*.svg")).stem


def asset_level():
    rows = [{"level": str(i), "exp": account_exp(i) if i else 0, "chipAfkPoint": LEVEL_COIN_HOURS,
             "rewards": [stack(COIN, idle_coins(i) * LEVEL_COIN_HOURS), stack(GEM, level_gems(i))]} for i in range(ACCOUNT_LEVELS)]
    track = [{"zone": z, "wave": round(share * sum(kind in WAVES for kind in zone["waves"])), "comingSoon": False,
              "itemRewards": [stack(*item) for item in prize.items()]}
             for z, zone in enumerate(ZONES, 1) for share, prize in ZONE_REWARDS]
    track.append({"zone": len(ZONES) + 1, "wave": 1, "comingSoon": True, "itemRewards": [stack(GEM, 1)]})
    new = [{"levelUnlock": level + 1, "modIDs": [m[0] for m in MODS if m[6] == level and m[0] not in NOT_DRAWN]}
           for level in sorted({m[6] for m in MODS} - {0})]
    return {"expProgress": rows, "rewards": track, "unlockFeature": {**UNLOCK, "unlockMode": new}}


def asset_energy():
    energy, gems = ENERGY_FOR_GEMS
    return {"maxEnergy": ENERGY_MAX, "energyNeedToPlay": stack(ENERGY, ENERGY_PER_RUN),
            "gemBuy": {"item": stack(ENERGY, energy), "price": stack(GEM, gems), "remainADay": 99},
            "adsBuy": {"item": stack(ENERGY, ENERGY_VIDEO), "price": stack(0, 0), "remainADay": ENERGY_VIDEOS}}


def asset_shop():
    def chest(c):
        odds = {field: [{"rank": rank, "probability": percent} for rank, percent in enumerate(c[row]) if percent]
                for field, row in (("normalData", "odds"), ("specialData", "special"))}
        return {"class": "ChestItem", "id": c["id"], "displayName": c["name"], "description": c["text"], "price": stack(GEM, c["price"]),
                "nextPrice": stack(GEM, c["price"]), "numberSpecialOpen": c["period"],
                "specialDescription": f"{c['sure']} or better in", "specialTypeDescription": f"This one is {c['sure']} or better!",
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
    return {**chests, **coins, **rerolls, "shop/ShopData": {
        "packs": VALUE_OFFERS, "gems": GEM_PACKS, "normalChest": "shop/chest-normal", "eliteChest": "shop/chest-elite",
        "numberOpenChests": 10, "priceChests": stack(GEM, TEN_CHESTS[0]), "oldPriceChests": stack(GEM, TEN_CHESTS[1]),
        "chips": list(coins), "dailyFree": [claim for items in DAILY_FREE for claim in claims(items)], "rerolls": list(rerolls)}}


def asset_offers():
    return {"resourcePack": {"rewards": claims(RESOURCE_PACK), "trackingName": "resource_pack"},
            "smartOffer": {"timeLimit": 1, "timeOff": SMART_OFFER_DAYS_OFF,
                           "packs": [{"type": i, "reward": {"id": 2001, "amount": 1}, "rank": i + 1, "trackingName": f"smart_{i + 1}"}
                                     for i in range(3)]}}


def asset_stats():
    formats = {"%": "stats/formats/percent", "points": "stats/formats/points", "": "stats/formats/number"}
    shown = {**{i: (s[0], s[1], s[4]) for i, s in GEAR_STATS.items()}, **MORE_STATS}
    return {STAT_FILES[i]: {"class": "StatHardData", "id": i, "description": name, "statEvent": event, "descriptionFormat": formats[unit]}
            for i, (name, event, unit) in shown.items()}


def gear_file(number):                                                         # 2101: gear/shield-1
    return f"gear/{('weapon', 'shield', 'reactor', 'engine', 'drone')[number // 100 - 20]}-{number % 100}"


def asset_gear():
    stat_of = {event: i for i, (_, event, _) in MORE_STATS.items()}            # flat attack and hull of slots, drone stats
    stat_of.update({event: i for i, (_, event, *_) in GEAR_STATS.items() if event in (9005, 9008)})

    def by(list_name, stat, values):
        return {"statData": STAT_FILES[stat], list_name: values}

    def slot(number, name):
        kind, material, stats = SLOTS[name]
        levels = range(SLOT_LEVELS)
        return {"class": "GearSlotData", "id": number, "gearSlotName": name, "gearType": (*GEAR_TYPES, "Drone1", "Drone2")[kind - 1],
                "materialID": material,
                "coreStats": [by("values", stat_of[event], [mod(slot_value(i, *steps), how) for i in levels])
                              for event, how, *steps in stats],
                "levels": [{"enhanceRequire": [stack(material, slot_material(i))], "priceUpgrade": stack(COIN, slot_price(i))}
                           for i in levels]}

    def gear(number, name, first):
        return {"class": "GearHardData", "id": number, "displayName": name, "gearType": GEAR_TYPES[number // 100 - 20],
                "order": number % 100, "firstRankStatData": STAT_FILES[first]}

    def drone(number, name, attack, hull, back, ranks):
        return {"class": "DroneGearHardData", "id": number, "displayName": name, "gearType": "Drone1", "order": number % 100,
                "rebornCooldown": back,
                "primaryStatDatas": [by("values", stat_of[event], [mod(value, FLAT)] * 2) for event, value in ((9021, attack), (9022, hull))],
                "secondStats": [by("statValues", stat_of[event], [mod(v, FLAT) for v in row]) for event, row in ranks.items()]}
    return {
        "gear/GearData": {
            "gearRaretyData": [{"nameRarety": name, "tagName": name.upper()} for name in RANK_NAMES],
            "rankStatData": [by("statValues", i, [mod(v, kind) for v in row]) for i, (_, _, kind, row, _, _) in GEAR_STATS.items()]},
        **{gear_file(i): gear(i, *row) for i, row in GEAR.items()}, **{gear_file(i): drone(i, *row) for i, row in DRONES.items()},
        **{f"gear/slots/{name.lower().replace(' ', '-')}": slot(i, name) for i, name in enumerate(SLOTS, 1)}}


def asset_ships():
    def level(ship, i):
        attack, hull = ship_row(ship, i)
        return {"Attack": mod(attack, FLAT), "HP": mod(hull, FLAT),
                "Price": stack(COIN, ship_price(ship, i)) if i else stack(*ship["price"])}

    def special(ship, at, share):
        values = [(9047, mod(share)), (9048, mod(share)), *((event, mod(value, FLAT)) for event, value in ship["special"].items())]
        return {"Level": at, "Prefix": "+", "Suffix": "%", "Description": "attack and hull",
                "SpecialValue": [{"statEvent": event, "Value": value} for event, value in values]}
    ships = {f"ships/ship-{ship['id']}": {
        "class": "ShipInfor", "id": ship["id"], "name": ship["name"], "description": ship["text"], "extDescription": ship["kind"],
        "canUnlockLevel": ship["account"], "comingSoon": False, "levels": [level(ship, i) for i in range(SHIP_LEVELS)],
        "shipSpecial": [special(ship, *row) for row in SHIP_SPECIALS], "shipEvolutionaries": [{"Level": n} for n in (20, 40, 60)]}
        for ship in SHIPS}
    return {"ships/ShipData": {"defaultShipId": 1, "unlockedDefaultShipIds": [1], "datas": list(ships)}, **ships}


def asset_abilities():
    def ability(number, name, stat, value):
        return {"class": "AbilityData", "id": number, "abilityName": name, "abilityDescription": GEAR_STATS[stat][0], "abilityStat": {
            "statData": STAT_FILES[stat], "defaulValue": 0,
            "datas": [mod(round(value * (i + 1), 4), GEAR_STATS[stat][2]) for i in range(ABILITY_LEVELS)]}}
    rows = {f"abilities/{STAT_FILES[stat].split('/')[1]}": ability(i, name, stat, value)
            for i, (name, stat, value) in enumerate(ABILITIES, 1)}
    return {"abilities/AbilityCollectorData": {"priceId": COIN, "normalAbilityDatas": list(rows)}, **rows}


def asset_logins():
    def days(prizes):
        return [{"day": day, "description": f"Day {day}", "rewards": claims(prize)} for day, prize in enumerate(prizes, 1)]
    return {"RookieLoginData": {"rookieLoginInfor": days(ROOKIE)},
            "DailyLoginData": {"dailyLoginInfor": days(map(login_prize, range(28)))}}


#  where each type is done
MISSION_SCREENS = (None, "liveops/go-challenges", "liveops/go-campaign", "economy/OpenBuyEnergyAction", "liveops/go-idle", "shop/open-gems",
                   "liveops/go-gears", "liveops/go-ships", "liveops/go-gears", "liveops/go-abilities", "liveops/go-packs",
                   "shop/open-chests", "shop/open-chests", "shop/open-coins", "liveops/go-campaign", "liveops/go-campaign")

CHALLENGE_SCREENS = {10005: "liveops/go-campaign", 10006: "liveops/go-gears", 10007: "liveops/go-ships", 10008: "liveops/go-gears",
                     10009: "liveops/go-campaign", 10010: "liveops/go-campaign", 10012: "liveops/go-campaign",
                     10014: "shop/open-chests", 10015: "shop/open-chests", 10017: "liveops/go-idle"}


def asset_daily():
    def pack(number, name, video, coins, materials, more):
        idle = {**({COIN: 1} if coins else {}), **({ANY_MATERIAL: 1} if materials else {})}
        return {"packName": name, "isFree": video, "multiChipAfk": coins, "multiMaterialAfk": materials,
                "rewards": claims({**idle, **more}), "trackingName": f"daily_pack_{number}"}

    def mission(number, kind, text, target):
        return {"missionID": number, "nameMission": text, "missionDescription": text, "type": kind, "pointTarget": target,
                "reward": {"id": 0, "amount": 10}, "gotoSource": MISSION_SCREENS[kind]}

    def challenge(number, rank, text, event, target, points, hours, gems):
        return {"challengeID": number, "rank": f"liveops/rank-{rank.lower()}", "nameMission": text, "missionDescription": text, "pointTarget": target,
                "challengePoint": points, "chipAfkPoint": hours, "rewards": claims({GEM: gems} if gems else {COIN: 1}),
                "eventRegisters": [event], "gotoSource": CHALLENGE_SCREENS[event]}
    return {
        "AfkData": {"nameEvent": "Patrol", "totalTime": IDLE_SECONDS, "rewards": claims({COIN: 1, ANY_MATERIAL: 1})},
        "DailyPacksData": {"packs": [pack(i, *row) for i, row in enumerate(DAILY_PACKS, 1)]},
        "DailyMissionData": {
            "nameEvent": "Daily Missions", "pointTarget": 100, "datas": [mission(i, *row) for i, row in enumerate(MISSIONS, 1)],
            "progressDatas": [{"id": i, "progressName": f"{target} points", "progressDescription": "", "target": target,
                               "rewards": claims(prize)} for i, (target, prize) in enumerate(MISSION_REWARDS.items(), 1)]},
        "ChallengeData": {
            "nameEvent": "Challenges", "pointTarget": CHALLENGE_POINTS, "maxChallenge": 3, "delayTime": CHALLENGE_WAIT,
            "totalTimeToDay": CHALLENGE_DAYS, "specialReward": claims(CHALLENGE_REWARD),
            "percentCreateItemNormal": list(CHALLENGE_ODDS), "percentCreateItemOnSkip": list(CHALLENGE_ODDS_VIDEO),
            "datas": [{"datas": [challenge(10 * g + i, rank, *row) for i, row in enumerate(group)]}
                      for g, (rank, group) in enumerate(zip(("Easy", "Medium", "Hard"), CHALLENGES), 1)]},
        "BattlePassData": {"timePerSeason": PASS_DAYS, "seasonIndex": 1, "datas": [
            {"pointTarget": PASS_FIRST + PASS_STEP * i, "description": f"Level {i + 1}",
             "freeReward": claims(PASS_REWARDS[i % 5][0])[0], "purchaseReward": claims(PASS_REWARDS[i % 5][1])[0]} for i in range(PASS_LEVELS)]}}


#  which of these the game has
EVERY_DAY_BUILT = ("RookieLoginData", "DailyLoginData", "AfkData", "DailyPacksData", "DailyMissionData", "BattlePassData", "ChallengeData")


def asset_every_day():
    return {**asset_logins(), **asset_daily()}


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
    used = [[what for what in DROPS if any(DROPS[what][mode][0])] for mode in range(len(modes))]
    return {"drops/DropData": {"enoughDropPoint": file("gear", 0), "dropSystem": [
                {"conquerorDrops": [file(what, mode) for what in row if what != "coin"],
                 "conquerorChipDrop": file("coin", mode), "conquerorChipChestDrop": file("coin", mode)} for mode, row in enumerate(used)]},
            "drops/gear": {"class": "ItemCollector", "nameCollector": "gear", "items": [gear_file(number) for number in GEAR]},
            **{file(what, mode): rule(what, mode) for mode, row in enumerate(used) for what in row}}


def guardians():
    """Of the endless and the gear mode: none twice in four."""
    return {"bossIds": [n for n in playable("bosses", BOSSES) if n > 1], "mbIds": [n for n in playable("minibosses", MINIBOSSES) if n > 1]}


def turn_files(name, mode):
    """The species and ranks of a mode that is fought in turns."""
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
    """What comes depends on the day, how hard it is on the wave."""
    (name, tag), (first, growth) = WAVE_CLASSES[kind], MATERIAL_MODE["difficulty"]
    wave = {"class": name, "waveType": tag, "waveMultipler": round(first * growth ** i, 3)}
    if kind == "N":
        wave.update(enemyIds=list(MATERIAL_SPECIES[day]), trapIds=[1 + day % 4],
                    configModeWaves={"limitRange": span(*MATERIAL_MODE["limit"]), "timeRange": span(*MATERIAL_MODE["time"])},
                    difficultPercents=rank_odds(odds), trapDifficultPercents=trap_odds("A", i // 4))
    elif kind == "M":
        wave.update(minibossIds=stand_in("minibosses", sorted({2 + day, 9 + day % 6, 3 + day})))
    else:
        wave.update(bossIds=stand_in("bosses", [1 + day, 8 + day]))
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
        """One kind a day; Sunday all five, Saturday coins."""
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
    hours = {"coins": 6, "materials": ANY_MATERIAL}                            # by idle hours; the others by number
    numbers = {"gems": 7, "reroll": REROLL, "key": KEY, "elite key": ELITE_KEY}

    def slot(what, value):
        if what == "cards":                                                    # the first entry is only the picture
            return {"chipAfkPoint": 0, "reward": [{"id": 3000 + card, "amount": 1} for card in (value[0], *value)], "isMod": True}
        return {"chipAfkPoint": value if what in hours else 0, "isMod": False,
                "reward": [{"id": hours.get(what) or numbers[what], "amount": 1 if what in hours else value}]}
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


def asset_templates():
    """Numbers that live in object templates instead of data assets."""
    return {"ship": SHIP_TEMPLATE, "RevivePopup": {"gemNeed": stack(GEM, REVIVE_GEMS), "timeCountdown": REVIVE_SECONDS},
            "SpinWheel": {"numberChoose": 60, "deltaChoose": 0.05, "acceleration": 0.004, "totalTime": 3}}


def asset_tutorial():
    return {"rewardKey": stack(KEY, 1), "rewardEnergy": stack(ENERGY, START_ENERGY), "firstConditonInfinity": True}


def asset_items():
    plain = {"coin": (COIN, "Coin"), "gem": (GEM, "Gem"), "energy": (ENERGY, "Energy"), "key-normal": (KEY, "Supply Key"),
             "key-elite": (ELITE_KEY, "Admiral's Key"), "pass-exp": (PASS, "Season Points"), "reroll": (REROLL, "Reroll Token"),
             "strange-matter": (905, "Strange Matter")}
    materials = {"material-weapon": (900, "Barrel Alloy"), "material-shield": (901, "Hull Plate"), "material-reactor": (902, "Reactor Salt"),
                 "material-engine": (903, "Thrust Coil"), "material-drone": (904, "Drone Chip")}

    def collector(name, files):
        return {f"items/{name}": {"class": "ItemCollector", "nameCollector": name, "items": files}}
    items = {f"items/{file}": {"class": "Item", "id": i, "displayName": name} for file, (i, name) in {**plain, **materials}.items()}
    any_material = {"items/material-random": {"class": "RandomItem", "id": ANY_MATERIAL, "displayName": "Random Material",
                                              "materialCollector": "items/materials"}}
    run = {"items/run-coin": {"class": "ChipIG", "id": 6, "displayName": "Coins"},
           "items/run-gem": {"class": "GemIG", "id": 7, "displayName": "Gems"}}
    cards = {f"items/card-{number}": {"class": "ModItem", "id": 3000 + number, "displayName": CARDS[number][2], "icon": card_picture(number),
                                      "mod": card_file(number)} for number in WHEEL_CARDS}
    ships = {f"items/ship-{ship['id']}": {"class": "ShipClaimItem", "id": SHIP_ITEM + ship["id"], "displayName": ship["name"],
                                          "idShip": ship["id"]} for ship in SHIPS}
    return {**items, **any_material, **run, **cards, **ships, **collector("run", [*run, *cards]),
            **collector("currencies", [f"items/{file}" for file in plain]), **collector("materials", [f"items/{file}" for file in materials]),
            **collector("random", list(any_material)), **collector("ships", list(ships)), **collector("gear", list(map(gear_file, GEAR_POOL)))}


def planned_items():
    return [{"id": 3000 + m[0], "class": "ModItem", "displayName": m[2]} for m in MODS]


def assets():
    """What the game reads, by its path below assets/data/."""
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
        **{f"liveops/{name}": table for name, table in asset_every_day().items() if name in EVERY_DAY_BUILT},
    }


def templates():
    """The same for assets/templates/."""
    return {**template_ranks(), **template_bosses(), **template_minibosses()}


def planned():
    """Tables of what the game doesn't have yet. Whoever builds it moves its table to assets()."""
    return {
        "ItemDatabase": planned_items(),
        "Templates": asset_templates(),
        **{name: table for name, table in asset_every_day().items() if name not in EVERY_DAY_BUILT},
    }


def merged(old, new):
    """The model's values laid over a file. What it doesn't know stays: pictures, sounds, templates."""
    if isinstance(old, dict) and isinstance(new, dict):
        return {**old, **{key: merged(old.get(key), value) for key, value in new.items()}}
    if isinstance(old, list) and isinstance(new, list):
        named = {value["id"]: value for value in old if isinstance(value, dict) and "id" in value}
        return [merged(named.get(value["id"]) if isinstance(value, dict) and "id" in value else was, value)
                for was, value in itertools.zip_longest(old[:len(new)], new)]
    return new


def written(value, indent=0, width=150):
    """JSON in which short things share a line, so that a table reads as a table."""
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


# ======================================================================================================================
# 11. A RUN. Enemies aren't moved about: time comes from hit points and fire, harm from how often they would hit a ship
#     that doesn't dodge, and from the player's share of mistakes.
# ======================================================================================================================
CARDS = {card[0]: card for card in MODS}


def plain_values(fields):
    return {name: value.get("Value") if isinstance(value, dict) else value for name, value in fields.items()}


EFFECT = {number: EFFECTS.get(card[1], lambda fields: {})(plain_values(card[8])) for number, card in CARDS.items()}
LEFT_OUT = (*NOT_DRAWN, *range(57, 62))                                         # the drones' cards aren't simulated
DODGE_CAP = 95
WEAK_CARD = 0.17                                                               # a player rerolls when nothing better is offered


@dataclasses.dataclass
class Strength:
    """What the hangar gives a run. drones: damage per second; the rest are added shares, crit and dodge points."""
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
        avoids, aim, learns = SKILL[skill]
        self.own, self.rng, self.account, self.tokens, self.rerolls = strength, rng, account, tokens, 0
        self.mistakes = (1 - avoids) * (1 - learns * min(1, played / 100))
        self.aim = min(0.95, aim * strength.ship["aim"] * (1 + 0.15 * strength.size))
        self.shape, self.sum, self.taken = strength.ship["shape"], collections.Counter(), collections.Counter()
        self.health, self.level, self.exp, self.coins, self.kills = 1.0, 1, 0.0, 0.0, 0.0
        self.seconds, self.fought, self.revived, self.log = 7.0, 0.0, False, []

    def fire(self, crowd):
        """Damage per second while every shot is on target."""
        own, now, shape = self.own, self.sum, SHAPES[self.shape]
        up, (faster, harder) = min(4, now["up"]), FOCUS if now["focus"] else (1, 1)
        attack = own.attack * (1 + now["attack"])
        bullet = math.ceil(attack * shape["damage"][up] * harder) * (1 + now["bullet"])
        chance = min(1, (SHIP_TEMPLATE["critChance"] + own.crit + now["crit"]) / 100)
        guns = (volleys(shape["speed"] * faster * (1 + own.speed + now["speed"])) * fired(self.shape, shape["bullets"][up])
                * bullet * (1 + chance * (0.5 + own.critical + now["critical"])))
        if crowd:
            return guns * shape["crowd"] * own.ship["crowd"] + now["crowd"] * attack + own.drones
        return guns * shape["one"] + now["add"] * attack + own.drones

    def offer(self):
        """Three cards."""
        usable, cards = {LOW: [], MED: [], HIGH: []}, []
        for number, _, _, _, rarity, most, level, conditions, _ in MODS:
            if (level <= self.account and number not in LEFT_OUT and (not most or self.taken[number] < most)
                    and all(self.taken[n] for n in conditions.get("need", ()))
                    and not any(self.taken[n] for n in conditions.get("not", ()))
                    and ("any" not in conditions or any(self.taken[n] for n in conditions["any"]))):
                usable[rarity].append(number)
        for slot in OFFER:
            rarity = self.rng.choice(slot)
            if rarity == HIGH and 1 in usable[HIGH] and self.rng.random() * 100 <= BULLET_UP_CHANCES[self.taken[1]]:
                cards.append(1)
                continue
            while not usable[rarity]:
                rarity -= 1
            cards.append(self.rng.choice(usable[rarity]))
        return cards

    def choose(self):
        """The first card changes the bullets; later ones go by worth and by taste."""
        self.seconds += CHOICE
        if self.shape == self.own.ship["shape"] and not self.taken:
            self.shape = self.rng.choice([shape for *_, shape in PATTERN_MODS])
            self.taken["shape"] = 1
            return
        cards = self.offer()
        while self.tokens and max(WORTH[card] for card in cards) < WEAK_CARD:
            self.tokens, self.rerolls, cards = self.tokens - 1, self.rerolls + 1, self.offer()
            special = [card for card in SPECIAL_CARDS if CARDS[card][6] <= self.account]
            if self.rerolls % 3 == 0 and special and not any(self.taken[card] for card in special):
                cards[0] = self.rng.choice(special)
        card = max(cards, key=lambda c: WORTH[c] * self.rng.uniform(0.6, 1.4))
        self.taken[card] += 1
        for what, value in EFFECT[card].items():
            self.sum[what] += value * (1 - self.sum["guard"]) if what == "guard" else value

    def earn(self, coins, need):
        """Coins are experience too; each level is a card."""
        self.coins += coins
        self.exp += coins * (1 + self.own.exp)
        while self.exp >= need(self.level):
            self.exp -= need(self.level)
            self.level += 1
            self.choose()

    def repair(self, share):
        self.health = min(1.0, self.health + share * (1 + self.own.repairs + self.sum["healing"]))

    def hurt(self, shots, attack):
        """So many shots that would hit a ship that doesn't dodge. False when the ship is lost."""
        hits = shots * DANGER * self.mistakes * (1 - self.sum["guard"]) * (1 - min(DODGE_CAP, self.own.dodge) / 100)
        count, luck, limit = 0, self.rng.random(), math.exp(-min(hits, 600))
        while luck > limit:                                                    # Poisson
            luck *= self.rng.random()
            count += 1
        self.health -= count * attack * (1 - self.own.reduction) / (self.own.hull * (1 + self.sum["hull"]))
        if self.health <= 0 and self.sum["life"]:
            self.sum["life"], self.health = 0, 1.0
        return self.health > 0

    def enemies(self, limit, species, odds, difficulty, seconds=0, kills=0, event=(0, 0, 0, 0)):
        """Keeps a field full for some time, or until so many kills, then clears it. False when the ship is lost."""
        hull, attack, hits = (statistics.fmean(SPECIES[s][column] for s in species) for column in (1, 2, 3))
        rank_hull, rank_attack = (sum(RANKS[rank][column] * percent / 100 for rank, percent in enumerate(ODDS[odds][:3]))
                                  for column in (0, 1))
        field, hull = math.ceil(limit * (1 + event[2])), hull * difficulty * (1 + event[0])
        self.life = hull / self.fire(True)                                     # a Normal's, with every shot on target
        pace = min(self.aim / (self.life * rank_hull), field / 1.6)            # kills a second
        seconds, clear = kills / pace if kills else seconds, field / pace
        awake = max(0.12, 1 - FLY_IN * pace / field)
        self.fought = seconds + clear
        self.seconds += self.fought
        self.kills += pace * seconds + field
        return self.hurt(hits * field * awake * (seconds + clear / 2), attack * rank_attack * difficulty * (1 + event[1]))

    def guardian(self, table, number, difficulty):
        """A miniboss or boss. False when the ship is lost."""
        hull, attack, hits, *rage = table[number]
        rages = sum(rage) * (len(BOSS_PHASES) - 1)
        self.fought = hull * difficulty / (min(0.95, self.aim + 0.06) * self.fire(False)) + rages
        self.seconds += self.fought + 4
        return self.hurt(hits * (self.fought + rages / 2), attack * difficulty)


def campaign_fight(run, zone, wave):
    """One wave. False when the ship is lost."""
    kind, difficulty, rng = wave["kind"], wave["difficulty"], run.rng
    if kind == "N":
        event = rng.choice([*EVENTS[wave["events"]].values()]) if wave["events"] else (0, 0, 0, 0)
        limit, seconds = rng.randint(*wave["limit"]), rng.randint(*wave["time"])
        alive = run.enemies(limit, wave["species"], wave["odds"], difficulty, seconds, event=event)
        return alive and run.hurt(1.8 * ODDS[wave["odds"]][3], 100 * difficulty)
    if kind == "M":
        return run.guardian(MINIBOSSES, rng.choice(zone["minibosses"]), difficulty)
    if kind == "B":
        return run.guardian(BOSSES, zone["boss"], difficulty)
    run.seconds += 8 if kind == "S" else 15
    if kind == "T":
        return run.hurt(10, 100 * difficulty)
    if kind == "C":
        hull, share = (sum(row[r] * percent / 100 for r, percent in enumerate(CHEST_ODDS)) for row in
                       ([chest[0] for chest in CHESTS.values()], TREASURE_SHARE))
        run.coins += wave["coins"] * share * min(rng.randint(8, 10), 20 * run.aim * run.fire(True) / hull)
    elif run.health < 0.6:                                                     # the angel's two gifts
        run.health += 0.5
    else:
        run.sum["attack"] += 0.15
    return True


def campaign(zone, run, revives=0):
    """Plays a zone. Answers how many waves were cleared."""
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
                run.repair(0.12)                                               # a wrench
            run.repair(run.sum["heal"])
            run.earn(wave["coins"], lambda level: level_need(level, zone))
        run.seconds += 3
    return len(PLANS[zone])


def mode_coins(mode, odds, kills, seconds, multiplier):
    """One enemy a second carries coins; its death drops them by chance."""
    chances, numbers = DROPS["coin"][MODES.index(mode)]
    each = sum(percent / 100 * chances[r] / 100 * sum(numbers[r]) / 2 for r, percent in enumerate(ODDS[odds][:3]))
    return min(kills, seconds) * each * coins_in_icon(multiplier)


def random_species(mode, rng):
    first, *later = mode["tiers"]
    return [first] + [rng.choice(tier) for tier in later]


def two_guardians(run, difficulty):
    return (run.guardian(MINIBOSSES, run.rng.randint(2, len(MINIBOSSES)), difficulty)
            and run.guardian(BOSSES, run.rng.randint(2, len(BOSSES)), difficulty))


def gear_mode(tier, run):
    """Five turns of kills, each 1.7 times as hard, then a miniboss and a boss, against the clock. True when won."""
    species, limit, turn, start = random_species(GEAR_MODE, run.rng), run.rng.randint(*GEAR_MODE["limit"]), 1.0, run.seconds
    for i, (kills, odds) in enumerate(zip(GEAR_MODE["kills"], GEAR_MODE["odds"])):
        if not run.enemies(limit, species[:i + 1], odds, tier[1] * turn, kills=kills) or run.seconds - start > GEAR_MODE["seconds"]:
            return False
        run.earn(mode_coins("gear", odds, kills, run.fought, turn), lambda level: level_need_by_difficulty(level, turn))
        turn *= 1.7
    return two_guardians(run, tier[1] * turn / 1.7) and run.seconds - start <= GEAR_MODE["seconds"]


def material_mode(tier, run, species):
    """A list of waves against the clock. Answers how many were cleared."""
    mode, rng, (_, seconds, waves, guardian, _) = MATERIAL_MODE, run.rng, tier
    for i, kind in enumerate(mode["waves"][:waves]):
        difficulty = mode["difficulty"][0] * mode["difficulty"][1] ** i
        if kind == "N":
            alive = run.enemies(rng.randint(*mode["limit"]), species, mode["odds"][i], difficulty, rng.randint(*mode["time"]))
            coins = mode_coins("material", mode["odds"][i], 12, run.fought, difficulty)
        else:
            table, icons = (MINIBOSSES, 4) if kind == "M" else (BOSSES, 6)
            alive = run.guardian(table, rng.randint(2, len(table)), difficulty * guardian)
            coins = icons * coins_in_icon(difficulty * guardian)
        run.seconds += 5
        if not alive or run.seconds > seconds:
            return i
        run.earn(coins, lambda level: level * (level + 4) + 5)
    return waves


def endless_mode(run):
    """Waves that double in difficulty until the ship is lost. Answers how many were cleared."""
    def need(level):
        return level_need_by_difficulty(level, multiplier)
    limit, wave, multiplier, score, goal = run.rng.randint(*ENDLESS["limit"]), 0, 1.0, 0.0, 100.0
    while True:
        species = random_species(ENDLESS, run.rng)
        for turn, odds in enumerate(ENDLESS["odds"]):
            each = multiplier * sum(percent / 100 * RANKS[r][3] for r, percent in enumerate(ODDS[odds][:3])) + 0.5
            kills = max(1, (goal - score) / each)
            if not run.enemies(limit, species[:turn + 1], odds, multiplier, kills=kills):
                return wave
            score += kills * each
            goal += int((multiplier - 1) * 500 + 100) if turn < 4 else 0
            run.earn(mode_coins("endless", odds, kills, run.fought, multiplier), need)
        if not two_guardians(run, multiplier):
            return wave
        run.earn(13 * coins_in_icon(multiplier), need)
        wave, multiplier = wave + 1, multiplier * 2


def worth(effect):
    """How much sooner a ship wins and how much longer it lasts with a card, on one scale for all cards."""
    run = Run(first_ship(), "casual", 0, 0, random.Random(0))
    run.shape, run.sum["crit"], run.sum["critical"] = "Double", 9, 0.2
    before = run.fire(True) * run.fire(False)
    run.sum.update(effect)
    return (0.5 * math.log(run.fire(True) * run.fire(False) / before) - math.log(1 - effect.get("guard", 0))
            + 0.8 * effect.get("hull", 0) + 1.6 * effect.get("heal", 0) + 0.25 * effect.get("healing", 0) + 0.45 * effect.get("life", 0))


WORTH = {number: worth(effect) for number, effect in EFFECT.items()}


# ======================================================================================================================
# 12. THE ACCOUNT: what a player owns, earns and buys
# ======================================================================================================================
Gear = collections.namedtuple("Gear", "id rank stats")
PROMISED_SHIPS = [item - SHIP_ITEM for prize in ROOKIE for item in prize if item > SHIP_ITEM]    # nobody buys what the calendar shows
ABILITY_GAIN = sum(GEAR_STATS[stat][5] * value for _, stat, value in ABILITIES) / len(ABILITIES)


def gear_worth(gear):
    return 0.001 * gear.rank + sum(GEAR_STATS[s][5] * GEAR_STATS[s][3][gear.rank] for s in gear.stats)


def slot_stat(name, level, which=0):
    return slot_value(level, *SLOTS[name][2][which][2:])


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
        self.gear.append(Gear(what, rank, [GEAR[what][1], *self.rng.choices(list(GEAR_STATS), k=rank)] if what in GEAR else []))

    def tidy_gear(self):
        """Fuses three of a kind, keeping the best one's stats, and wears the best."""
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
        """Sums the stats of gear and abilities, by the numbers of GEAR_STATS."""
        self.stats = collections.Counter()
        for gear in self.worn.values():
            for s in gear.stats:
                self.stats[s] += GEAR_STATS[s][3][gear.rank]
        for (_, s, value), level in zip(ABILITIES, self.abilities):
            self.stats[s] += value * level

    def strength(self):
        s, level = self.stats, self.ships[self.ship["id"]]
        special = [share for at, share in SHIP_SPECIALS if at <= level + 1][-1]
        attack, hull = (int(value * (1 + special)) for value in ship_row(self.ship, level))
        drones = sum(2.4 * (DRONES[gear.id][1] + slot_stat(side, self.slots[side], 1)) * (1 + 2 * DRONES[gear.id][4][9024][gear.rank])
                     for side, gear in zip(("Left drone", "Right drone"), self.drones))
        return Strength(
            self.ship, math.ceil((attack + slot_stat("Weapon", self.slots["Weapon"])) * (1 + s[1])),
            math.ceil((hull + slot_stat("Shield", self.slots["Shield"])) * (1 + s[2])), drones=drones,
            speed=s[6] + slot_stat("Reactor", self.slots["Reactor"]), crit=s[4], critical=s[5], reduction=s[3],
            dodge=math.ceil(s[8] + slot_stat("Propulsion", self.slots["Propulsion"])), size=s[7], repairs=s[9], exp=s[10], coins=s[11])

    def power(self):
        """How many times stronger than on the first day: the mean of fire and of hits survived."""
        s = self.strength()
        fire = s.attack / 100 * (1 + s.speed) * (1 + min(1, (5 + s.crit) / 100) * (0.5 + s.critical)) / 1.025 + s.drones / 240
        hull = s.hull / 1500 / (1 - s.reduction) / (1 - s.dodge / 100)
        return math.sqrt(fire * s.ship["aim"] * s.ship["crowd"] ** 0.5 * hull)

    # ---- spending
    def offers(self):
        """What coins buy: (added power, price, what, which)."""
        strength, level = self.strength(), self.ships[self.ship["id"]]
        attack, hull = strength.attack / (1 + self.stats[1]), strength.hull / (1 + self.stats[2])
        if level < min(self.level, SHIP_LEVELS - 1):
            now, then = ship_row(self.ship, level), ship_row(self.ship, level + 1)
            yield (then[0] - now[0]) / attack + (then[1] - now[1]) / hull, ship_price(self.ship, level + 1), "ship", self.ship["id"]
        worth = {"Weapon": 1 / attack, "Shield": 1 / hull, "Reactor": 1, "Propulsion": 0.01}
        for name, at in self.slots.items():
            useful = name in worth or len(self.drones) == 2
            if useful and at < min(self.level, SLOT_LEVELS - 1) and self.have[SLOTS[name][1]] >= slot_material(at):
                yield worth.get(name, 0.008 / attack) * (slot_stat(name, at + 1) - slot_stat(name, at)), slot_price(at), "slot", name
        if self.points and self.level + 1 >= UNLOCK["levelUnlockAbility"] and min(self.abilities) < ABILITY_LEVELS:
            yield ABILITY_GAIN, 500 * (sum(self.abilities) + 1), "ability", None

    def shop(self):
        """Buys what gives most power for its coins, until nothing can be paid."""
        while not self.next_ship():
            offers = [offer for offer in self.offers() if offer[1] <= self.have[COIN]]
            if not offers:
                return
            _, price, what, which = max(offers, key=lambda offer: offer[0] / offer[1])
            self.pay(COIN, price)
            self.bought[what] += 1
            if what == "ship":
                self.ships[which] += 1
            elif what == "slot":
                self.pay(SLOTS[which][1], slot_material(self.slots[which]))
                self.slots[which] += 1
            else:
                self.points -= 1
                self.abilities[self.rng.choice([i for i, level in enumerate(self.abilities) if level < ABILITY_LEVELS])] += 1
                self.refresh()

    def next_ship(self):
        """Changes to a better ship when a few days' coins buy it and bring it level. True while coins are saved for it."""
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
                return item == COIN                                            # gems are saved without stopping the rest
            self.ships.setdefault(ship["id"], 0)
            while self.ships[ship["id"]] < level:
                if not self.pay(COIN, ship_price(ship, self.ships[ship["id"]] + 1)):
                    return True
                self.ships[ship["id"]] += 1
            self.ship = ship
            self.bought["new ship"] += 1
        return False


# ======================================================================================================================
# 13. SIXTY DAYS
# ======================================================================================================================
def tier_of(tiers, level):
    return [tier for tier in tiers if tier[0] <= level + 1][-1]


class Life:
    """One player's days. today counts what happened; a day ends as one record."""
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
        """Things that a player notices."""
        return self.me.level, self.me.ship["id"], *(self.me.worn[t].rank if t in self.me.worn else -1 for t in GEAR_TYPES)

    def morning(self):
        """Logins, free things, packs."""
        me, videos, hour = self.me, self.player["videos"], idle_coins(self.me.level)
        if self.number <= len(ROOKIE):
            me.reward(ROOKIE[self.number - 1])
        if self.zone and self.logins < 28:                                     # starts after the first zone
            me.reward(login_prize(self.logins))
            self.logins += 1
        if me.level + 1 >= UNLOCK["levelUnlockShop"]:
            for items in DAILY_FREE:
                for item, amount in items.items():
                    me.add(item, (max(1, hour / 200) if item == ANY_MATERIAL else amount) * (3 if videos else 1))
            if videos:
                me.add(COIN, hour * COIN_PACKS[0][1] * COIN_PACKS[0][3])
                me.add(REROLL, REROLL_PACKS[0][1])
        for _, video, coins, materials, more in DAILY_PACKS:
            if videos or not video:
                me.reward({COIN: hour * coins, ANY_MATERIAL: max(1, hour / 200 * materials) if materials else 0, **more})

    def visit(self, now):
        """The idle store and the energy since the last visit."""
        me, away = self.me, now - self.last_visit
        stored = min(IDLE_SECONDS / 3600, away)
        full = stored == IDLE_SECONDS / 3600
        coins = stored * idle_coins(me.level) * (2 if full and self.player["videos"] else 1)
        me.reward({COIN: coins, ANY_MATERIAL: coins / 200})
        self.today["idle"] += full
        me.have[ENERGY] = max(me.have[ENERGY], min(ENERGY_MAX + int(me.stats[12]), me.have[ENERGY] + 6 * away))
        self.last_visit = now

    def play(self):
        """A run: every third is a daily mode, a keen player's last one is endless."""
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
        me.learn(1500 if won else 1500 * (cleared + 1) / waves)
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
        if self.me.have[PASS] > PASS_FIRST + PASS_STEP * self.pass_level and self.pass_level < PASS_LEVELS:
            for track in PASS_REWARDS[self.pass_level % 5]:
                self.me.reward(track)
            self.pass_level, self.me.have[PASS] = self.pass_level + 1, 0

    def gear(self, run):
        _, _, rank, chance = tier = tier_of(GEAR_TIERS, self.me.level)
        won = gear_mode(tier, run)
        if won:
            self.me.new_gear(rank)
            if self.rng.random() * 100 < chance:
                self.me.new_gear(rank + 1)
        return won

    def material(self, run):
        *_, waves, _, each = tier = tier_of(MATERIAL_TIERS, self.me.level)
        cleared = material_mode(tier, run, MATERIAL_SPECIES[self.number % 7])
        self.me.add(MATERIALS[self.number % 5], each * cleared * (1.5 if cleared == waves else 1))
        return cleared == waves

    def endless(self, run):
        waves = endless_mode(run)
        self.today["endless waves"] += waves
        self.me.learn(1500 * 0.125 * (waves + 1))
        return False

    def hangar(self, now):
        """Opens chests, tidies gear, spends coins. Gems buy chests, but not those that the next ship needs."""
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
        saved = next((ship["price"][1] for ship in SHIPS[me.ship["id"]:] if ship["price"][0] == GEM
                      and ship["id"] not in (*me.ships, *PROMISED_SHIPS) and ship["account"] <= me.level + 1), 0)
        while me.have[GEM] >= saved + GEAR_CHESTS["elite"]["price"]:
            me.pay(GEM, GEAR_CHESTS["elite"]["price"])
            me.open_chest("elite")
        me.tidy_gear()
        me.shop()

    def missions(self, bought):
        """Daily missions; a challenge every second day, a full set every week."""
        me, today = self.me, self.today
        done = (True, today["campaign runs"] >= 3, today["kills"] >= 120, today["bosses"], today["idle"], me.level, True,
                bought["normal"], bought["slot"] >= 2, bought["ship"], bought["fusion"], today["energy videos"], self.number % 2 == 0)
        today["mission points"] = 10 * min(10, sum(map(bool, done)))
        for target, items in MISSION_REWARDS.items():
            if today["mission points"] >= target:
                me.reward({i: max(1, idle_coins(me.level) / 200) if i == ANY_MATERIAL else amount for i, amount in items.items()})
        if self.number % 2 == 0 or self.name == "keen":
            me.reward({COIN: 2 * idle_coins(me.level), GEM: 8})
        if self.number % CHALLENGE_DAYS == 0:
            me.reward(CHALLENGE_REWARD)


def live(name, days, seed):
    life = Life(name, seed)
    return [life.day(day) for day in range(1, days + 1)]


# ======================================================================================================================
# 14. REPORT AND CHECKS
# ======================================================================================================================
LIVES, DAYS, NEVER = {"casual": 24, "casual, no video": 8, "keen": 5}, 60, 999


class Report:
    """Tables for people; checks: what was measured, lowest to highest, and between which limits it should lie."""
    def __init__(self):
        self.lines, self.checks, self.failed = [], [], 0

    def table(self, title, head, rows):
        rows = [head, *([str(cell) for cell in row] for row in rows)]
        widths = [max(map(len, column)) for column in zip(*rows)]
        self.lines += [title, *("  ".join(["  " + row[0].ljust(widths[0]), *map(str.rjust, row[1:], widths[1:])]) for row in rows), ""]

    def check(self, what, values, low=None, high=None):
        """Without limits: a number worth knowing."""
        values = values if isinstance(values, (list, tuple)) else [values]
        good = low is None or low <= min(values) <= max(values) <= high
        self.failed += not good
        measured = dict.fromkeys(f"{value:.1f}".removesuffix(".0") for value in (min(values), max(values)))
        wanted = "" if low is None else f"wanted {low:g}" + (f" to {high:g}" if high > low else "")
        self.checks.append(("" if low is None else "ok" if good else "FAILED", what, " to ".join(measured), wanted))

    def text(self):
        what, measured = (max(len(check[i]) for check in self.checks) for i in (1, 2))
        checks = (f"  {result:6}  {name:{what}}  {number:>{measured}}  {wanted}".rstrip() for result, name, number, wanted in self.checks)
        return "\n".join([*self.lines, "CHECKS", *checks]) + "\n"


def percent(share):
    return f"{100 * share:.0f} %"


def unknown_names(assets):
    """How many prices, rewards and pools name an item that doesn't exist or can't be paid or given that way."""
    items = [*assets["ItemDatabase"], *(asset for file, asset in assets.items() if "displayName" in asset)]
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
    sums = [*(row[:3] for row in ODDS.values()), CHEST_ODDS, MERCHANT_ODDS, CHALLENGE_ODDS, CHALLENGE_ODDS_VIDEO,
            *(chest[row] for chest in GEAR_CHESTS.values() for row in ("odds", "special")),
            *([row[2] for row in wheel] for wheel in (LUCKY_WHEEL, BONUS_WHEEL))]
    report.check("sums of the percent tables", [sum(row) for row in sums], 100, 100)
    report.check("prices and rewards that name something unknown", unknown_names(assets), 0, 0)
    early = sum(CARDS[n][6] > card[6] for card in MODS for n in card[7].get("need", []))
    report.check("cards that open before the card they need", early, 0, 0)
    report.check("fire lost to whole frames, %", [100 * (1 - volleys(s["speed"]) / s["speed"]) for s in SHAPES.values()], 0, 3)
    basic = [(wave["coins"], wave["time"][0], z) for z, plan in enumerate(PLANS) for wave in plan if wave["kind"] == "N"]
    report.check("coin icons that a wave must drop a second", [coin_icons(*wave) / wave[1] for wave in basic], 0, 1)
    low, medium, high = (statistics.fmean(worth for n, worth in WORTH.items() if worth and CARDS[n][4] == rarity)
                         for rarity in (LOW, MED, HIGH))
    report.check("worth of a card, in cards one step less rare", [medium / low, high / medium], 1.1, 3)
    normal, elite = (sum(p * 3 ** rank for rank, p in enumerate(chest["odds"])) / chest["price"] for chest in GEAR_CHESTS.values())
    report.check("gear for a gem: elite chest against normal chest", elite / normal, 0.75, 1.33)
    removed, dodged = (len(GEAR_TYPES) * len(RANK_NAMES) * GEAR_STATS[stat][3][-1]
                       + sum(ABILITY_LEVELS * value for _, s, value in ABILITIES if s == stat) for stat in (3, 8))
    dodged += slot_stat("Propulsion", SLOT_LEVELS - 1)
    report.check("damage removed and dodged by the best gear there can be, %", [100 * removed, dodged], 0, 90)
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
    careless, _, careful, _ = rows
    report.check("first run won by the careless, %", 100 * careless[1], 0, 10)
    report.check("first run won by the careful, %", 100 * careful[1], 80, 100)
    report.check("minutes of the first run", [row[3] for row in rows], 4, 6)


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
        rows.append((zone["name"], zone["power"], min(normal), max(normal), fights["M"], fights["B"],
                     statistics.fmean(minutes), len(minutes) / tries))
    report.table("THE ZONES, for a casual player just as strong as each one asks; seconds that enemies live under fire",
                 ["zone", "power", "Normal", "miniboss", "boss", "minutes of a win", "won"],
                 [(name, f"{power:g}", f"{short:.1f}-{long:.1f}", f"{miniboss:.0f}", f"{boss:.0f}", f"{minutes:.1f}", percent(won))
                  for name, power, short, long, miniboss, boss, minutes, won in rows])
    _, _, shortest, longest, minibosses, bosses, minutes, _ = zip(*rows)
    report.check("seconds that a Normal enemy lives under fire, by wave", shortest + longest, 1, 3)
    report.check("seconds of a miniboss, by zone", minibosses, 25, 45)
    report.check("seconds of a boss, by zone", bosses, 45, 90)
    report.check("minutes of a won run, by zone", minutes, 4, 13)


def first_day(life, test):
    return next((record["day"] for record in life if test(record)), NEVER)


def last_boss_beaten(record):
    return record["zone"] == len(ZONES) and record["best"] == len(PLANS[-1])


def longest_spell(days):
    """Most days in a row for which something is true."""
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
    report.check("day on which the casual player opens the last zone: median", statistics.median(last_zone), 28, 56)
    walls = [longest_spell(not record["fresh"] for record in life) for life in casual]
    report.check("longest wall, days without best wave, level, ship or better gear: median", statistics.median(walls), 0, 2)
    report.check("lives with a longer wall, %", 100 * statistics.fmean(wall > 2 for wall in walls), 0, 10)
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
        report.check(f"{name}: campaign runs won, %", 100 * total["campaign wins"] / total["campaign runs"], 10, 85)
        modes = [100 * total[f"{mode} wins"] / total[f"{mode} runs"] for mode in ("gear", "material")]
        report.check(f"{name}: daily modes won, %", modes, 10, 95)
        levels = statistics.fmean(life[PASS_DAYS - 2]["pass_level"] for life in group)
        report.check(f"{name}: season levels reached of {PASS_LEVELS}", levels, 12, PASS_LEVELS)


def print_diary(life):
    """Run by run."""
    for record in life:
        have = record["have"]
        print(f"day {record['day']}: level {record['level']}, power {record['power']:.2f}, {record['ship']} level {record['ship_level']}, "
              f"slots {record['slots']}, gear {record['ranks']}, {record['abilities']} abilities, "
              f"coins +{record['earned'][COIN]:.0f}, left {have[COIN]:.0f}, {have[GEM]:.0f} gems, {have[ENERGY]:.0f} energy")
        for mode, run, won in record["runs"]:
            cards = ", ".join(CARDS[card][2] if card in CARDS else run.shape for card in run.taken.elements())
            print(f"    {mode:8} {'won ' if won else 'lost'} {run.seconds / 60:4.1f} min  attack {run.own.attack}, "
                  f"hull {run.own.hull}  {run.coins:.0f} coins  {cards}")


def changed_files():
    """The game's files as they must be, where they aren't."""
    files = {**{ASSETS / f"data/{name}.json": table for name, table in assets().items()},
             **{ASSETS / f"templates/{name}.json": table for name, table in templates().items()}}
    for path, table in files.items():
        old = json.loads(path.read_text()) if path.exists() else {}
        new = merged(old, table)
        if new != old:
            yield path, new


def main():
    if "--same" in sys.argv:
        sys.exit("\n".join(f"{path}: other numbers than in tools/balance/model.py" for path, _ in changed_files()) or None)
    for path, asset in changed_files():
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(written(asset) + "\n")

    report, rng = Report(), random.Random(1)
    check_tables(report, {**assets(), **planned()})
    check_first_run(report, rng)
    check_fights(report, rng)
    lives = {name: [live(name, DAYS, seed) for seed in range(number)] for name, number in LIVES.items()}
    check_days(report, lives)
    if "--diary" in sys.argv:
        print_diary(lives["casual"][0])
    print(report.text())

    readme, mark = pathlib.Path(__file__).resolve().parent / "README.md", "<!-- written by model.py -->\n"
    before, _, after = readme.read_text().split(mark)
    readme.write_text(f"{before}{mark}```\n{report.text()}```\n{mark}{after}")
    if report.failed:
        sys.exit(f"{report.failed} checks failed")


if __name__ == "__main__":
    main()
