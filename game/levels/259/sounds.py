"""The office sounds of "Officially Dry". Made by tools/sound/level.py 259."""
from effects import drop, effect
from sound import band, curve, hit, mix, noise


@effect
def cork_pops():
    """A cork that has been in for three years."""
    squeak = band(noise(.22), 1400, 2600) * curve(.22, (0, 0), (.05, .7), (.16, .4), (.22, 0))
    air = band(noise(.12), 300, 1800) * curve(.12, (0, 0), (.004, 1), (.12, 0))
    return mix(.7, (0, .3, squeak), (.2, 1, drop(320, 2.2, .12, .03)), (.2, .6, air))


@effect
def rain_stamp():
    """A stamp that has never been used: wood, wet rubber, and two drops."""
    rubber = band(noise(.09), 200, 1200) * curve(.09, (0, 0), (.003, 1), (.09, 0))
    return mix(1, (0, 1, hit("wood", 110, soft=1.4, seconds=.3, sustain=.5)), (0, .8, rubber), (.34, .35, drop(620, 1.6, .2, .05)), (.52, .28, drop(760, 1.6, .2, .05)))
