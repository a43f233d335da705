"""Beans, gates and tins of "The Old Roastery". Made by tools/sound/game.py roastery."""
import sound as s
from effects import chime, effect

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
