"""The wooden animals of "Six Pieces of a Face", a broom and a cat. Made by tools/sound/level.py 410."""
import numpy as np
import sound as s
from effects import effect
from sound import band, curve, inside, mix, noise


def call(seconds, *pitches):
    """A soft, round note, as from a wooden pipe."""
    pitch = curve(seconds, *pitches)
    return (s.tone(pitch) + .3 * s.tone(2 * pitch) + .1 * s.tone(3 * pitch)) * curve(seconds, (0, 0), (.04, 1), (seconds * .7, .7), (seconds, 0))


def brush(seconds, low, high):
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (seconds * .3, 1), (seconds, 0)) ** 2


@effect
def purr():
    """A fur hat breathes out, and in."""
    breath = curve(1.7, (0, 0), (.15, 1), (.75, .8), (.85, .1), (1, .6), (1.5, .5), (1.7, 0))
    return band(noise(1.7), 90, 480) * (.5 + .5 * s.tone(np.full_like(breath, 24))) ** 3 * breath


@effect
def hoot():
    """An owl of oak."""
    return mix(1.3, (0, .7, call(.2, (0, 390), (.2, 380))), (.32, 1, call(.8, (0, 400), (.3, 430), (.8, 350))))


@effect
def cuckoo():
    """A wooden bird says what it has to say."""
    return mix(1.2, (0, 1, call(.3, (0, 780), (.3, 780))), (.42, 1, call(.5, (0, 620), (.5, 615))))


@effect
def growl():
    """A large wooden animal is content."""
    return mix(.9, (0, 1, call(.8, (0, 95), (.3, 120), (.8, 80))), (0, .5, brush(.8, 80, 500)))


@effect
def peck():
    """A woodpecker, twice."""
    return inside(mix(.4, *((at, loud, brush(.05, 300, 3200)) for at, loud in ((0, 1), (.09, .7)))), "box", .4)


@effect
def sweep():
    """A broom over snow."""
    return mix(.7, (0, 1, brush(.55, 900, 6500)), (.1, .4, brush(.5, 250, 900)))


@effect
def ding():
    """The bell on the counter."""
    return mix(1.4, *((0, .6 / n, s.tone(np.full_like(curve(1.3, (0, 1), (1.3, 0)), 1480 * n)) * curve(1.3, (0, 1), (.2, .4), (1.3, 0)) ** n) for n in (1, 2.76, 5.4)))


@effect
def steps():
    """Three steps on old wood."""
    return inside(mix(1.1, *((k * .32, 1 - k * .15, brush(.16, 70, 420)) for k in range(3))), "box", .4)
