"""The animals of "Please Hurry". Made by tools/sound/level.py 396."""
import numpy as np
import sound as s
from effects import effect
from sound import curve, inside, mix


def whistle(seconds, *pitches):
    """One call, whose pitch runs through the given hertz."""
    pitch = curve(seconds, *zip(np.linspace(0, seconds, len(pitches)), pitches))
    return (s.tone(pitch) + .2 * s.tone(2 * pitch)) * np.hanning(len(pitch))


@effect
def bird():
    """A small bird has a question."""
    return inside(mix(.6, (0, .8, whistle(.07, 2350, 3140, 2790)), (.12, .7, whistle(.07, 2350, 3140, 2790)),
                      (.27, 1, whistle(.17, 2790, 2350, 2790, 3520))), "parlour", .2)


@effect
def mouse():
    """A mouse speaks its mind."""
    return inside(mix(.4, (0, 1, whistle(.09, 3140, 4190, 3900)), (.14, .7, whistle(.13, 3520, 4190, 3140))), "box", .2)
