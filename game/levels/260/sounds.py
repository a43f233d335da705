"""The small cloud, the large ones, and the rain on everybody. Made by tools/sound/level.py 260."""
import numpy as np
import sound as s
from effects import chime, drop, effect
from sound import band, curve, mix, noise


@effect
def drips():
    """All that a very small cloud can say: three drops, the last one asks."""
    return mix(1.5, (0, .7, drop(620, .5, .3, .08)), (.3, .6, drop(780, .6, .3, .08)), (.62, .7, drop(1040, .9, .4, .1)),
               (0, .2, chime("e5", 1.2)), (.3, .2, chime("g5", 1.1)), (.62, .25, chime("c6", .9)))


@effect
def says():
    """The same in a conversation: it waits until one has understood, and drips once more."""
    return mix(4.5, (0, 1, drips()), (3.5, .25, drop(620, .5, .3, .08)))


@effect
def flock():
    """Something large and kind comes nearer: a low breath, and a chord in it."""
    seconds = 7
    breath = band(noise(seconds), 60, 420) * curve(seconds, (0, 0), (3, 1), (5, .8), (seconds, 0))
    swell = curve(seconds, (0, 0), (2.6, 1), (4.5, .8), (seconds, 0))
    chord = sum(s.tone(s.hertz(note) * (1 + .0015 * np.sin(2 * np.pi * .3 * s.clock(seconds) + n))) for n, note in enumerate(("c3", "g3", "e4", "d5")))
    return mix(seconds, (0, .5, breath), (0, .16, chord * swell))


@effect
def rain():
    """It begins with single drops, and then it is everywhere."""
    seconds = 14
    sheet = band(noise(seconds), 900, 7000) * curve(seconds, (0, 0), (3, .5), (6, 1), (11, .9), (seconds, 0))
    pick = np.random.default_rng(260)
    drops = [(at, pick.uniform(.1, .4), drop(pick.uniform(500, 1500), .6, .2, .04)) for at in np.sort(pick.uniform(0, 13, 130))]
    tune = [(at, .3, chime(note, 2)) for at, note in zip((2.2, 3.2, 4.2, 5.6, 7.2, 8.2, 9.2, 10.8), "e5 g5 c6 a5 g5 e5 d5 c5".split())]
    return mix(seconds, (0, .22, sheet), *drops, *tune)
