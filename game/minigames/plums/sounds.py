"""The orchard of "Stolen Plums". Made by tools/sound/game.py plums."""
import numpy as np
import sound as s
from ambience import air, closed, dice, drift, place
from effects import effect
from sound import hump

STATE = 2


@place(24)
def orchard(n):
    """Leaves, and bees that have found the plums."""
    breeze = drift(n, .25, .4, 1)
    leaves = air(n, lambda t, f: breeze(t) * (.5 * hump(f, 1600, 1) + .6 * hump(f, 420, 1)))

    def bees(length):
        out = 0
        for pitch in (178, 201, 226):
            wings = s.slips(pitch * (1 + .05 * s.wander(length, 1.5, -1, 1)), .03)
            out = out + wings * s.wander(length, .5, -.5, 1).clip(0)
        return s.band(out, 180, 1600, 1)
    return .35 * leaves + .12 * closed(bees, n)


def blackbird(name, notes):
    def make():
        """A blackbird says something, and listens."""
        def note(at, low, high, seconds):
            glide = s.curve(seconds, (0, low), (seconds * .6, high), (seconds, high * .97))
            return at, dice(.6, 1), s.tone(glide) * s.curve(seconds, (0, 0), (.02, 1), (seconds * .8, .7), (seconds, 0))
        return s.inside(s.mix(1.4, *(note(*one) for one in notes)), "open", .35)
    make.__name__ = name
    return effect(make)


blackbird("blackbird_asks", ((0, 1750, 1980, .16), (.2, 2300, 2100, .2), (.46, 1900, 2640, .3)))
blackbird("blackbird_answers", ((0, 2350, 2100, .2), (.26, 1760, 1760, .14), (.44, 1980, 1570, .3)))
