#!/usr/bin/python3
"""Makes every sound of the game: effects/ and music/ in assets/sounds. Nothing is recorded.

Needs Debian's python3-numpy and vorbis-tools:  apt-get install python3-numpy vorbis-tools

  ./make-sounds.py                 all of them, about a minute
  ./make-sounds.py click boss      only these

All pieces use the seven notes of D major, each with a different one as its key note. So each piece can fade into any
other. Effects with a pitch use D E F# A B, which fit every piece.
"""
import pathlib
import sys
from multiprocessing import Pool

import numpy as np

sys.dont_write_bytecode = True  # keeps this folder clean
from instruments import *
from workshop import *

SOUNDS = pathlib.Path(__file__).resolve().parents[2] / "assets" / "sounds"
EFFECTS = {}
B3, D4, FS4, A4, B4 = map(hertz, (59, 62, 66, 69, 71))
CS5, D5, E5, FS5, A5, B5 = map(hertz, (73, 74, 76, 78, 81, 83))
D6, FS6, G6, A6 = map(hertz, (86, 90, 91, 93))


def effect(loud, *kinds):
    """Registers the function below as an effect. `loud` is the loudness of its loudest tenth of a second, in LUFS."""
    def enter(recipe):
        for number, kind in enumerate(kinds, 1):
            EFFECTS[f"{recipe.__name__}{number}"] = loud, lambda kind=kind: recipe(kind)
        if not kinds:
            EFFECTS[recipe.__name__] = loud, recipe
    return enter


# ---- effects: the interface ------------------------------------------------

@effect(-22)
def click():
    """A fingertip on glass."""
    drop = tone(slide(1300, A5, .07, .008), .07, (1, .15)) * hit(.07, .0015, .014)
    return drop + .12 * hiss(.07, 2500, 7000) * hit(.07, .0005, .003)


@effect(-18)
def toast():
    """"Not possible": two soft notes downwards."""
    step = lambda freq: tone(freq, .14, (1, .45, .2, .08)) * hit(.14, .004, .04)
    return mix(step(B4), (.09, step(FS4)))


@effect(-15)
def reward():
    """A chest opens: light runs up, and stays."""
    ping = lambda freq: modes(.9, (freq, 1, .22), (2 * freq, .35, .12), (4.1 * freq, .1, .03)) * hit(.9, .002, 2)
    run = [(.055 * i, (.6 + .06 * i) * ping(freq)) for i, freq in enumerate((D5, FS5, A5, B5, D6, FS6))]
    shine = .05 * hiss(1.1, slide(1500, 6000, 1.1, .3), 12000) * hold(1.1, .25, .7)
    return room(mix(shine, *run, seconds=1.3), .9, .5)


# ---- effects: choosing a mod -----------------------------------------------

@effect(-24)
def randomMod():
    """One tick of the turning reel. Many follow each other."""
    tooth = modes(.05, (E5, 1, .009), (2.76 * E5, .35, .004)) * hit(.05, .001, 1)
    return tooth + .1 * hiss(.05, 1500, 5000) * hit(.05, .0005, .002)


@effect(-9)
def chooseMod():
    """The reel stops: a latch, then a bright fifth. The game plays it at a third of its volume."""
    latch = modes(.5, (185, 1, .03), (410, .7, .02)) * hit(.5, .001, 1) + .4 * hiss(.5, 600, 3500) * hit(.5, .0005, .008)
    glow = sum(modes(.5, (freq, .5, .13), (2 * freq, .18, .07)) for freq in (D5, A5, D6)) * hit(.5, .006, 1)
    return soft(room(latch + glow, .5, .3), 1.5)


# ---- effects: what is collected --------------------------------------------

@effect(-23)
def chipTake():
    """A coin: a short fifth, light enough for fifty of them."""
    ping = lambda freq, fall: modes(.2, (freq, 1, fall), (3 * freq, .12, fall / 3)) * hit(.2, .0015, 1)
    return mix(.6 * ping(D6, .02), (.028, ping(A6, .045)))


@effect(-18)
def healTake():
    """A soft sound that rises."""
    note = lambda freq: tone(freq, .34, (1, .25, .08)) * hit(.34, .015, .09)
    breath = .06 * hiss(.6, 400, slide(600, 4000, .6, .25)) * hold(.6, .15, .4)
    return room(mix(breath, note(D5), (.075, note(FS5)), (.15, note(A5)), seconds=.65), .6, .4)


@effect(-16)
def levelUp():
    """The beginning of the theme, played fast."""
    def note(freq, long):
        return (wave(freq, long, slide(5 * freq, 1.5 * freq, long, .08), turn=0) + tone(freq, long)) * hit(long, .004, .3 * long)
    return room(mix(note(A4, .25), (.08, note(D5, .25)), (.16, note(E5, .25)), (.24, note(A5, .6)), seconds=.95), .8, .45)


# ---- effects: the fight ----------------------------------------------------

@effect(-30, "dart", "twin", "bubble", "breath", "wood", "hum")
def playerShot(kind):
    """One for each ship. The player hears it eight times a second, so it is soft, low and short."""
    drop = lambda start, end: tone(slide(start, end, .085, .012), .085, (1, .1)) * hit(.085, .005, .017)
    air = lambda: hiss(.085, 450, 1500) * hit(.085, .006, .014)
    return {"dart": lambda: drop(1180, FS5) + .03 * air(),
            "twin": lambda: mix(.8 * drop(880, D5), (.026, .7 * drop(1050, A5))),
            "bubble": lambda: drop(430, A5),
            "breath": lambda: .6 * drop(800, E5) + .35 * air(),
            "wood": lambda: modes(.085, (E5, 1, .018), (3.9 * E5, .1, .004)) * hit(.085, .004, 1) + .05 * air(),
            "hum": lambda: tone(slide(760, A4, .085, .015), .085, (1, .4, .12)) * hit(.085, .006, .02)}[kind]()


@effect(-25)
def bulletDestroy():
    """A spark on enamel."""
    return .45 * hiss(.1, 1200, 4500) * hit(.1, .0015, .013) + tone(slide(1400, 600, .1, .012), .1) * hit(.1, .0015, .016)


@effect(-18)
def shieldTakeHit():
    """A ring in the air around the ship."""
    ring = modes(.35, (740, 1, .07), (1175, .7, .06), (1870, .45, .045), (2960, .25, .03)) * hit(.35, .002, 1)
    shiver = 1 + .4 * np.sin(2 * np.pi * 34 * clock(.35))
    return room(ring * shiver + .35 * hiss(.35, 900, 5000) * hit(.35, .001, .02), .4, .3)


@effect(-14)
def shieldBreak():
    """The sound of the shield, but falling, with splinters."""
    bend = tone(slide(1480, 370, .6, .09), .6, (1, .5, .3, .2)) * hit(.6, .001, .1)
    ring = modes(.6, (740, .8, .09), (1175, .7, .07), (1870, .5, .05)) * hit(.6, .001, 1)
    crack = .7 * hiss(.6, 900, 6000) * hit(.6, .0005, .03)
    return room(soft(ring + .7 * bend + crack, 1.5) + .7 * shards(.6, 16, 1500, 4200), .6, .35)


@effect(-14)
def shipTakeHit():
    """Cracking porcelain over a deep thump. The player must not miss it, so it also has tones that a phone's speaker can play."""
    blow = tone(slide(330, 74, .34, .03), .34, (1, .5, .2)) * hit(.34, .0015, .07)
    crack = modes(.34, (1320, .5, .04), (1867, .4, .032), (3110, .25, .02)) * hit(.34, .0005, 1)
    return soft(.7 * blow + 1.5 * crack + 1.2 * hiss(.34, 700, 5200) * hit(.34, .0005, .03), 2)


def burst(seconds, low, bright=3500):
    """A fireball: a falling thump, and fire that darkens as it spreads."""
    thump = tone(slide(7 * low, low, seconds, .03), seconds, (1, .4, .15)) * hit(seconds, .002, .14 * seconds)
    fire = hiss(seconds, 200, slide(bright, 350, seconds, .13 * seconds)) * hit(seconds, .003, .2 * seconds)
    return soft(1.1 * thump + .5 * fire, 2)


def shards(seconds, count, low=1800, high=5200):
    """Enamel breaks: small dry pings, most of them at the beginning."""
    def ping():
        freq, at = low * (high / low) ** dice.random(), .7 * seconds * dice.random() ** 2
        return at, modes(.06, (freq, 1, .008), (1.62 * freq, .5, .005)) * hit(.06, .0005, 1) * (1 - at / seconds) ** 2
    return mix(*(ping() for _ in range(count)), seconds=seconds)[:samples(seconds)]


@effect(-14, (.5, 62, 9), (.65, 52, 12), (.42, 74, 15))
def enemyDestroy(kind):
    """Enamel cracks, fire puffs out."""
    seconds, low, pieces = kind
    return burst(seconds, low) + .35 * shards(seconds, pieces)


@effect(-10)
def bossDestroy():
    """A large explosion together with the white flash, and two smaller ones after it."""
    first, second, last = .6 * burst(.4, 70), .7 * burst(.5, 60), 1.2 * burst(1.15, 42, 5000)
    return room(mix(last, (.34, second), (.6, first), .4 * shards(1.1, 50), seconds=1.5), 1.1, .35)


@effect(-11)
def shipDestroy():
    """Glass breaks and the engine runs down."""
    flutter = 1 + .5 * np.sin(2 * np.pi * np.cumsum(slide(26, 5, 1.1, .4)) / RATE)
    engine = wave(slide(620, 70, 1.1, .3), 1.1, slide(2600, 400, 1.1, .35)) * flutter * hit(1.1, .01, .4)
    return room(mix(.8 * burst(.8, 55), .6 * shards(.7, 26, 2200, 6500), (.05, .8 * engine), seconds=1.3), 1, .35)


@effect(-15)
def warning():
    """Something big comes: three calls on the boss's own half-tone, high above music and shots."""
    def call(freq):
        pitch = slide(.75 * freq, freq, .36, .03)
        return (tone(pitch, .36, (1, .25, .2)) + .3 * tone(pitch / 2, .36, (1, 0, .4))) * hold(.36, .012, .16)
    return room(mix(call(FS6), (.42, call(G6)), (.84, call(FS6)), .25 * tone(92.5, 1.4, (1, .7, .4)) * hold(1.4, .3, .5)), .9, .3)


@effect(-15)
def heartBeat():
    """A boss rages: two deep thumps. Small speakers only play their higher tones."""
    thud = lambda low: soft(.6 * tone(slide(2 * low, low, .3, .025), .3, (1, .6, .5, .5, .4, .4, .3, .3, .3, .3)), 1.5) * hit(.3, .004, .07)
    return mix(thud(74), (.25, .7 * thud(66)), seconds=.6)


# ---- effects: the end ------------------------------------------------------

def fanfare(*notes):
    """Horns. Their last chord stays in the air for ten seconds, while bells play its notes one after another."""
    def horn(freq, long):
        bright = freq * (2 + 4 * hit(long, .05, .5))
        saws = wide(lambda detune: wave(freq * detune, long, bright, turn=0), 2).mean(0)
        return saws * hold(long, .012, .5 * long) * hit(long, .012, .8)
    played = ((at, force * horn(freq, long)) for at, long, force, chord in notes for freq in chord)
    call, last = room(mix(*played, seconds=1.5), 1.2, .4), notes[-1][-1]
    air = sum(pad(freq, 9, .3).mean(0) for freq in last) * hit(9.9, 1.2, 5)
    bells = ((2.2 + 1.1 * i, .25 * glass(2 * freq, 1, .5)) for i, freq in enumerate(last))
    return mix(call, (.6, .5 * air), *bells)


@effect(-14)
def win():
    """The beginning of the theme with an answer, in D major."""
    return fanfare((0, .2, .8, [A4]), (.12, .2, .85, [D5]), (.24, .2, .9, [E5]), (.36, 1.14, .5, [D4, D5, FS5, A5]))


@effect(-16)
def lose():
    """The beginning of the theme backwards, in B minor."""
    return fanfare((0, .32, .8, [FS5]), (.2, .32, .8, [CS5]), (.4, .34, .75, [B4]), (.62, .88, .45, [B3, D4, FS4]))


# ---- the score -------------------------------------------------------------

# In steps of each piece's own scale: bright at home, wistful in a run, crooked for the boss.
CALL = "5--1'--2'- 5'------- . ."
THEME = "5--1'--2'- 5'---3'-2'- 3'--1'--6- 2'-----.. 5--1'--2'- 5'--6'--3'- 2'--1'--2'- 1'-----.."
ANSWER = "6--1'--3'- 2'---1'-7- 5--7--2'- 1'---7-6- 4--6--1'- 3'---2'-1'- 2'---1'--- 2'-----.."

PIECES = [
    Piece("home", bpm=84, home="D", level=-22, hall=2.6, dark=6000, tilt=[(9000, 1.5, 3)], band=dict(
        pad=Player(pad, "chord", -9, room=.5, span=(50, 83)),
        low=Player(low_round, "bass", -12),
        harp=Player(harp, "arp", -11, room=.4, echo=.35, pan=-.3, loose=.006),
        bell=Player(glass, "tune", -12, room=.7, echo=.4, pan=.3, loose=.005),
        star=Player(glass, "tune", -21, octave=2, room=1, echo=.7, pan=-.5, loose=.02),
        flute=Player(flute, "tune", -5, room=.5, echo=.25, loose=.004),
        second=Player(flute, "tune", -11, room=.5, pan=-.2, loose=.006),
        kick=Player(heart, "drum", -14),
        shaker=Player(shaker, "drum", -26, pan=.25, room=.2),
        wind=Player(wind, "drum", -25, room=.3),
    ), score=f"""
        chords  Dadd9 Dadd9 F#m7 F#m7 Gmaj9 Gmaj9 A7sus4 A
        pad     mp<mf x - x - x - x x
        low     1 - 1 - 1 - 1 1
        harp    mp<f 1.2.3.4. 5.4.3.2.
        bell    {CALL}
        star    . ....5.3. . ..2...5.
        wind    x . .

        chords  Dadd9 F#m7 Gmaj7 A Bm7 Gmaj9 Em7,A7sus4 Dadd9
        pad     mf x*6 xx x
        low     1---1---*3 1---5---
        harp    mf 1.3.4.3. 5.4.3.2.
        flute   {THEME}
        kick    x.....o.x.......
        shaker  p<mf o.o.x.o.o.o.x.oo
        wind    x . .

        chords  Gmaj7 A F#m7 Bm7 Em7 Gmaj7 A7sus4 A
        pad     f<mp x
        low     1---1--- 1---5---
        harp    f<mp 1.3.4.3. 5.4.3.2.
        flute   {ANSWER}
        second  1--3--5- 4---3-2- 7,--2--3- 3---2-1- 6,--1--3- 5---4-3- 4------- 7-----..
        star    ....5.3. .......2 . ..5...6.
        kick    x.....o.x.......*6 x....... .
        shaker  mf<p o.o.x.o.o.o.x.oo
        wind    x . .
    """),

    Piece("runA", bpm=126, home="B", level=-20.5, hall=1.4, tilt=[(880, .5, -3), (2600, .7, -2)], band=dict(
        kick=Player(kick, "drum", -10),
        clap=Player(clap, "drum", -15, room=.25),
        hat=Player(hat, "drum", -25, pan=.2),
        open=Player(open_hat, "drum", -27, pan=-.15),
        crash=Player(crash, "drum", -25, room=.2),
        rise=Player(rise, "drum", -20, room=.3),
        low=Player(low_saw, "bass", -10.5, duck=.6),
        pad=Player(pad, "chord", -12, duck=.7, room=.4),
        arp=Player(pluck, "arp", -10.5, duck=.4, room=.2, echo=.3),
        lead=Player(lead, "tune", -7, duck=.2, room=.3, echo=.25),
        second=Player(lead, "tune", -12, duck=.2, room=.3, pan=-.3),
        bell=Player(glass, "tune", -14, octave=1, room=.6, echo=.4),
    ), score=f"""
        chords  Bm7 Bm7 Gmaj7 Gmaj7 D D A A
        kick    X...x...X...x...
        clap    ....x.......x...*7 ....x.......x.xx
        hat     ..x...x...x...x.
        low     ..11..11..11..18
        pad     mf x -
        arp     mp<f 5..3..1..4..2.1.
        bell    {CALL}
        crash   x .*7

        chords  Bm7 D Gmaj7 A Bm7 Gmaj7 A Bm
        kick    X...x...X...x...
        clap    ....x.......x...*7 ....x.......x.xx
        hat     o.x.o.x.o.x.o.x.
        low     ..11..11..11..18
        pad     mf x
        arp     mp 5..3..1..4..2.1.
        lead    {THEME}
        crash   x .*7

        chords  Gmaj7 A Bm7 F#m7
        kick    X...x...X...x...
        clap    ....x.......x...
        hat     o.x.o.x.o.x.o.x.
        open    ..x...x...x...x.
        low     1.1.1.1.1.1.1.8.
        pad     f x
        arp     mp<mf 5.4.3.1.5.4.3.1.

        chords  Gmaj7 A F#m7 Em7 G6 Bm7 F#m7 A
        kick    X...x...X...x...
        clap    ....x.......x...*7 ....x.......x.xx
        hat     o.x.o.x.o.x.o.x.
        open    ..x...x...x...x.
        low     1.1.1.1.1.1.1.8.
        pad     mf<f x
        arp     mp 5..3..1..4..2.1.
        lead    {ANSWER}
        second  1--3--5- 4---3-2- 7,--2--4- 3---2-1- 6,--1--3- 5---4-3- 4---2--- 4-----..
        crash   x .*7

        chords  Gmaj7 Gmaj7 A A Bm7 Bm7 F#m7 F#m7
        kick    X...............*4 X.......X.......*2 X...X...X...X... X...X...X.X.X.X.
        clap    .*6 ....x.......x... x...x...x.x.xxxx
        low     mp<f 1 - 1 - 1 - 1 1
        pad     mp<f x -
        arp     p<f 5..3..1..4..2.1.
        bell    5'--6'--3'- - 2'--1'--2'- - 1'--2'--3'- - 2' -
        rise    .*6 .......x........ .
    """),

    Piece("runB", bpm=135, home="E", level=-20.5, swing=.12, hall=1.2, tilt=[(880, .5, -3), (2600, .7, -2)], band=dict(
        kick=Player(kick, "drum", -10),
        snare=Player(snare, "drum", -13, room=.15),
        hat=Player(hat, "drum", -25, pan=-.2),
        crash=Player(crash, "drum", -25, room=.2),
        rise=Player(rise, "drum", -20, room=.3),
        low=Player(low_saw, "bass", -9, duck=.5),
        pad=Player(pad, "chord", -13, duck=.5, room=.4),
        stab=Player(stab, "chord", -10, room=.25, echo=.3),
        arp=Player(pluck, "arp", -12, duck=.3, room=.2, echo=.3),
        lead=Player(brass, "tune", -7, octave=-1, duck=.2, room=.3, echo=.15),
        bell=Player(glass, "tune", -13, room=.6, echo=.4),
    ), score=f"""
        chords  Em9 Em9 A9 A9 Em9 Em9 Gmaj7 A9
        kick    X.....x...x.....
        snare   ....x.......x..o
        hat     x.xox.xox.xox.xo
        low     1..1..8...7.1..5
        pad     mf x
        stab    ...x..x.........
        bell    {CALL}
        crash   x .*7

        chords  Em7 Gmaj7 A7 Bm7 Em7 A7 Bm7 Em7
        kick    X.....x...x.....
        snare   ....x.......x..o*7 ....x..o....x.xx
        hat     x.xox.xox.xox.xo
        low     1..1..8...7.1..5
        pad     mf x
        arp     mf 1..2..3..4..3.2.
        lead    {THEME}
        crash   x .*7

        chords  Em9 Em9 Gmaj7 A9
        kick    X..x..x...x..x..
        snare   ....x.......x..o
        hat     x.xox.xox.xox.xo
        low     1..1..8...7.1..5
        pad     f x
        stab    ...x..x...x.....
        arp     p<f 1..2..3..4..3.2.

        chords  A7 D Bm7 A F#m7 Gmaj7 Bm7 Bm7
        kick    X.......x.......*7 X...X...X.X.X.X.
        snare   ........x.......*7 ............x.xx
        hat     x...x...x...x...
        low     mp 1-------1---5---
        pad     mf<f x
        arp     mp<f 1.2.3.4.5.4.3.2.
        lead    {ANSWER}
        rise    .*6 .....x.......... .

        chords  Em9 Em9 A9 A9 Em9 Gmaj7 Bm7 Bm7
        kick    X..x..x...x..x..
        snare   ....x.......x..o*7 ....x..o....x.xx
        hat     x.xox.xox.xox.xo
        low     1..1..8...7.1..5
        pad     f x
        stab    ...x..x...x.....
        arp     f 5..4..3..2..3.4.
        bell    . . {CALL} . .
        crash   x .*7
    """),

    Piece("boss", bpm=147, home="F#", level=-19.5, hall=1.6, tilt=[(880, .5, -2), (2600, .7, -2)], band=dict(
        kick=Player(kick, "drum", -10.5),
        drum=Player(drum, "drum", -11, room=.25),
        snare=Player(snare, "drum", -13, room=.25),
        hat=Player(hat, "drum", -25, pan=.2),
        crash=Player(crash, "drum", -24, room=.2),
        low=Player(growl, "bass", -9.5, duck=.65),
        bow=Player(bow, "tune", -10, octave=-1, duck=.2, room=.25),
        choir=Player(choir, "chord", -10.5, duck=.3, room=.5, span=(50, 76)),
        brass=Player(brass, "tune", -6.5, octave=-1, duck=.15, room=.3),
        second=Player(brass, "tune", -11, octave=-1, duck=.15, room=.3),
    ), score=f"""
        chords  F#m F#m G F#m F#m F#m G Em
        kick    X.....x.X.....x.
        drum    X..x..x.....x.x.*7 X..x..x.x.x.xxxx
        hat     x.x.x.x.x.x.x.x.
        low     1.111.111.111.11
        bow     mf<f 1.1.2.1.1.3.2.1.
        choir   p<mf x
        brass   {CALL}
        crash   x .*7

        chords  F#m A D G F#m D Em F#m
        kick    X...x...X...x...
        snare   ....x.......x...
        drum    X.....x.....x.x.
        hat     x.x.x.x.x.x.x.x.
        low     1.111.111.111.11
        bow     mp 1.1.2.1.1.3.2.1.
        choir   mf x
        brass   {THEME}

        chords  D Em A7 Bm Bm D G,D G
        kick    X...x...X...x...
        snare   ....x.......x...*7 o.o.x.x.ooxxxxXX
        drum    X.....x.....x.x.
        hat     x.x.x.x.x.x.x.x.
        low     1.1.1.1.1.1.1.1.
        choir   f x*6 xx x
        brass   {ANSWER}

        chords  F#m F#m G G Em Em F#m G
        kick    X...............
        drum    mp<f X..x..x...x.x.xx
        low     mp<f 1-------1-------
        choir   mp<f x
        bow     p<f 1112111311121321
        crash   x .*7

        chords  F#m A D G F#m D Em F#m
        kick    X...x...X...x...
        snare   ....x.......x...*7 o.o.x.x.ooxxxxXX
        drum    X..x..x.....x.x.
        hat     x.x.x.x.x.x.x.x.
        low     1.111.111.111.11
        bow     mf 1.1.2.1.1.3.2.1.
        choir   f x
        brass   {THEME}
        second  3--5--7- 3'---1'-7- 1'--6--4- 7-----.. 3--5--7- 3'--3'--1'- 7--6--7- 5-----..
        crash   x .*7
    """),

    Piece("support", bpm=63, home="G", level=-23.5, hall=3, dark=6000, tilt=[(9000, 1.5, 3)], band=dict(
        choir=Player(choir, "chord", -9, room=.6, span=(55, 79)),
        pad=Player(pad, "chord", -12, room=.4, span=(55, 79)),
        low=Player(low_round, "bass", -12),
        harp=Player(harp, "arp", -10, octave=1, room=.5, echo=.3, pan=-.25, loose=.008),
        bell=Player(glass, "tune", -6, octave=1, room=.7, echo=.35, pan=.1, loose=.006),
        star=Player(glass, "tune", -20, octave=2, room=1, echo=.7, pan=-.5, loose=.02),
        wind=Player(wind, "drum", -25, room=.3),
    ), score=f"""
        chords  Gadd9 A/G Gadd9 A/G
        choir   mp<mf x
        pad     mp<mf x
        low     1 -
        harp    mp<f 1.2.3.4.5.4.3.2.
        star    ....5.3. ..2...6.
        wind    x . .

        chords  Gadd9 Bm7 Em7 D Em7 Gmaj7 A/G Gadd9
        choir   mf<f x
        pad     mf x
        low     1
        harp    mf 1.2.3.4.5.4.3.2.
        bell    {THEME}
        wind    x . .

        chords  Em9 D/F# Gadd9 A
        choir   f<mp x
        pad     mf<mp x
        low     1
        harp    f<mp 1.2.3.4.5.4.3.2.
        bell    {CALL}
        star    . . ....5.3. ..2...6.
        wind    x . .
    """),
]


# ---- making ----------------------------------------------------------------

PEAK = db(-4.5)  # an effect, the shots and the music (CEILING) together stay under full scale


def make(name):
    seed(name)
    piece = next((piece for piece in PIECES if piece.name == name), None)
    if piece:
        path, sound = SOUNDS / "music" / f"{name}.ogg", piece.render()
    else:
        loud, recipe = EFFECTS[name]
        sound = recipe()
        sound = sound * min(db(loud - strike(sound)), PEAK / np.abs(sound).max())
        path = SOUNDS / "effects" / f"{name}.ogg"
    path.parent.mkdir(parents=True, exist_ok=True)
    for quality in (4, 3, 2.5, 2, 1.5):
        write(path, sound, quality)
        if path.stat().st_size < 880e3:
            break
    loud, peak = loudness(sound) if piece else strike(sound), 20 * np.log10(np.abs(sound).max())
    return f"{name:14} {sound.shape[-1] / RATE:6.2f} s {loud:6.1f} LUFS, peak {peak:5.1f} dB {path.stat().st_size // 1000:4} KB"


def chosen(wanted):
    """The names of the sounds to make: all of them if none is wanted. "playerShot" stands for all six of its kinds."""
    known = [piece.name for piece in PIECES] + list(EFFECTS)
    meant = {name: [sound for sound in known if name in (sound, sound.rstrip("123456789"))] for name in wanted}
    for name, sounds in meant.items():
        if not sounds:
            sys.exit(f"there is no sound '{name}', only {', '.join(known)}")
    return sum(meant.values(), []) or known


if __name__ == "__main__":
    names = chosen(sys.argv[1:])
    with Pool() as workers:
        for line in workers.imap(make, names, 1):
            print(line, flush=True)
