"""The car, the animals and the tiles of "Ten Pieces of a Good Morning". Made by tools/sound/level.py 407."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def reed(pitch):
    """A tone with all its overtones."""
    return sum(s.tone(n * pitch) / n for n in range(1, 9))


def flute(seconds, *pitches):
    """A soft tone that swells and dies away."""
    return s.tone(curve(seconds, *pitches)) * curve(seconds, (0, 0), (seconds * .2, 1), (seconds, 0))


def puff(seconds, low, high):
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (seconds * .3, 1), (seconds, 0))


@effect
def engine():
    """A small car on a long hill."""
    strokes = np.cumsum(np.full(40, .078))
    return mix(3.4, *((at - .07, .8, fading(band(noise(.12), 60, 800) + .6 * reed(curve(.12, (0, 90), (.12, 70))), 5)) for at in strokes))


@effect
def sigh():
    """The last drop: a cough, and a long breath out."""
    cough = fading(band(noise(.2), 60, 900) + .6 * reed(curve(.2, (0, 80), (.2, 50))), 5)
    return mix(2.2, (0, .7, cough), (.3, .5, cough), (.6, .8, puff(1.5, 300, 1800)), (.6, .3, flute(1.4, (0, 420), (1.4, 210))))


@effect
def wasp():
    """Something buzzes in a tin box."""
    buzz = band(reed(curve(.4, (0, 150), (.4, 157))), 250, 2200) * curve(.4, (0, 0), (.03, 1), (.37, 1), (.4, 0))
    return inside(mix(1.2, (0, .6, buzz), (.6, .6, buzz)), "box", .3)


@effect
def purr():
    """A cat on duty."""
    breath = 1 + .8 * s.tone(curve(1.8, (0, 25), (1.8, 24)))
    return band(noise(1.8), 60, 420) * breath * curve(1.8, (0, 0), (.3, 1), (1.4, .8), (1.8, 0))


@effect
def chirp():
    """A robin under a cap."""
    return mix(1, *((at, .7, flute(.12, (0, low), (.05, low * 1.5), (.12, low * 1.1))) for at, low in ((0, 2400), (.16, 2900), (.3, 2500), (.5, 3200))))


@effect
def owl():
    """One question."""
    return mix(1.4, (0, .8, flute(.4, (0, 380), (.4, 350))), (.55, 1, flute(.8, (0, 400), (.2, 420), (.8, 330))))


@effect
def muffled_bell():
    """A bell that wears felt."""
    return mix(.7, (0, 1, fading(band(noise(.2), 90, 500), 8)), (0, .3, fading(s.tone(curve(.6, (0, 880), (.6, 880))), 9)))


@effect
def steps():
    """Four steps in frost."""
    return mix(1.2, *((at, 1, fading(band(noise(.16), 900, 4200), 5)) for at in (0, .28, .56, .84)))


@effect
def wipe():
    """A sleeve over cold enamel."""
    return mix(.7, (0, 1, puff(.34, 1500, 6000)), (.3, .8, puff(.34, 1800, 6500)))


@effect
def tile():
    """A tile finds its place."""
    clack = fading(band(noise(.08), 900, 5200), 7)
    return inside(mix(.5, (0, .5, clack), (.09, 1, clack), (.09, .6, fading(s.tone(curve(.2, (0, 1180), (.2, 1170))), 9))), "box", .25)


@effect
def tank_click():
    """Far below, a nozzle has had enough."""
    return inside(mix(1.2, (0, 1, fading(band(noise(.05), 1400, 6000), 8)), (.07, .8, fading(band(noise(.06), 500, 2500), 7))), "hall", .5)


def laugh(pitch, syllables):
    """One person, far off and happy."""
    return [(n * .17, .8 - n * .07, band(reed(curve(.13, (0, pitch * 1.1), (.13, pitch * .9))), 300, 2400) * curve(.13, (0, 0), (.03, 1), (.13, 0))) for n in range(syllables)]


@sting
def laughter():
    """A whole hill laughs, a long time ago."""
    people = ((0, 210, 6), (.15, 320, 7), (.3, 165, 5), (.5, 400, 8), (.8, 260, 7), (1.1, 350, 6), (1.3, 190, 6))
    return inside(mix(3.2, *((start + at, loud * .4, voice) for start, pitch, count in people for at, loud, voice in laugh(pitch, count))), "hall", .6)


@effect
def computer():
    """A computer opens by itself, with manners."""
    return mix(1.2, (0, .5, fading(band(noise(.1), 600, 2600), 6)), (.3, .5, flute(.2, (0, 660), (.2, 660))), (.5, .5, flute(.4, (0, 880), (.4, 880))))
