"""The storm, the birds and the log machine of "The Light That Looks Away". Made by tools/sound/level.py 405."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def swell(seconds, low, high, peak):
    """Noise that rises to its peak and dies away."""
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (peak, 1), (seconds, 0)) ** 2


def cry(seconds, rasp, *pitches):
    """A bird's voice; the rasp is how often a second it breaks."""
    pitch = curve(seconds, *pitches)
    voice = band(sum(s.tone(n * pitch) / n for n in range(1, 6)), 600, 3800)
    return voice * (1 + .6 * s.tone(np.full_like(pitch, rasp))) * curve(seconds, (0, 0), (.03, 1), (seconds * .7, .8), (seconds, 0))


@sting
def thunder():
    """A crack, and a long roll over the lake."""
    return mix(4.2, (0, .35, swell(.6, 200, 2200, .02)), (.05, 1, swell(2.4, 40, 260, .15)), (1, .8, swell(3, 35, 170, .6)))


@effect
def splash():
    """A wave falls on stone."""
    return mix(1.6, (0, 1, swell(.7, 120, 900, .1)), (.1, .6, swell(1.4, 900, 5200, .2)))


@effect
def oar():
    """One stroke."""
    return mix(.5, (0, 1, swell(.45, 300, 2400, .16)))


@effect
def squawk():
    """A parrot clears his throat."""
    return mix(.9, (0, .6, cry(.14, 70, (0, 620), (.14, 560))), (.26, 1, cry(.45, 85, (0, 700), (.12, 980), (.45, 640))))


@effect
def gull():
    """A gull objects three times."""
    return mix(1.1, *((call * .32, 1 - call * .2, cry(.26, 30, (0, 900), (.06, 1350), (.26, 850))) for call in range(3)))


@effect
def crackle():
    """The log machine types a page."""
    return inside(mix(2.8, *((key * .075, .5 + .5 * (key * 7 % 3 == 0), swell(.04, 700, 4200, .003)) for key in range(34) if key % 9 != 8)), "box", .3)
