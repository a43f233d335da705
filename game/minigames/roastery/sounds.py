"""Beans, gates, tins and the fire of "The Old Roastery". Made by tools/sound/game.py roastery."""
import numpy as np
import sound as s
from ambience import air, dice, events, place, within
from effects import chime, effect
from sound import hump

STATE = 3


@effect
def bean_knocks():
    """A bean meets brass."""
    return s.mix(.15, (0, 1, s.hit("wood", 1050, .5, .12)), (0, .25, s.hit("bar", 1570, .5, .15, .3)))


@effect
def bean_drops():
    """The hopper lets a bean go."""
    return s.mix(.3, (0, .7, s.hit("plank", 520, .8, .1)), (.06, 1, s.hit("wood", 350, 1.5, .2)))


@effect
def gate_flaps():
    """A latch gives, and a flap swings down."""
    return s.mix(.45, (0, .7, s.hit("bar", 1400, .3, .08, .2)), (.12, 1, s.hit("plate", 440, 1, .3, .25)))


@effect
def tin_fills():
    """A bean rattles into its tin."""
    rattle = ((at, gain, s.hit("plate", 590, .5, .2, .25)) for at, gain in ((0, 1), (.1, .6), (.17, .4), (.21, .25)))
    return s.mix(1, *rattle, (.16, .7, chime("a5", .6)), (.28, .7, chime("d6", .7)))


@place(24)
def fire(n):
    """The drum turns over the fire."""
    turn = lambda t: .6 + .4 * np.sin(2 * np.pi * t * .75)
    drum = air(n, lambda t, f: turn(t) * (hump(f, 210, .6) + .2 * hump(f, 1100, .9)) + .5 * hump(f, 130, .8))
    embers = [(dice(0, n), min(.9, s.rng.exponential(.22)), dice(.3, .9), s.hit("plank", dice(700, 2000), .4, .05)) for _ in range(5 * n)]
    return .4 * drum + .35 * within(events(n, embers), "box", .3)
