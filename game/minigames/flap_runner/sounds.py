"""The moth of "Night Post". Made by tools/sound/game.py flap_runner."""
import sound as s
from effects import effect

STATE = 6


def beat(seconds, low, high):
    return s.band(s.noise(seconds), low, high) * s.curve(seconds, (0, 0), (seconds / 4, 1), (seconds, 0)) ** 2


@effect
def flap():
    """Two soft wings beat twice."""
    return s.mix(.2, (0, 1, beat(.09, 260, 1500)), (.07, .55, beat(.11, 340, 2100)))


@effect
def bump():
    """Something light flies into something that stays, and flutters down."""
    flutters = [(.16 + .09 * i, .45 - .08 * i, beat(.08, 300 - 30 * i, 1600 - 220 * i)) for i in range(5)]
    return s.mix(.75, (0, 1, s.hit("wood", s.hertz("d4"), 1.6, .3)), *flutters)
