"""The chest, the bell, the birds and the gramophone of "Breakfast at the Moor Inn". Made by tools/sound/level.py 403."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def struck(hertz, seconds, quickly):
    pitch = curve(seconds, (0, hertz), (seconds, hertz))
    return fading(s.tone(pitch) + .4 * s.tone(2.76 * pitch), quickly)


def reedy(seconds, *pitches):
    pitch = curve(seconds, *pitches)
    return sum(s.tone(n * pitch) / n for n in range(1, 7)) * np.hanning(len(pitch))


@effect
def rattle():
    """Brass tokens shift in a chest."""
    return inside(mix(.8, *((.07 * i, .9 - .08 * i, struck(1900 + 370 * (i * 3 % 5), .12, 7)) for i in range(8))), "box", .4)


@effect
def ding():
    """A table bell."""
    return struck(1760, 1.4, 6)


@effect
def hen():
    """A hen objects."""
    cluck = reedy(.09, (0, 420), (.09, 340))
    return mix(.8, (0, .7, cluck), (.14, .7, cluck), (.32, 1, reedy(.34, (0, 400), (.1, 720), (.34, 560))))


@effect
def magpie():
    """A magpie counts her things aloud."""
    return mix(.6, *((.09 * i, 1, fading(band(noise(.07), 1400, 4200), 3)) for i in range(5)))


@effect
def snip():
    """Two blades meet, twice."""
    blade = fading(band(noise(.09), 2500, 9000), 4)
    return mix(.4, (0, .8, blade), (.18, 1, blade))


@sting
def waltz():
    """An old record: a few bars through a horn, and its crackle."""
    notes = ((0, 587), (.4, 698), (.8, 880), (1.2, 784), (1.8, 698), (2.0, 659), (2.4, 587))
    return mix(3.2, (0, .04, band(noise(3.1), 1500, 5000)), *((at, .7, reedy(.55, (0, hertz * .99), (.55, hertz))) for at, hertz in notes))
