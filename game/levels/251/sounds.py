"""The eleven notes of "All of Them Drip". Made by tools/sound/level.py 251."""
import numpy as np
from effects import drop, effect
from sound import clock, mix

# From the baker's bowl to the egg cup, in hertz.
NOTES = [262, 294, 330, 392, 440, 523, 587, 659, 784, 880, 1319]


def note(number):
    """A drop falls into a vessel, which rings."""
    hertz = NOTES[number]
    time = clock(.9)
    ring = sum(np.sin(2 * np.pi * hertz * part * time) * loud * np.exp(-time * fade) for part, loud, fade in ((1, .7, 5), (2.76, .2, 11), (5.4, .07, 20)))
    return mix(.95, (0, .5, drop(hertz * 1.5)), (.02, .8, ring))


def vessel(number):
    make = lambda: note(number)
    make.__name__ = f"vessel_{number + 1}"
    return effect(make)


for number in range(len(NOTES)):
    vessel(number)


@effect
def all_drip():
    """All of them, each in its own time: a tune that nobody has written."""
    falls = [(at, .28 if number else .2, note(number)) for number, every in enumerate((4, 3.2, 5.3, 2.7, 6.4, 3.6, 4.5, 5.8, 7.1, 8, 5)) for at in np.arange(.3 * number, 15, every)]
    return mix(16, *falls)
