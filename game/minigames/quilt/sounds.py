"""Cloth and thread of "Mrs. Pell's Quilt", and her parlour. Made by tools/sound/game.py quilt."""
import sound as s
from ambience import air, dice, events, place, within
from effects import chime, effect
from sound import hump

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


@place(24)
def parlour(n):
    """A tall clock, and a fire that is nearly asleep."""
    glow = air(n, lambda t, f: hump(f, 230, .9) + .2 * hump(f, 900, 1.1))
    embers = [(dice(0, n), min(.8, s.rng.exponential(.25)), .2, s.hit("plank", dice(700, 1700), .4, .05)) for _ in range(2 * n)]
    clock = [(t + .1, .9 - .2 * (t % 2), .75, s.hit("wood", (430, 360)[t % 2], 1.5, .15, .8)) for t in range(n)]
    return .22 * glow + .5 * within(events(n, embers), "box", .3) + .6 * within(events(n, clock), "parlour", .5, .5)
