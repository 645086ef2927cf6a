"""The numbers of the game's balance. Change one, then run ./model.py.

Words: "power" is how many times stronger a ship is than on its first day. "Ship attacks" are damage divided by the
ship's attack, so that they mean the same in every zone. Levels count from 1, as on the screen. Only the account
levels in MODS count from 0.
"""

# ======================================================================================================================
# 1. HOW PEOPLE PLAY. Only the simulation reads these (README.md, "Retune").
# ======================================================================================================================
DANGER = 1.0        # multiplies every "hits" column below: how often enemies hit a ship that doesn't dodge
FLY_IN = 2.5        # seconds an enemy needs before it can hurt
CHOICE = 5          # real seconds a player takes to choose a card
#  The first two are the autopilot, adjusted to MEASURED; it always takes the first card. The others are assumptions about people.
#                    share of dangers avoided, time on target, how much rarer mistakes are after 100 runs, weighs cards
SKILL = {"careless": (0.83, 0.70, 0.0, False),
         "careful":  (0.93, 0.70, 0.0, False),
         "casual":   (0.88, 0.60, 0.2, True),
         "keen":     (0.92, 0.68, 0.2, True)}
#  tests/pilot/soak 200 --zone N, from zone 2: percent won, minutes. The checks compare the simulation with these.
MEASURED = ((98, 6.6), (75, 8.7), (88, 9.8), (77, 10.3), (77, 11.1))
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
    4:  ("spins, rushes",            420, 110, 0.10),
    5:  ("fans of bullets",          400, 100, 0.18),
    6:  ("homing shots",             380,  90, 0.20),
    7:  ("flies in and explodes",    280, 100, 0.15),   # its blast deals twice its attack
    8:  ("warned lasers",            460,  90, 0.16),
    9:  ("laser that follows",       480,  90, 0.22),
    10: ("boomerangs",               440,  70, 0.22),
    11: ("rings of bullets",         440, 100, 0.21),
    12: ("splits in three",          400, 100, 0.20),
    13: ("short beam",               480,  80, 0.19),
    14: ("throws bombs",             380, 110, 0.22),
    15: ("lunging laser",            460, 100, 0.22),
    16: ("weaving pairs",            420, 100, 0.20),
    17: ("pulses when near",         480,  90, 0.18),
}
UNSCALED_CHILDREN = {12: {"E12Attack": dict(childCount=3, childHP=200, childDamage=60)}}  # difficulty doesn't change them
TRAPS = {1: ("asteroids", 100), 2: ("laser walls", 50), 3: ("comet", 90), 4: ("boulder", 120)}
CHESTS = {NORMAL: (400, 5), ELITE: (800, 8), CHAMPION: (1500, 12)}             # hit points (never scaled), coin icons

#  miniboss: hit points, attack, hits per second. Difficulty doesn't change MB01's twins, so it comes only in the first zone
MINIBOSSES = {
    1: (8400, 175, 0.25), 2: (9400, 130, 0.70), 3: (10400, 140, 0.55), 4: (10600, 150, 0.55), 5: (10800, 130, 0.90),
    6: (10000, 150, 0.35), 7: (11000, 170, 0.50), 8: (11400, 160, 0.65), 9: (10800, 150, 0.30), 10: (11600, 170, 0.60),
    11: (11200, 150, 0.50), 12: (11400, 150, 0.60), 13: (11400, 150, 0.15), 14: (11600, 150, 0.55), 15: (10800, 150, 0.50),
    16: (11200, 130, 0.60), 17: (11200, 150, 0.15),
}
MB01_GROUP, MB01_SPLIT = dict(count=2, childHP=2200), dict(childCount=2, childHP=1000, childDamage=110)
#  boss: hit points, attack, hits per second, seconds of one rage (nothing hurts it then). B13 is away more than half of the time
#  Don't copy two rages from tools/danger: B8's lasts until the player has killed its healers, and B15's shield lasts 3 s longer
BOSSES = {
    1: (15500, 225, 0.70, 4), 2: (19500, 190, 0.80, 9), 3: (20000, 200, 0.45, 11), 4: (21000, 150, 0.45, 11),
    5: (22500, 230, 0.15, 14), 6: (25000, 155, 0.50, 14), 7: (22500, 200, 0.35, 13), 8: (17000, 130, 0.10, 8),
    9: (22500, 190, 0.50, 11), 10: (22500, 200, 0.35, 10), 11: (22500, 55, 0.80, 10), 12: (22500, 230, 0.25, 10),
    13: (12500, 200, 0.60, 10), 14: (22500, 65, 0.50, 11), 15: (22500, 180, 0.95, 5),
}
GUARDIAN_SCORE = {MINIBOSS: 100, BOSS: 200}
BOSS_PHASES = (100, 70, 40)                                                    # percent of hit points: two rages

# ======================================================================================================================
# 3. THE CAMPAIGN. Difficulty of a wave = the zone's power x its trim x ramp.
#    The assets split it: difficultMultiplier only grows a little from zone to zone, because it also multiplies battle-pass
#    points and the enemies of a ship trial.
# ======================================================================================================================
RAMP = (0.55, 1.0)              # difficulty of a zone's first and last wave, as a share of the power that the zone asks for
MINIBOSS_GROWTH = (0.5, 0.1)    # miniboss waves: difficulty x (first + second x the ship's level in the run)
LEVEL_COINS = 1.08              # a fighting wave gives this share of what the ship's next in-run level needs
#  power: the ship's strength for which the zone is made. trim: corrects the difficulty after tests/pilot/soak --zone N
#  waves: N enemies, C treasure chests, T traps, M miniboss, S angel, B boss. Species join one by one.
ZONES = [
    dict(name="Quiet Orbit", power=1.2, trim=1.1, worth=1.0, treasure=250, waves="NNCNMNSB",
         species=[1, 5, 3, 2], traps=[1], minibosses=[1, 2], boss=1),
    dict(name="Rust Belt", power=1.8, trim=1.35, worth=1.1, treasure=300, waves="NNCNMNTNSB",
         species=[3, 5, 4, 7, 11], traps=[1, 3], minibosses=[2, 6], boss=2),
    dict(name="Ember Drift", power=4.0, trim=1.15, worth=1.2, treasure=640, waves="NNCNMTNNMNSB",
         species=[2, 4, 6, 8, 11, 16], traps=[1, 2], minibosses=[3, 5], boss=3),
    dict(name="Glass Nebula", power=7.5, trim=1.08, worth=1.3, treasure=1440, waves="NNCNMNTNMNNSB",
         species=[3, 7, 9, 10, 12, 17], traps=[2, 3], minibosses=[4, 7], boss=4),
    dict(name="Iron Halo", power=15.5, trim=1.18, worth=1.4, treasure=3200, waves="NNCNMNNTNMNSB",
         species=[4, 6, 8, 13, 14, 16], traps=[2, 4], minibosses=[8, 11], boss=5),
    dict(name="The Last Light", power=30.5, trim=1.08, worth=1.5, treasure=6400, waves="NNCNMNNTNMNMSB",
         species=[7, 9, 10, 13, 14, 15, 17], traps=[3, 4], minibosses=[12, 13, 14], boss=6),
]
CHEST_ODDS, TREASURE_SHARE = (80, 15, 5), (0.10, 0.20, 0.40)                   # percent; of the treasure, per chest
#  percent of Normal, Elite and Champion, traps in the wave; later waves and zones use later rows
ODDS = {"A": (100, 0, 0, 0), "B": (88, 12, 0, 0), "C": (78, 20, 2, 1), "D": (70, 25, 5, 1), "E": (62, 30, 8, 2)}
#  events that change a wave from run to run; later rows are for a ship that has grown more in the run.
#  added hit points, attack, number, size (0.3 = 30 % more)
EVENTS = {
    1: {"Plated": (0.55, 0, 0, 0), "Swarm": (0.20, -0.10, 0.35, -0.1), "Giants": (0.80, 0.10, -0.20, 0.3)},
    2: {"Plated": (1.00, 0, 0, 0), "Swarm": (0.50, -0.10, 0.35, -0.1), "Giants": (1.40, 0.10, -0.20, 0.3)},
    3: {"Plated": (1.30, 0, 0, 0), "Swarm": (0.80, -0.10, 0.35, -0.1), "Giants": (1.80, 0.10, -0.20, 0.3)},
    4: {"Plated": (1.60, 0, 0, 0), "Swarm": (1.10, -0.10, 0.35, -0.1), "Giants": (2.20, 0.10, -0.20, 0.3)},
}

# ======================================================================================================================
# 4. THE SHIP IN A RUN: shot patterns and upgrades (mods)
# ======================================================================================================================
FLAT, ADD = 0, 1                                                               # StatModType
#  damage: of one bullet, as a share of the ship's attack. bullets, and the lists in `more`, have a value for 0 to 4 bullet-up
#  cards. Each card makes the whole volley BULLET_UP times as strong, and the bullets share the damage. So a new bullet must fly
#  between the others, not farther out: otherwise a card would lower the damage to a lone enemy. tests/mods/gains_test.cpp
#  measures it. one, crowd: the share of the bullets that hit (assumed).
BULLET_UP = 1.2
PATTERNS = {
    "Basic": dict(speed=6.06, bullets=(1, 1, 1, 1, 1), damage=0.4, one=1.0, crowd=1.0, more=dict(speedBullet=28)),
    "Double": dict(speed=6.06, bullets=(2, 4, 6, 8, 10), damage=0.28, one=1.0, crowd=0.95,
                   more=dict(speedBullet=28, halfDistanceBase=[0.5, 0.17, 0.14, 0.11, 0.09],
                             distanceUpgradeX=[0.34, 0.34, 0.28, 0.22, 0.18], distanceUpgradeY=[0.03, 0.03, 0.15, 0.2, 0.25])),
    "Splitter": dict(speed=5.05, bullets=(4, 6, 8, 10, 12), damage=0.16, one=0.8, crowd=0.85,
                     more=dict(speedBullet=28, spreadAngle=[2.5, 1.67, 1.25, 1, 0.83])),
    "Gatling": dict(speed=12, bullets=(1, 2, 3, 4, 5), damage=0.281, one=1.0, crowd=0.9, more=dict(speedBullet=28, spreadAngle=5)),
    # some ships start with these patterns, and no card gives them
    "ShotGun": dict(speed=4.3, bullets=(4, 4, 6, 6, 8), damage=0.154, one=0.75, crowd=0.85,
                    more=dict(speedBullet=26, spreadAngle=6, distance=[(3, 6), (3, 6), (2, 4), (2, 4), (1.5, 3)], speedRange=(22, 32))),
    "TwistedPlasma": dict(speed=5.05, bullets=(2, 2, 4, 4, 6), damage=0.267, one=0.9, crowd=0.95,
                          more=dict(speedBullet=22, halfDistanceBase=0.1, distanceUpgradeX=0.1, distanceUpgradeY=0.03,
                                    cycleBase=1.2, amplitudeBase=1.0, cycleRange=(0.9, 1.6), amplitudeRange=(0.4, 0.9))),
    "X": dict(speed=4.3, bullets=(1, 1, 2, 2, 3), damage=0.35, one=0.45, crowd=0.6,
              more=dict(speedBullet=22, angleStart=15, angleDistance=[20, 20, 20, 20, 8])),
    # patterns that replace Splitter, Double and Gatling for some ships, and are as strong
    "Scatter": dict(like="ShotGun", speed=4.3, bullets=(4, 6, 8, 10, 12), damage=0.2, one=0.75, crowd=0.85,
                    more=dict(speedBullet=26, spreadAngle=14, distance=[(3, 6), (2, 4), (1.5, 3), (1.2, 2.4), (1, 2)], speedRange=(22, 32))),
    "Braid": dict(like="TwistedPlasma", speed=6.06, bullets=(2, 4, 6, 8, 10), damage=0.28, one=1.0, crowd=0.95,
                  more=dict(speedBullet=26, halfDistanceBase=[0.2, 0.14, 0.11, 0.09, 0.08],
                            distanceUpgradeX=[0.28, 0.28, 0.22, 0.18, 0.16], distanceUpgradeY=[0.03, 0.03, 0.15, 0.2, 0.25],
                            cycleBase=1.6, amplitudeBase=0.9, cycleRange=(1.2, 2.0), amplitudeRange=(0.3, 0.8))),
    "Flock": dict(like="Gatling", speed=12, bullets=(1, 2, 3, 4, 5), damage=0.281, one=1.0, crowd=0.9,
                  more=dict(speedBullet=28, spreadAngle=14)),          # homing bullets would soon hide behind each other
    # a turret that copies the Twin Guns, the Fan or the Gatling: it has its own fire rate, and each bullet is as strong as the turret
    "TurretDouble": dict(like="Double", bullets=(2, 2, 4, 4, 6), more=dict(halfDistanceBase=0.5, distanceUpgradeX=0.15, distanceUpgradeY=0.03)),
    "TurretFan": dict(like="Splitter", bullets=(2, 2, 4, 4, 6), more=dict(spreadAngle=7)),
    "TurretGatling": dict(like="Gatling", bullets=(2, 2, 3, 3, 4), more=dict(spreadAngle=5)),
}
PATTERN_TEMPLATES = {"Basic": "single", "Double": "double", "Splitter": "fan", "Gatling": "gatling", "ShotGun": "shotgun",
                     "TwistedPlasma": "plasma", "X": "x", "Scatter": "scatter", "Braid": "braid", "Flock": "flock"}    # in weapons/patterns/
FOCUS = (1.12, 1.06)                                                           # the Focus card: fire rate, damage
SHIP_CRIT_CHANCE, SHIP_SAFE_AFTER_HIT = 10, 1                                  # percent; the seconds that it can't be hurt, times two

LOW, MED, HIGH = 1, 2, 3
OFFER = ((LOW,), (MED,), (MED, HIGH))                                          # rarities that each card draws from
BULLET_UP_CHANCES = (80, 50, 30, 20)                                           # percent, by how often it was taken
SPECIAL_CARDS = (13, 51, 31)                                                   # every third reroll offers one, until the player has taken one


def mod(value, kind=ADD):
    """Makes a modifier. A plain number is a flat one."""
    if kind not in (FLAT, ADD):
        raise ValueError(f"write mod({value}.{kind}), with a point")
    value = int(value) if value == int(value) else value
    return value if kind == FLAT else {"Value": value, "Type": "PercentAdd"}


#  id, class, name, text, rarity, how often (0: no limit), from account level, conditions, fields
MODS = [
    (1, "BulletUpModData", "Bullet Up", "Your gun fires more bullets", HIGH, 4, 0, {}, {}),
    (2, "AttackUpModData", "Sharper Rounds", "Attack +20%", LOW, 0, 0, {}, {"attackStat": mod(0.2)}),
    (3, "AttackSpeedUpModData", "Quick Trigger", "Fire rate +18%", LOW, 0, 0, {}, {"attackSpeedStat": mod(0.18)}),
    (4, "CriticalStrikeModData", "Weak Spots", "Critical chance +22%", MED, 4, 0, {}, {"addCritChance": mod(22, FLAT)}),
    (5, "SuperShotModData", "Heavy Bullets", "Bullets are larger and hit 25% harder", MED, 1, 0, {},
     {"bulletSizePercent": mod(0.3), "bulletDamagePercent": mod(0.25)}),
    (6, "BurnShotModData", "Burning Shots", "Hits set enemies on fire for 3 s", MED, 1, 1, {},
     {"duration": 3, "deltaBurn": 0.5, "damagePercent": 0.7}),
    (7, "BlastShotModData", "Blast Shots", "20% of your hits explode", MED, 1, 0, {},
     {"chance": 20, "radius": 2.2, "damagePercent": 0.8, "numberPreload": 10, "explosioner": "bullets/player/blast"}),
    (8, "DeadSpreadModData", "Shrapnel", "45% of your kills scatter 8 bullets", MED, 1, 5, {},
     {"chance": 45, "bulletSpeed": 12, "bulletAcceler": 0, "numberDirection": 8, "damagePercent": 8, "numberPreload": 40,
      "bullet": "bullets/player/shrapnel"}),
    (9, "DeathExplosionModData", "Chain Reaction", "40% of your kills explode", MED, 1, 2, {},
     {"chance": 40, "radius": 3, "damagePercent": 15, "numberPreload": 8, "explosioner": "bullets/player/death-blast"}),
    (10, "LifeLeechModData", "Salvage", "Each kill repairs 0.4% of your hull", MED, 1, 0, {}, {"hpPercent": 0.004}),
    (11, "LevelupHealModData", "Second Wind", "Each level repairs 8% of your hull", LOW, 1, 0, {}, {"healPercent": 0.08}),
    (12, "MaxHpUpModData", "Thicker Hull", "Maximum hull +20%", LOW, 0, 0, {}, {"maxHp": mod(0.2)}),
    (13, "ProtectShiledModData", "Phase Bubble", "Nothing hurts you for 3 s out of every 13", HIGH, 1, 0, {"not": [51]},
     {"durantion": 3, "countdown": 10}),
    (14, "ShieldDurationModData", "Longer Phase", "The bubble lasts 1.5 s longer", MED, 3, 6, {"need": [13]},
     {"durationTime": mod(1.5, FLAT)}),
    (15, "ShieldCountdownModData", "Faster Phase", "The bubble returns 25% sooner", LOW, 3, 6, {"need": [13]},
     {"countdownTime": mod(-0.25)}),
    (16, "CriticalDamageModData", "Deep Cuts", "Critical damage +60%", LOW, 0, 0, {}, {"critDamage": mod(0.6, FLAT)}),
    (17, "MoreHealingModData", "Good Tools", "Wrenches, kills and levels repair 40% more", LOW, 0, 4, {}, {"addHealing": mod(0.4, FLAT)}),
    (18, "RegenerationModData", "Nanites", "Unless hit, repairs 1% of your hull every 4 s", MED, 0, 3, {},
     {"percentHeal": 0.01, "timeCountdown": 6, "timeDuration": 4}),
    (19, "FocusModData", "Focus", "Fire faster and harder, critical chance +10%", MED, 1, 7, {},
     {"bulletSizePercent": mod(0.15), "bulletCritChancePercent": mod(10, FLAT)}),
    (20, "BurnLongerModData", "Slow Burn", "Fire lasts 80% longer", LOW, 3, 1, {"need": [6]},
     {"burnDuration": mod(0.8)}),
    (21, "BurnStackModData", "Wildfire", "2 more fires can burn on one enemy", MED, 2, 1, {"need": [6]}, {"addBurnStack": 2}),
    (22, "SniperModData", "Marksman", "5% of critical hits destroy a lesser enemy", MED, 2, 8, {}, {"percentOneShot": 0.05}),
    (23, "BurnStrengthModData", "White Heat", "Fire damage +80%", LOW, 3, 1, {"need": [6]}, {"burnDmg": mod(0.8)}),
    (24, "StrongerBlastModData", "Strong Blasts", "Blast damage +80%", LOW, 3, 9, {"need": [7]},
     {"blastDmg": mod(0.8)}),
    (25, "LargeBlastModData", "Wide Blasts", "Blast radius +40%", LOW, 3, 9, {"any": [7, 50]},
     {"radius": mod(0.4)}),
    (26, "DeathBurnModData", "Spreading Fire", "80% of your kills set neighbours on fire", MED, 1, 10, {"need": [6]},
     {"chance": 80, "radius": 3.5}),
    (27, "SpreadEffectModData", "Live Shrapnel", "Shrapnel burns and explodes like your shots", MED, 1, 11, {"need": [8]}, {}),
    (28, "WallShieldModData", "Moving Wall", "A wall sweeps across the middle and stops bullets", MED, 1, 12, {},
     {"hp": 50000, "damage": 1000, "timeReborn": 6, "speed": 4}),
    (29, "ShieldHPModData", "Strong Wall", "Wall hull +100%", LOW, 3, 12, {"need": [28]}, {"hpBuff": [mod(1)] * 3}),
    (30, "ShieldBlowModData", "Bursting Wall", "The wall explodes when it breaks", MED, 1, 13, {"need": [28]},
     {"percentDamage": 10, "radius": 4}),
    (31, "ExtraLifeModData", "Spare Hull", "Come back once with a full hull", HIGH, 1, 3, {}, {}),
    (32, "OverheatModData", "Overheat", "The more damaged you are, the harder you hit", MED, 1, 5, {}, {}),
    (33, "ReflectiveShieldModData", "Mirror Shield", "Your shield strikes back with lightning", LOW, 1, 14, {"any": [13, 51]},
     {"percentDamage": 10}),
    (34, "ShieldBlowDamageModData", "Shield Burst", "Your shield explodes when it breaks", LOW, 3, 15, {"need": [51]},
     {"damageModifier": [mod(1)] * 3}),
    (35, "ProtectSatelliteModData", "Satellites", "Two satellites circle you and stop bullets", MED, 1, 4, {},
     {"rotateSpeed": -200, "distanceWithShip": 1}),
    (36, "SatelliteQuantityModData", "More Satellites", "Two more satellites circle you", MED, 1, 4, {"need": [35]}, {}),
    (37, "SatelliteRangeModData", "Wide Orbit", "Satellites cut 30% farther out, later 50%", LOW, 2, 10, {"need": [48]},
     {"range": [0.3, 0.5]}),
    (38, "SatelliteRotationModData", "Fast Orbit", "Satellites circle 60% faster", LOW, 3, 4, {"need": [35]},
     {"speedRotationPercent": 0.6}),
    (39, "SatelliteSpeedModData", "Eager Satellites", "Satellites dart twice as often", LOW, 3, 16, {"need": [49]},
     {"delayTimePercent": 0.5}),
    (40, "TurretModData", "Turret", "A turret fights beside you", MED, 1, 2, {},
     {"percentDamage": 0.35, "percentHP": 0.5, "maxTurretCount": 3, "fireRate": 1, "timeReborn": 8,
      "appearPos": {"pointTopRight": [0.9, 0.5], "pointBotLeft": [0.1, 0.15]}, "turret": "turrets/turret"}),
    (41, "TurretQuantityModData", "Another Turret", "One more turret joins you", MED, 2, 6, {"need": [40]}, {}),
    (42, "TurretCountdownModData", "Spare Parts", "Turrets return 20% sooner", LOW, 3, 7, {"need": [40]},
     {"timeReborn": mod(-0.2)}),
    (43, "TurretDamageModData", "Turret Cannons", "Turrets gain 15% of your attack", LOW, 5, 7, {"need": [40]}, {"damage": mod(0.15, FLAT)}),
    (44, "TurretHPModData", "Turret Armour", "Turrets gain 30% of your hull", LOW, 3, 8, {"need": [40]}, {"hp": mod(0.3, FLAT)}),
    (45, "TurretFireRateModData", "Turret Loader", "Turrets reload 30% sooner", LOW, 0, 8, {"need": [40]},
     {"fireRate": mod(0.3, FLAT)}),
    (46, "TurretPatternModData", "Turret Link", "Turrets copy your bullet pattern", MED, 1, 17, {"need": [40]}, {}),
    (47, "TurretShieldModData", "Turret Shield", "Your shield moves to your turrets", LOW, 1, 22,
     {"need": [40], "any": [13, 51], "not": [57]}, {}),
    (48, "AssaultSatelliteModData", "Blade Satellites", "Satellites cut what they touch", MED, 1, 10, {"need": [35]},
     {"percentColliderDamage": 2}),
    (49, "AutomaticSatelliteModData", "Hunter Satellites", "Satellites dart at enemies", MED, 1, 16, {"need": [35]},
     {"timeDelay": 2, "speed": 12, "percentDamage": 1.5}),
    (50, "FireballSatelliteModData", "Fireball Satellites", "50% of satellite cuts explode", HIGH, 1, 18, {"need": [48]},
     {"chance": 50, "radius": 2.5, "damagePercent": 3, "explosioner": "bullets/player/fireball-blast"}),
    (51, "EnergyShieldModData", "Energy Shield", "Stops one shot, and returns after 45 s", HIGH, 1, 7, {"not": [13]},
     {"hp": 50, "dodgeRate": 0, "timeReborn": 45}),
    (52, "OffenseAuraModData", "Burning Aura", "Enemies near you take damage", MED, 1, 13, {},
     {"deltaTime": 0.5, "percentDamage": 0.8, "radius": 4.5}),
    (53, "AuraDamageModData", "Hotter Aura", "The aura gains 50% of your attack", LOW, 5, 13, {"need": [52]}, {"percentDamage": 0.5}),
    (54, "AuraFrequencyModData", "Pulsing Aura", "The aura strikes a third more often", MED, 3, 14, {"need": [52]},
     {"decreasePercentTime": 0.25}),
    (55, "AuraRadiusModData", "Wide Aura", "Aura radius +30%", LOW, 3, 14, {"need": [52]}, {"percentRadiusModifier": 0.3}),
    (56, "ShieldBlowAOEModData", "Wide Burst", "Your shield breaks in a wide explosion", LOW, 3, 15, {"need": [51]},
     {"radiusModifier": [mod(0.5)] * 3}),
    (57, "DroneShieldModData", "Drone Shield", "Your shield moves to your drones", LOW, 1, 24, {"any": [13, 51], "not": [47]},
     {}),
    (58, "DroneDamageModData", "Drone Cannons", "Drones hit 20% harder, later 30% and 40%", LOW, 3, 19, {},
     {"damage": [mod(0.2), mod(0.3), mod(0.4)]}),
    (59, "DroneFireRateModData", "Drone Loader", "Drones fire 20% faster, later 30% and 40%", LOW, 3, 19, {},
     {"fireRate": [mod(0.2), mod(0.3), mod(0.4)]}),
    (60, "DroneHPModData", "Drone Armour", "Drone hull +30%, later 50% and 70%", LOW, 3, 20, {},
     {"hp": [mod(0.3), mod(0.5), mod(0.7)]}),
    (61, "DroneRespawnModData", "Drone Hangar", "Drones return 20% sooner", LOW, 2, 20, {},
     {"cooldown": mod(-0.2)}),
]
CARDS = {card[0]: card for card in MODS}
#  never drawn: Spare Hull comes only as a special card or from the wheel, so that one lucky card doesn't decide a run
NOT_DRAWN = (31,)
PATTERN_MODS = [(1001, "Double", "Twin Guns", "Fire streams side by side", "Double"),
                (1002, "Tripple", "Fan", "Fire a fan of bullets", "Splitter"), (1003, "Gatling", "Gatling", "Fire a dense, fast stream", "Gatling")]
HIT_EVERY = 15                                                                 # seconds between two hits on a casual player
#  What a card is worth in the fight, computed from its own fields where they matter. Added shares of attack, speed,
#  bullet (damage) and hull; crit in points; critical damage. add, crowd: ship attacks per second on one enemy, on a
#  crowd. guard: share of the hits that no longer hurt. heal: share of the hull per wave. 0.28: attack share of a bullet.
EFFECTS = {
    "BulletUpModData": lambda f: {"up": 1},
    "AttackUpModData": lambda f: {"attack": f["attackStat"]},
    "AttackSpeedUpModData": lambda f: {"speed": f["attackSpeedStat"]},
    "CriticalStrikeModData": lambda f: {"crit": f["addCritChance"]},
    "CriticalDamageModData": lambda f: {"critical": f["critDamage"]},
    "SuperShotModData": lambda f: {"bullet": f["bulletDamagePercent"]},
    "FocusModData": lambda f: {"focus": 1, "crit": f["bulletCritChancePercent"]},
    "OverheatModData": lambda f: {"bullet": 0.25},                             # the hull is three quarters full on average
    "SniperModData": lambda f: shots(0, 0, 16 * f["percentOneShot"]),
    "BurnShotModData": lambda f: shots(2 * f["damagePercent"] * 0.28 * 0.5 / f["deltaBurn"], 2),
    "BurnStackModData": lambda f: shots(0.4, 1.5),
    "BurnStrengthModData": lambda f: shots(0.4 * f["burnDmg"], 2),
    "BurnLongerModData": lambda f: shots(0, 0, 0.6 * f["burnDuration"]),
    "DeathBurnModData": lambda f: shots(0, 0, f["chance"] / 100),
    "BlastShotModData": lambda f: shots(12 * f["chance"] / 100 * f["damagePercent"] * 0.28, 1.75),
    "StrongerBlastModData": lambda f: shots(0.54 * f["blastDmg"], 1.75),
    "LargeBlastModData": lambda f: shots(0, 0, 1.2 * f["radius"]),
    "DeadSpreadModData": lambda f: shots(0, 0, 0.5 * f["chance"] / 100 * f["numberDirection"] * 0.25 * f["damagePercent"] * 0.28),
    "SpreadEffectModData": lambda f: shots(0, 0, 0.5),
    "DeathExplosionModData": lambda f: shots(0, 0, 0.5 * f["chance"] / 100 * 1.2 * f["damagePercent"] * 0.28),
    "TurretModData": lambda f: shots(2 / f["fireRate"] * f["percentDamage"], 1),
    "TurretQuantityModData": lambda f: shots(0.7, 1),
    "TurretDamageModData": lambda f: shots(2 * f["damage"], 1),
    "TurretFireRateModData": lambda f: shots(0.7 * f["fireRate"], 1),
    "TurretCountdownModData": lambda f: shots(-0.3 * f["timeReborn"], 1),       # a turret is away a third of the time
    "TurretHPModData": lambda f: shots(0.3 * f["hp"], 1),
    "TurretShieldModData": lambda f: shots(0.1, 1),
    "TurretPatternModData": lambda f: shots(0.5, 1.4),
    "OffenseAuraModData": lambda f: shots(0.1, 0, f["percentDamage"] / f["deltaTime"] * 0.6),
    "AuraDamageModData": lambda f: shots(0, 0, f["percentDamage"]),
    "AuraFrequencyModData": lambda f: shots(0, 0, 0.4),
    "AuraRadiusModData": lambda f: shots(0, 0, 0.4),
    "AssaultSatelliteModData": lambda f: shots(0.1, 0, 0.4 * f["percentColliderDamage"]),
    "AutomaticSatelliteModData": lambda f: shots(f["percentDamage"] / f["timeDelay"], 1),
    "FireballSatelliteModData": lambda f: shots(0, 0, 1.2 * f["chance"] / 100 * f["damagePercent"]),
    "SatelliteRotationModData": lambda f: {"guard": 0.04},
    "SatelliteRangeModData": lambda f: shots(0, 0, 0.3),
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
NOT_SIMULATED = (57, 58, 59, 60, 61)                                           # the drones' cards


def shots(one, times=0, crowd=0):
    """The extra damage per second on one enemy, and on a crowd."""
    return {"add": one, "crowd": crowd or one * times}

# ======================================================================================================================
# 5. POWER THAT LASTS BEYOND A RUN: ships, gear slots, gear, abilities
# ======================================================================================================================
COIN, GEM, ENERGY, KEY, ELITE_KEY, PASS, REROLL = 1, 2, 3, 111, 112, 113, 114
MATERIALS, ANY_MATERIAL = (900, 901, 902, 903, 904), 906
SHIP_ITEM = 1000                                                               # item 1000 + ship id unlocks the ship

#  attack, hull: at level 1. aim, crowd: how much its kind of bullet is worth on one enemy and on a crowd (assumed).
#  pattern: its shot pattern until the first card. instead: patterns that replace those that the first card gives to others.
#  trait: the words around the value of its first special.
#  A later ship starts weaker than an older one that was raised, but its first levels are cheap (CATCH_UP): on the day on
#  which it can be bought, that day's coins make it at least as strong.
#  A save finds a ship by its place in this list. Don't delete or move ships, and add new ships at the end.
SHIP_GROWTH, EVOLUTION = 1.055, 1.10                                           # each level; once more at levels 20, 40 and 60
SHIPS = [
    dict(id=1, name="Lark", kind="front", pattern="Basic", attack=100, hull=1500, account=1, price=(COIN, 0),
         aim=1.00, crowd=1.00, special={}, trait=("", "No tricks"), instead={},
         text="Plain, honest, straight ahead."),
    dict(id=2, name="Shrike", kind="pierce", pattern="Basic", attack=115, hull=1725, account=6, price=(COIN, 6000),
         aim=1.00, crowd=1.15, special={"PierceStack": 2}, trait=("Pierces ", "enemies"), instead={},
         text="Its bullets pass through enemies."),
    dict(id=3, name="Heron", kind="homing", pattern="X", attack=115, hull=1725, account=8, price=(GEM, 500),
         aim=1.12, crowd=1.00, special={"timeHoming": 2, "turnHoming": 400}, trait=("Hunts for ", "seconds"), instead={"Double": "Braid", "Splitter": "Scatter", "Gatling": "Flock"},
         text="Its bullets find their own way."),
    dict(id=4, name="Swift", kind="bounce", pattern="ShotGun", attack=190, hull=2850, account=16, price=(COIN, 15000),
         aim=1.00, crowd=1.20, special={"Bounce": 2}, trait=("Leaps to ", "more enemies"), instead={"Splitter": "Scatter"},
         text="Its bullets leap to the next enemy."),
    dict(id=5, name="Kestrel", kind="twisted", pattern="TwistedPlasma", attack=400, hull=6000, account=25,
         price=(GEM, 600), aim=1.00, crowd=1.20, special={"BulletFadeTimeLife": 1}, trait=("Pierces all, fades after ", "s"), instead={"Double": "Braid"},
         text="Its shots weave through every enemy."),
    dict(id=6, name="Petrel", kind="lightning", pattern="Basic", attack=800, hull=12000, account=35,
         price=(COIN, 80000), aim=1.00, crowd=1.30, special={"Bounce": 3}, trait=("Jumps to ", "more enemies"), instead={},
         text="Lightning jumps from hull to hull."),
]
#  by a ship's kind: what its info button says
SHIP_SHOTS = {
    "front": "Its bullets fly straight ahead, and each stops at the first enemy that it hits.",
    "pierce": "Its bullets fly on through what they hit. Best against enemies in a line.",
    "homing": "Its bullets turn towards an enemy, so you can dodge and still hit.",
    "bounce": "After a hit, its bullets go on to another enemy. Best against a crowd.",
    "twisted": "Two streams of plasma wind around each other and sweep a wider lane.",
    "lightning": "A hit sends lightning on from one enemy to the next. Best against a crowd.",
}
SHIP_SPECIALS = ((1, 0.00), (10, 0.04), (20, 0.08), (30, 0.12), (40, 0.16), (50, 0.20), (60, 0.25))  # attack and hull
#  prices grow with the level and with its square; the levels of a stronger ship cost more in proportion to its strength
SHIP_LEVELS, SHIP_COIN = 60, (220, 13)
CATCH_UP = (12, 0.2)                                                           # a later ship's first enhancements, and their share of the price
SLOT_LEVELS, SLOT_COIN, SLOT_MATERIAL = 100, (130, 9), (4, 0)
#  by gear type: name, material, what a level gives: stat event, kind, at level 1, growth of the next levels' steps
SLOTS = {
    "Weapon":     ("Weapon", 900, [("Attack", FLAT, 3, 1.055)]),
    "Shield":     ("Shield", 901, [("Hp", FLAT, 45, 1.055)]),
    "Reactor":    ("Core", 902, [("AttackSpeed", FLAT, 0.005, 1)]),
    "Propulsion": ("Engine", 903, [("DamageReduction", FLAT, 0.002, 1)]),
    "Drone1":     ("Left drone", 904, [("DroneHp", FLAT, 60, 1.055), ("DroneAttack", FLAT, 5, 1.055)]),
    "Drone2":     ("Right drone", 904, [("DroneHp", FLAT, 60, 1.055), ("DroneAttack", FLAT, 5, 1.055)]),
}
GEAR_TYPES = list(SLOTS)[:4]                                                   # without the drones
RANK_NAMES = ("Basic", "Common", "Rare", "Elite", "Legend")
#  what a gear can carry: name, stat event, kind, value by rank, unit, worth to a player who compares (power per unit)
#  A save finds a gear's stats by their numbers. Don't delete stats, and don't change their numbers.
GEAR_STATS = {
    1:  ("Attack",             "Attack",          ADD,  (0.03, 0.05, 0.08, 0.12, 0.17), "%", 1),
    2:  ("Hull",               "Hp",              ADD,  (0.03, 0.05, 0.08, 0.12, 0.17), "%", 1),
    3:  ("Damage reduction",   "DamageReduction", FLAT, (0.010, 0.014, 0.018, 0.023, 0.030), "%", 1.1),
    4:  ("Critical chance",    "CritRate",        FLAT, (2, 3, 5, 7, 10), "points", 0.007),
    5:  ("Critical damage",    "CritDamage",      FLAT, (0.05, 0.08, 0.12, 0.18, 0.26), "%", 0.15),
    6:  ("Fire rate",          "AttackSpeed",     FLAT, (0.02, 0.03, 0.05, 0.07, 0.10), "%", 1),
    7:  ("Bullet size",        "BulletSize",      FLAT, (0.04, 0.06, 0.09, 0.13, 0.18), "%", 0.1),
    8:  ("Evasion",            "DodgeRate",       FLAT, (1, 1, 1, 2, 2), "points", 0.011),
    9:  ("Repair strength",    "RecoverHP",       FLAT, (0.05, 0.08, 0.12, 0.18, 0.26), "%", 0.2),
    10: ("Faster cards",       "Exp",             FLAT, (0.02, 0.03, 0.05, 0.07, 0.10), "%", 0.15),
    11: ("Coins in runs",      "Chip",            FLAT, (0.04, 0.06, 0.10, 0.15, 0.22), "%", 0.1),
    12: ("Energy limit",       "MaxEnergy",       FLAT, (1, 1, 2, 3, 4), "", 0.001),
}
#  other stats that screens show, of slots and drones
MORE_STATS = {21: ("Drone hull", "DroneHp", ""), 22: ("Drone attack", "DroneAttack", ""), 23: ("Drone damage", "DroneAttackPercent", "%"),
              24: ("Drone hull", "DroneHPPercent", "%"), 25: ("Drone critical chance", "DroneCritChance", "points"), 26: ("Drone bullet size", "DroneBulletSize", "%"),
              27: ("Drone volleys a second", "DroneFirerate", ""), 28: ("Attack", "Attack", ""), 29: ("Hull", "Hp", ""),
              30: ("Drone critical damage", "DroneCritDamage", "%"), 31: ("Drone bullet speed", "DroneBulletSpeed", "")}
#  A drone takes a rank's value twice where its stat starts at 0, and its guns' clock runs at double speed.
#  DRONES has the single value; the screens show the total.
COUNTS_TWICE = ("DroneFirerate", "DroneAttackPercent", "DroneHPPercent", "DroneCritChance", "DroneBulletSpeed", "DroneBulletSize")
#  The stat events that gear, slots, abilities and drones can use, and the name of each event's file
STAT_FILES = {"Attack": "attack", "Hp": "hull", "DamageReduction": "damage-reduction", "CritRate": "crit-chance", "CritDamage": "crit-damage",
              "AttackSpeed": "fire-rate", "BulletSpeed": "bullet-speed", "BulletSize": "bullet-size", "DodgeRate": "evasion",
              "BurnDamage": "burn-damage", "BurnTime": "burn-time", "BurnStack": "burn-stacks", "BlastRadius": "blast-radius",
              "Exp": "run-experience", "Chip": "run-coins", "RecoverHP": "repairs", "MaxEnergy": "energy-limit",
              "DroneHp": "drone-hull", "DroneAttack": "drone-power", "DroneAttackPercent": "drone-damage", "DroneHPPercent": "drone-strength",
              "DroneCritChance": "drone-crit-chance", "DroneCritDamage": "drone-crit-damage", "DroneFirerate": "drone-fire-rate",
              "DroneBulletSpeed": "drone-bullet-speed", "DroneBulletSize": "drone-bullet-size", "DroneCooldown": "drone-return",
              "DroneBlastRadiusPercent": "drone-blast-radius"}
#  id (20xx, 21xx, 22xx, 23xx by type): name, its first stat
#  A save finds gear by its id. Don't delete gear, and don't change its id.
GEAR = {
    2001: ("Pulse Emitter", 1), 2002: ("Needle Array", 4), 2003: ("Rapid Coil", 6), 2004: ("Breaker Lens", 5), 2005: ("Wide Bore", 7),
    2101: ("Plate Field", 2), 2102: ("Damper", 3), 2103: ("Mirage Veil", 8), 2104: ("Mender", 9), 2105: ("Bulwark", 2),
    2201: ("Fusion Core", 1), 2202: ("Scholar Core", 10), 2203: ("Magnet Core", 11), 2204: ("Lens Core", 5), 2205: ("Reserve Core", 12),
    2301: ("Slipstream", 8), 2302: ("Long Hauler", 2), 2303: ("Afterburner", 6), 2304: ("Ion Sails", 3), 2305: ("Gyro Drive", 4),
}
#  drone: name, attack, hull, seconds to return, five stats by rank (see COUNTS_TWICE).
#  The screens show the nth stat as coming with the nth rank, so it is 0 below that rank.
#  A save finds a drone by its id. Don't delete drones, and don't change their ids.
EVERY_DRONE = {"DroneHPPercent": (0.02, 0.05, 0.08, 0.12, 0.16), "DroneAttackPercent": (0, 0.10, 0.25, 0.45, 0.70)}
DRONES = {
    2401: ("Gunner", 24, 750, 12, {**EVERY_DRONE, "DroneCritChance": (0, 0, 4, 6, 9), "DroneCritDamage": (0, 0, 0, 0.10, 0.20), "DroneBulletSpeed": (0, 0, 0, 0, 3)}),
    2402: ("Bomber", 30, 750, 14, {**EVERY_DRONE, "DroneHPPercent": (0.03, 0.05, 0.10, 0.20, 0.30),
                                   "DroneBulletSize": (0, 0, 0.08, 0.12, 0.16), "DroneBulletSpeed": (0, 0, 0, 2, 3), "DroneCritChance": (0, 0, 0, 0, 3)}),
    2403: ("Beamer", 18, 700, 14, {**EVERY_DRONE, "DroneBulletSize": (0, 0, 0.08, 0.12, 0.16), "DroneCritChance": (0, 0, 0, 2, 3), "DroneCritDamage": (0, 0, 0, 0, 0.20)}),
    2404: ("Twin", 22, 700, 12, {**EVERY_DRONE, "DroneFirerate": (0, 0, 0.20, 0.30, 0.45), "DroneBulletSpeed": (0, 0, 0, 2, 3), "DroneCritChance": (0, 0, 0, 0, 3)}),
}
GEAR_POOL = list(GEAR) + list(DRONES)                                          # the 20 that are no drones first
#  ability: name, gear stat, value per level. A purchase raises a random one; the nth costs 500 x n coins
#  A save finds an ability by its place in this list. Don't delete or move abilities, and add new abilities at the end.
ABILITY_LEVELS = 10
ABILITIES = [("Gunnery", 1, 0.04), ("Armour", 2, 0.04), ("Sharp Eye", 4, 3), ("Demolition", 5, 0.08), ("Fast Hands", 6, 0.025),
             ("Hardening", 3, 0.01), ("Reflexes", 8, 1), ("Field Repair", 9, 0.08), ("Study", 10, 0.04), ("Trade", 11, 0.06),
             ("Large Calibre", 7, 0.04), ("Stamina", 12, 1)]

# ======================================================================================================================
# 6. ACCOUNT LEVEL, ENERGY, CHESTS, SHOP
# ======================================================================================================================
FIRST_LEVEL_EXP, EXP_STEP, ACCOUNT_LEVELS = 150, (140, 40), 150                # step: added for each level; from level 21 on
LEVEL_GEMS, FIFTH_LEVEL_GEMS, LEVEL_COIN_HOURS = 6, 40, 4
#  levelUnlockShop must stay low, because the introduction says about its key: "Soon it opens a crate."
UNLOCK = dict(levelUnlockAbility=3, levelUnlockShop=2, levelUnlockEnhanceShip=2, levelUnlockEnhanceGear=2, levelUnlockInfinityMode=4)
ENERGY_MAX, ENERGY_PER_RUN, START_ENERGY = 30, 5, 30
ENERGY_FOR_GEMS, ENERGY_VIDEO, ENERGY_VIDEOS = (15, 40), 10, 2                 # energy and its gems; per video, videos a day
REVIVE_GEMS, REVIVE_SECONDS = 30, 6

#  price: gems. odds: percent by rank. special: the odds of every Nth chest. period: that N. hours: to the next free chest
GEAR_CHESTS = {
    "normal": dict(id=201, name="Supply Crate", price=60, key=KEY, video=True,
                   odds=(58, 32, 9, 1, 0), special=(0, 60, 34, 6, 0), period=10, hours=24),
    "elite":  dict(id=202, name="Admiral's Crate", price=250, key=ELITE_KEY, video=False,
                   odds=(0, 40, 46, 13, 1), special=(0, 0, 62, 33, 5), period=10, hours=72),
}
TEN_CHESTS = (2250, 2500)                                                      # price, old price
MERCHANT_GEMS, MERCHANT_ODDS = (20, 50, 130, 350, 900), (46, 34, 16, 4, 0)     # the space merchant, by rank
#  name, hours of idle coins, gems (0: a video), how often a day (0: no limit)
#  When packs change places, their icons stay at the old places. Swap them, too, in assets/data/shop/.
COIN_PACKS = [("Pocket Money", 1, 0, 2), ("Pile of Coins", 4, 25, 0), ("Purse", 12, 70, 0), ("Coin Vault", 30, 160, 0)]
REROLL_PACKS = [("Spare Token", 1, 0), ("Token Roll", 5, 40)]                  # tokens, gems (0: a video, once a day)
DAILY_FREE = [{GEM: 5}, {ANY_MATERIAL: 1}, {COIN: 200}]                        # materials: one idle hour
RESOURCE_PACK = {GEM: 5, REROLL: 1, 900: 10}                                   # the third becomes the missing material
SMART_OFFER_DAYS_OFF = 3
#  Free, each once a day: keep them small. The first taking of a gem pack gives double
#  When packs change places, their icons stay at the old places. Swap them, too, in assets/data/shop/.
GEM_PACKS = [("Pinch", 2), ("Pouch", 3), ("Bowl", 5)]
VALUE_OFFERS = [("Pilot's Kit", {COIN: 200, ANY_MATERIAL: 1, REROLL: 1})]

# ======================================================================================================================
# 7. EVERY DAY: logins, idle income, packs, missions, challenges, battle pass, zone rewards
# ======================================================================================================================
IDLE_SECONDS = 14400                                                           # texts of MISSIONS and CHALLENGES name these 4 hours
ROOKIE = [{GEM: 60}, {KEY: 2}, {ANY_MATERIAL: 20}, {GEM: 100}, {ELITE_KEY: 1}, {COIN: 4000, REROLL: 3}, {SHIP_ITEM + 3: 1}]
LOGIN_WEEK = [{GEM: 20}, {ANY_MATERIAL: 15}, {KEY: 1}, {GEM: 30}, {REROLL: 3}, {ANY_MATERIAL: 25}, {ELITE_KEY: 1}]
LOGIN_GROWTH = (1, 1.25, 1.5, 2)                                               # of gems and materials, weeks 1 to 4
#  name, by video, hours of idle coins, hours of idle materials, more
DAILY_PACKS = [("Film Box", True, 1, 2, {GEM: 5}), ("Builder's Box", False, 0, 2, {}), ("Trader's Box", False, 1, 0, {})]
#  the screen where the player can do what a mission counts; the kinds are those of MissionType in src/liveops/daily_mission_data.h
MISSION_SCREENS = {"Login": None, "CompleteChallenge": "liveops/go-challenges", "PlayConquerorMode": "liveops/go-campaign",
                   "BuyEnergy": "economy/OpenBuyEnergyAction", "ClaimAFKReward": "liveops/go-idle", "ClaimDailyFreePack": "shop/open-free",
                   "UpgradeGearSlot": "liveops/go-gears", "UpgradeShip": "liveops/go-ships", "FuseGear": "liveops/go-gears",
                   "UpgradeAbility": "liveops/go-abilities", "PurchaseDailyPack": "liveops/go-packs", "OpenNormalChest": "shop/open-chests",
                   "OpenEliteChest": "shop/open-chests", "PurchaseGemChipPack": "shop/open-gems", "DefeatEnemy": "liveops/go-campaign",
                   "DefeatBoss": "liveops/go-campaign"}
#  kind, text, target. Two of one kind wouldn't both count
MISSIONS = [("Login", "Report for duty", 1), ("PlayConquerorMode", "Fly 3 campaign runs", 3), ("DefeatEnemy", "Campaign: 120 enemies", 120),
            ("DefeatBoss", "Campaign: 1 end boss", 1), ("ClaimAFKReward", "Claim a 4-hour Patrol", 1),
            ("ClaimDailyFreePack", "Take the Daily Free", 1), ("PurchaseDailyPack", "Take a daily pack", 1),
            ("OpenNormalChest", "Open a Supply Crate", 1), ("UpgradeGearSlot", "Enhance slots twice", 2),
            ("UpgradeShip", "Enhance a ship", 1), ("FuseGear", "Fuse gear", 1), ("BuyEnergy", "Take more energy", 1),
            ("CompleteChallenge", "Claim a challenge", 1), ("PurchaseGemChipPack", "Take a gem or coin pack", 1),
            ("UpgradeAbility", "Upgrade an ability", 1), ("OpenEliteChest", "Open an Admiral's Crate", 1)]
MISSION_POINTS = 10                                                            # what each mission gives
#  points: the reward for them. The bar in the game is drawn for five rewards at equal steps.
MISSION_REWARDS = {20: {GEM: 5}, 40: {ANY_MATERIAL: 1}, 60: {KEY: 1}, 80: {GEM: 15}, 100: {GEM: 20, REROLL: 1}}
#  the screen where the player can do what a challenge counts
CHALLENGE_SCREENS = {"OnPlayConquerorMode": "liveops/go-campaign", "OnUpgradeGear": "liveops/go-gears", "OnUpgradeShip": "liveops/go-ships",
                     "OnFuseGear": "liveops/go-gears", "OnDefeatEnemy": "liveops/go-campaign", "OnDefeatBoss": "liveops/go-campaign",
                     "OnTake4ngel": "liveops/go-campaign", "OnOpenNormalChest": "shop/open-chests", "OnOpenEliteChest": "shop/open-chests",
                     "OnClaimMaxAfk": "liveops/go-idle"}
#  A save finds a challenge by its place among the easy, medium or hard ones. Don't delete or move challenges, and add new ones at the end.
#  easy, medium, hard: text, event, target, points, hours of idle coins or gems
CHALLENGES = [
    [("Campaign: 150 enemies", "OnDefeatEnemy", 150, 5, 1, 0), ("Fly 4 campaign runs", "OnPlayConquerorMode", 4, 5, 1, 0),
     ("Open 2 Supply Crates", "OnOpenNormalChest", 2, 5, 0, 8), ("Enhance slots 3 times", "OnUpgradeGear", 3, 5, 1, 0),
     ("Enhance a ship twice", "OnUpgradeShip", 2, 5, 1, 0), ("Claim a 4-hour Patrol", "OnClaimMaxAfk", 1, 5, 0, 8)],
    [("Campaign: 500 enemies", "OnDefeatEnemy", 500, 10, 2.5, 0), ("Fly 10 campaign runs", "OnPlayConquerorMode", 10, 10, 2.5, 0),
     ("Campaign: 3 end bosses", "OnDefeatBoss", 3, 10, 0, 20), ("Take the angel's gift 4 times", "OnTake4ngel", 4, 10, 2.5, 0),
     ("Fuse gear twice", "OnFuseGear", 2, 10, 0, 20), ("Open 5 Supply Crates", "OnOpenNormalChest", 5, 10, 2.5, 0)],
    [("Campaign: 1500 enemies", "OnDefeatEnemy", 1500, 20, 6, 0), ("Campaign: 8 end bosses", "OnDefeatBoss", 8, 20, 0, 45),
     ("Open 2 Admiral's Crates", "OnOpenEliteChest", 2, 20, 6, 0), ("Fly 25 campaign runs", "OnPlayConquerorMode", 25, 20, 6, 0),
     ("Fuse gear 5 times", "OnFuseGear", 5, 20, 0, 45), ("Claim 8 Patrols of 4 hours", "OnClaimMaxAfk", 8, 20, 0, 45)],
]
CHALLENGE_ODDS, CHALLENGE_ODDS_VIDEO = (55, 32, 13), (30, 45, 25)
CHALLENGE_DAYS, CHALLENGE_POINTS, CHALLENGE_REWARD = 7, 60, {ELITE_KEY: 1}
CHALLENGE_WAIT = 10800                                                         # seconds
#  PASS_FIRST: the season points that the first level needs. PASS_GROWTH: how many times the points of a level the next level
#  needs. Each wave of the endless mode gives twice the points of the wave before, so with equal levels a player would soon
#  have them all
#  The number in "Season 1" is seasonIndex in assets/data/liveops/BattlePassData.json. Change it there.
PASS_DAYS, PASS_LEVELS, PASS_FIRST, PASS_GROWTH = 30, 30, 600, 1.20
#  the free and the premium track; the player gets both, and they repeat every five levels
PASS_REWARDS = [({GEM: 10}, {ANY_MATERIAL: 8}), ({ANY_MATERIAL: 6}, {GEM: 15}), ({REROLL: 1}, {ENERGY: 5}),
                ({KEY: 1}, {COIN: 1500}), ({GEM: 20}, {ELITE_KEY: 1})]
#  the rewards come at these shares of a zone's waves. A save finds a reward by its place among the rewards of all zones. Don't change
#  how many rewards a zone has: otherwise players would get some rewards twice, or never.
ZONE_REWARDS = ((0.4, {GEM: 20, REROLL: 1}), (0.7, {GEM: 30, KEY: 1}), (1.0, {GEM: 60, ELITE_KEY: 1}))

# ======================================================================================================================
# 8. DROPS, THE OTHER MODES, OFFERS DURING A RUN
# ======================================================================================================================
MODES = ("campaign", "endless", "material", "gear")
NONE, ONE = ((0, 0),) * 5, ((1, 1),) * 5
#  by mode: percent and number for Normal, Elite, Champion, Boss, Miniboss
DROPS = {
    "coin":     [((100, 100, 100, 100, 100), ((2, 3), (3, 4), (4, 6), (20, 20), (10, 10))),
                 ((100, 100, 100, 100, 100), ((1, 2), (2, 3), (3, 5), (16, 16), (10, 10))),
                 ((60, 100, 100, 100, 100), ((1, 1), (1, 2), (2, 3), (6, 6), (4, 4))),
                 ((35, 70, 100, 100, 100), ((1, 1), (1, 1), (1, 2), (6, 6), (6, 6)))],
    "wrench":   [((5, 12, 25, 0, 100), ONE), ((1, 3, 8, 0, 100), ONE), ((1, 3, 8, 0, 100), ONE), ((1, 3, 8, 0, 100), ONE)],
    "material": [((8, 16, 35, 100, 100), ((1, 1), (1, 1), (1, 2), (3, 3), (2, 2))),
                 ((1, 2, 5, 100, 100), ((1, 1), (1, 1), (1, 1), (3, 3), (2, 2))),
                 ((1, 2, 5, 100, 100), ((1, 1), (1, 1), (1, 1), (3, 3), (2, 2))), ((0,) * 5, NONE)],
    "gear":     [((0, 0, 0, 100, 30), ONE), ((0, 0, 1, 15, 8), ONE), ((0,) * 5, NONE), ((0,) * 5, NONE)],
    "reroll":   [((0, 0, 0, 0, 25), ONE), ((0,) * 5, NONE), ((0,) * 5, NONE), ((0,) * 5, NONE)],
}
WRENCHES, WRENCH_OF = (8, 15, 25), (0, 1, 2, 1, 2)                             # percent of the hull: small, normal, huge; by rank
#  the most that a campaign wave may drop in all, even if DROPS gives more: 0 for items without a number here
WAVE_DROPS = {"N": dict(heal=(0, 1), material=(1, 2)), "M": dict(heal=(1, 1), material=(2, 2), gear=(0, 1), reroll=(0, 1)),
              "B": dict(material=(3, 3), gear=(1, 1)), "C": {}, "T": {}, "S": {}}

#  tiers: species that join turn by turn; odds: row of each turn
ENDLESS = dict(energy=15, limit=(9, 12), traps=(1, 2, 3, 4), odds="ABCDE",
               tiers=(1, (2, 3, 5), (4, 6, 7), (8, 10, 11), (12, 14, 15, 16)))
GEAR_MODE = dict(attempts=2, seconds=300, kills=(8, 10, 12, 14, 16), limit=(8, 10), traps=(1, 3), odds="AABCD",
                 tiers=(1, (3, 5, 7), (2, 4, 6), (9, 11, 12), (13, 16, 17)))
#  from shown account level, difficulty of the first turn (the fifth is 8.35 times as hard), rank of the gear won,
#  percent chance of another, one rank better
GEAR_TIERS = [(1, 0.10, 0, 30), (10, 0.155, 1, 20), (18, 0.32, 2, 25), (24, 0.6, 2, 50), (31, 1.0, 3, 10), (40, 1.7, 3, 20),
              (54, 3.6, 3, 30), (68, 7, 3, 40), (82, 13, 3, 50)]
#  difficulty: first wave, growth per wave; the same for every level, higher tiers play more waves of the list
MATERIAL_MODE = dict(attempts=2, energy=5, waves="NNNMNMNBNMNB", odds="AABBBCCCCCCC", limit=(6, 8), time=(12, 15),
                     difficulty=(0.90, 1.35))
#  from shown account level, seconds, waves, guardians' difficulty, materials per wave (all waves: half as much again)
#  Until all twelve waves are played, a tier's last wave grows faster than the player, so its bosses and minibosses are made easier.
MATERIAL_TIERS = [(1, 270, 4, 0.8, 3), (9, 360, 6, 0.7, 3), (16, 480, 8, 0.55, 4), (22, 570, 10, 0.55, 4), (27, 690, 12, 0.5, 5),
                  (34, 690, 12, 0.85, 6), (43, 690, 12, 1.6, 7), (58, 690, 12, 3.3, 8), (75, 690, 12, 7.5, 9)]
#  Sunday first
MATERIAL_SPECIES = [[3, 5, 8, 11], [1, 5, 6, 16], [2, 3, 7, 11], [4, 5, 9, 12], [3, 6, 10, 14], [1, 4, 8, 15], [2, 5, 13, 17]]
#  zones to fly through: kind, class, sign, text, fields, once per visit
MATERIAL_FIELDS = [
    ("IncreaseAttack", "ModesBuffAttack", "attack-up", "Attack +30%", {"stat": mod(0.3)}, True),
    ("Healing", "ModesBuffHeal", "heal", "Hull +3% a second", {"stat": mod(0.03), "deltaTime": 1}, False),
    ("CritRate", "ModesBuffCritRate", "crit-rate", "Critical chance +25%", {"stat": mod(25, FLAT)}, True),
    ("CritDmg", "ModesBuffCritDamage", "crit-damage", "Critical damage +60%",
     {"critChanceModifier": mod(10, FLAT), "critDmgModifier": mod(0.6, FLAT)}, True),
    ("AttackSpeed", "ModesBuffAttackSpeed", "speed-up", "Fire rate +30%", {"stat": mod(0.3)}, True),
    ("Immotal", "ModesBuffImmortal", "immortal", "Nothing hurts you here", {}, True),
    ("HitDmgLaser", "ModesDebuffAttackLaser", "laser", "Hull -3% a second", {"stat": mod(-0.03), "deltaTime": 1}, False),
    ("DecreaseAttack", "ModesDebuffAttack", "attack-down", "Attack -25%", {"stat": mod(-0.25)}, True),
    ("DecreaseAttackSpeed", "ModesDebuffAttackSpeed", "speed-down", "Fire rate -25%", {"stat": mod(-0.25)}, True)]
#  spin wheels: what, hours of idle income or amount or cards, percent. A repair mends WHEEL_REPAIR of the hull
WHEEL_REPAIR = 0.25
WHEEL_ITEMS = {"coins": 6, "materials": ANY_MATERIAL, "gems": 7, "material": 8, "experience": 9, "repair": 10, "reroll": REROLL, "key": KEY,
               "elite key": ELITE_KEY}
LUCKY_WHEEL = [("coins", 1, 22), ("repair", 1, 12), ("materials", 1, 16), ("materials", 3, 8), ("gems", 3, 14), ("gems", 10, 4),
               ("cards", (2, 3, 12, 16), 18), ("cards", (12, 31), 6)]
WHEEL_CARDS = {card for what, value, _ in LUCKY_WHEEL if what == "cards" for card in value}
BONUS_WHEEL = [("coins", 2, 22), ("experience", 300, 10), ("gems", 5, 20), ("gems", 15, 6), ("reroll", 1, 16), ("material", 8, 6),
               ("key", 1, 14), ("elite key", 1, 6)]
BONUS_SPINS = 2                                                                # a day, by video
FULL_HEAL_BELOW = 0.35
STATION_CARDS, STATION_ONCE, STATION_PRICE = (2, 3, 16), 3, -0.10
