""""The Parcel Cellar": stamp, jack, clock, tube, and the cellar itself. Made by tools/sound/game.py parcels."""
import numpy as np
import sound as s
from ambience import air, drift, events, place, within
from effects import chime, effect, scatter, whoosh
from sound import hump

STATE = 12


@effect
def stamp():
    """A rubber stamp comes down, and the parcel is off."""
    return s.mix(.8, (0, 1, s.hit("plank", 190, 2, .2)), (0, .5, s.hit("wood", 620, .6, .1)),
                 (.1, .45, chime("g5", .5)), (.2, .45, chime("c6", .6)), (.2, .2, whoosh(.4, 700, 2400)))


@effect
def jack_springs():
    """A lid flies open, and a spring wobbles."""
    t = s.clock(.8)
    spring = s.tone((210 + 190 * t) * (1 + .22 * np.sin(2 * np.pi * 13 * t))) * np.exp(-t / .22) * np.minimum(1, t / .005)
    return s.mix(.9, (0, 1, s.hit("plank", 260, .8, .2)), (.03, .8, spring), (0, .4, whoosh(.3, 1800, 500)))


@effect
def clock_rings():
    """A hammer between two small bells."""
    blows = ((i / 18, 1 - i / 40, s.hit("bar", (1760, 2090)[i % 2], .4, .3, .5)) for i in range(20))
    return s.mix(1.4, *blows)


@effect
def shelves_tumble():
    """Board after board comes down."""
    knocks = [(.35 + i * .085 + .03 * (i % 3), .4 + .15 * (i * 7 % 5)) for i in range(21)]
    pitches = iter([170 + 45 * (i * 5 % 7) for i in range(21)])
    return scatter(2.6, knocks, lambda: s.hit("plank", next(pitches), 1.5, .25))


@place(24)
def vault(n):
    """Pipes that breathe under a post office."""
    draught = drift(n, .25, .4, 1)
    pipes = air(n, lambda t, f: draught(t) * (hump(f, 205, .12) + .6 * hump(f, 410, .1)) + .25 * hump(f, 150, .8) + .08 * hump(f, 1300, 1))
    knocks = [(t, g, .25, s.hit("bar", 290, 3, .5, .2, .4)) for t, g in ((3.1, .5), (3.6, .3), (14.7, .45), (19.2, .25))]
    return .3 * pipes + .5 * within(events(n, knocks), "cellar", .8, .2)
