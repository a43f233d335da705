"""Bruno's car in "The Road to the Lake". Made by tools/sound/game.py road."""
import numpy as np
import sound as s
from effects import effect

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
