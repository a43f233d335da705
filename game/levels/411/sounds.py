"""The boy's laugh, and who else makes a noise in "The Boy Who Remembers". Made by tools/sound/level.py 411."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def swell(seconds, low, high, peak):
    """Noise that rises to its peak and dies away."""
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (peak, 1), (seconds, 0)) ** 2


def voice(seconds, low, high, *pitches):
    """A small voice on a gliding pitch, with the colour of its vowel."""
    pitch = curve(seconds, *pitches)
    return band(sum(s.tone(n * pitch) / n for n in range(1, 8)), low, high) * curve(seconds, (0, 0), (.03, 1), (seconds * .6, .7), (seconds, 0))


@sting
def laugh():
    """The only loud laugh in the valley."""
    notes = [(0, 470), (.17, 560), (.33, 540), (.48, 500), (.63, 470), (.8, 520), (.95, 440), (1.12, 380)]
    return inside(mix(1.7, *((at, .9 - at * .3, mix(.17, (0, .35, swell(.06, 1200, 4200, .01)), (.02, 1, voice(.14, 500, 3400, (0, high), (.14, high * .82))))) for at, high in notes)), "hall", .3)


@effect
def crunch():
    """One careful foot on gravel."""
    return mix(.7, *((place * .035 + (place * 7 % 5) * .006, .4 + (place * 3 % 4) * .2, swell(.05, 900 + place * 90, 5200, .006)) for place in range(13)))


@effect
def breath():
    """Somebody sleeps behind felt."""
    return mix(2.6, (0, .6, swell(1.1, 160, 900, .7)), (1.2, 1, swell(1.3, 120, 620, .3)))


@effect
def hen():
    """A hen has an opinion, too."""
    return mix(1.3, *((at, power, voice(.16 + long, 500, 3600, (0, 420), (.05, 620 + long * 900), (.16 + long, 430))) for at, power, long in ((0, .6, 0), (.22, .6, 0), (.44, .7, 0), (.68, 1, .3))))


@effect
def croak():
    """A frog gives way."""
    rasp = curve(.34, (0, 38), (.34, 52))
    return mix(.8, *((at, 1, voice(.34, 200, 1900, (0, 190), (.34, 230)) * (1 + .9 * s.tone(rasp))) for at in (0, .38)))


@effect
def bees():
    """Seven brass bees are pleased."""
    return mix(1.5, *((bee * .09, .5, band(sum(s.tone(np.full(int(.8 * s.RATE), (210 + bee * 13) * n)) / n for n in range(1, 7)), 200, 2600) * curve(.8, (0, 0), (.2, 1), (.8, 0))) for bee in range(7)))


@effect
def snip():
    """Shears close."""
    return mix(.4, (0, .6, swell(.12, 2400, 8000, .08)), (.12, 1, swell(.05, 1500, 7000, .003)))


@effect
def oil():
    """Three drops and a squeak that gives up."""
    return mix(1.1, *((at, .8, voice(.07, 300, 2400, (0, 620), (.07, 980))) for at in (0, .16, .3)), (.5, .5, voice(.45, 900, 4000, (0, 1500), (.45, 700))))


@effect
def splash():
    """Something small falls into a barrel."""
    return mix(.8, (0, 1, swell(.3, 200, 1600, .02)), (.05, .6, swell(.6, 900, 5200, .1)))


@effect
def purr():
    """The cat grows."""
    return mix(1.8, *((at, 1, band(noise(.8), 60, 420) * (1 + .8 * s.tone(np.full(int(.8 * s.RATE), 26.))) * curve(.8, (0, 0), (.3, 1), (.8, 0))) for at in (0, .85)))
