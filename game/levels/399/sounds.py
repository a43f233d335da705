"""The engine, the horn, the tape and the pistol of "The Ferry That Turns Back". Made by tools/sound/level.py 399."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def bell(hertz, seconds):
    return sum(gain * fading(s.tone(curve(seconds, (0, hertz * partial), (seconds, hertz * partial))), 4 * partial) for partial, gain in ((1, 1), (2.4, .5), (3.9, .2)))


def puff(seconds, high):
    return fading(band(noise(seconds), 50, high), 6) + .5 * fading(s.tone(curve(seconds, (0, 95), (seconds, 48))), 5)


def drone(pitch):
    return sum(s.tone(pitch * partial) / partial for partial in range(1, 7))


@effect
def cough():
    """An engine clears its throat."""
    return inside(mix(1.1, (0, 1, puff(.35, 900)), (.28, .7, puff(.6, 500))), "box", .3)


@effect
def chug():
    """The engine finds its beat."""
    return mix(5, *((at, .9 if beat % 2 else .6, puff(.3, 420)) for beat, at in enumerate(np.cumsum(np.linspace(.42, .2, 15)) - .42)))


@effect
def horn():
    """A ship's horn with a sock in it."""
    return band(drone(curve(2, (0, 104), (.2, 110), (2, 108))), 80, 520) * curve(2, (0, 0), (.15, 1), (1.4, .9), (2, 0))


@effect
def ding():
    """The telegraph's bell."""
    return bell(1320, .9)


@sting
def tape():
    """The hum runs faster and faster, rings for half a second, and jams."""
    hum = drone(curve(3, (0, 55), (1.2, 58), (3, 520))) * curve(3, (0, 0), (.3, 1), (2.8, .8), (3, 0))
    strokes = [(3 + stroke / 24, .8, bell(1180 if stroke % 2 else 1480, .2)) for stroke in range(12)]
    return mix(4.3, (0, .6, hum), *strokes, (3.6, .7, fading(drone(curve(.6, (0, 700), (.6, 40))), 3)))


@sting
def bang():
    """A signal pistol over still water, and the hills' answer."""
    shot = fading(band(noise(.8), 60, 5000), 9)
    return mix(3, (0, 1, shot), (.1, .2, fading(band(noise(2), 2500, 7000), 3)), (1, .25, band(shot, 60, 700)), (1.9, .1, band(shot, 60, 400)))
