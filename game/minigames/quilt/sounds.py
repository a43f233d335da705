"""Cloth and thread of "Mrs. Pell's Quilt". Made by tools/sound/game.py quilt."""
import sound as s
from effects import chime, effect

STATE = 10


def rustle(seconds, low, high):
    return s.band(s.noise(seconds), low, high) * s.curve(seconds, (0, 0), (seconds * .6, 1), (seconds, 0)) ** 2


@effect
def patch_lifts():
    """A patch is taken up."""
    return s.mix(.2, (0, 1, rustle(.08, 400, 1700)), (.05, .7, rustle(.12, 700, 2600)))


@effect
def stitch():
    """A patch sinks in, and the thread runs through three times."""
    pulls = ((.05 + i * .085, .5, rustle(.06, 1800 + i * 500, 4200 + i * 700)) for i in range(3))
    return s.mix(.8, (0, 1, s.hit("plank", 170, 5, .2)), *pulls, (.28, .35, chime("g5", .5)))


@effect
def wave():
    """The last patch lies, and a wave runs through all of them."""
    plucks = ((.09 * i, .5 + .1 * i, chime(note, .6, soft=2.5, sustain=.4)) for i, note in enumerate("c4 f4 g4 a4 c5".split()))
    return s.mix(1, (0, .4, rustle(.6, 400, 2200)), *plucks)


@effect
def patch_drops():
    """A patch falls back into the basket."""
    return s.mix(.3, (0, .5, rustle(.07, 300, 1400)), (.05, 1, s.hit("plank", 130, 7, .22)))
