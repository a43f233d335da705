"""The dolls, the muffled bell and the machines of "The Doll Hospital". Made by tools/sound/level.py 404."""
import numpy as np
import sound as s
from effects import effect
from sound import curve, inside, mix


def plucked(hertz, seconds, quickly):
    wave = s.tone(curve(seconds, (0, hertz), (seconds, hertz * .97)))
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def whine(seconds, overtones, *pitches):
    pitch = curve(seconds, *pitches)
    return sum(s.tone(n * pitch) / n for n in range(1, overtones + 1)) * np.hanning(len(pitch))


@effect
def muffled():
    """A desk bell under a knitted hat."""
    return inside(plucked(620, .22, 9), "box", .3)


@effect
def doll():
    """A doll's voice box is tipped."""
    return mix(.8, (0, .8, whine(.24, 5, (0, 620), (.24, 760))), (.26, 1, whine(.45, 5, (0, 760), (.45, 540))))


@effect
def castors():
    """A stretcher rolls, and one wheel objects."""
    return mix(1.9, *((.42 * i, 1 - .15 * i, whine(.2, 3, (0, 1250), (.1, 1650), (.2, 1400))) for i in range(4)))


@effect
def ticks():
    """A slow clockwork in a wooden chest."""
    return inside(mix(2, *((.5 * i, 1, plucked(1500 - 400 * (i % 2), .04, 8)) for i in range(4))), "box", .4)


@effect
def scan():
    """An X-ray tube warms up and dies down."""
    return whine(2.2, 9, (0, 60), (1.4, 130), (2.2, 90))


@effect
def prints():
    """Small hammers on paper."""
    return inside(mix(2.2, *((.075 * i, .6 + .1 * (i * 7 % 5), plucked(700 + 160 * (i * 3 % 4), .04, 7)) for i in range(26) if i % 9 != 8)), "box", .3)


@effect
def scrape():
    """A palette knife on dried paint."""
    return mix(.4, *((.018 * i, 1 - .05 * i, plucked(2300 + 430 * (i * 5 % 7), .03, 5)) for i in range(18)))


@effect
def purr():
    """Patient 9 has no complaint."""
    return mix(1.7, (0, 1, whine(.8, 12, (0, 26), (.8, 28))), (.85, .7, whine(.8, 12, (0, 23), (.8, 22))))
