"""Bruno's car in "The Road to the Lake", and the lake. Made by tools/sound/game.py road."""
import numpy as np
import sound as s
from ambience import air, dice, drift, events, place, within
from effects import effect
from sound import hump

STATE = 11


@effect
def car_starts():
    """Two coughs, then it purrs away."""
    purr = np.cumsum(1 / np.linspace(11, 24, 34)) + .3
    beats = [(0, .8), (.14, .6)] + [(at, 1 - i / 36) for i, at in enumerate(purr)]
    return s.mix(2.5, *((at, gain, s.hit("plank", 120 + 40 * at, 2.5, .12)) for at, gain in beats))


@effect
def car_toots():
    """A small horn, twice."""
    def toot(seconds):
        reeds = sum(s.tone(s.hertz(note) * k, seconds) / k for note in ("f4", "a4") for k in range(1, 8))
        return s.band(reeds, 300, 2400) * s.curve(seconds, (0, 0), (.02, 1), (seconds - .04, .8), (seconds, 0))
    return s.mix(.6, (0, .9, toot(.13)), (.2, 1, toot(.3)))


@place(24)
def lake(n):
    """Small waves under a landing stage, and two crickets."""
    def lapping(t, f):
        out = .3 * hump(f, 300, 1) + .08 * hump(f, 1300, 1)
        for start, size in ((.6, 1), (3.4, .6), (5.9, .9), (9.2, .7), (11.7, 1), (14.9, .5), (17.1, .9), (20.6, .8)):
            u = (t - start) % n
            out = out + size * np.sin(np.pi / 2 * np.clip(u / .6, 0, 1)) ** 2 * np.exp(-np.clip(u - .6, 0, None) / .6) * (hump(f, 520, .8) + .3 * hump(f, 1500, .8))
        return out
    chirps = [(t + .034 * i, gain * (.6 + .2 * i), side, s.tone(pitch, .02) * np.hanning(s.length(.02)))
              for pitch, gap, side, gain in ((3500, .75, .15, .8), (3150, 1, .85, .5)) for t in np.arange(0, n, gap) if t % 12 < 7 for i in range(3)]
    return .45 * air(n, lapping) + .03 * within(events(n, chirps), "open", .7, .4)


@effect
def frog():
    """A frog has read the sign."""
    rasp = lambda seconds: s.band(s.ring(s.slips(s.curve(seconds, (0, 34), (seconds, 52)), .05), "wood", 430, .5), 300, 1800)
    return s.inside(s.mix(.9, (0, .8, rasp(.24)), (.34, 1, rasp(.3))), "open", .35)
