"""The ring under the ice, the cat and a slip in the snow, for "One Coin, One Worry". Made by tools/sound/level.py 414."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def bell(seconds, low, high):
    """Two shells and the hammer that goes between them."""
    strikes = .55 + .45 * np.sign(s.tone(curve(seconds, (0, 22), (seconds, 22))))
    shells = s.tone(curve(seconds, (0, low), (seconds, low))) + .7 * s.tone(curve(seconds, (0, high), (seconds, high)))
    return shells * strikes * curve(seconds, (0, 0), (.02, 1), (seconds - .3, .8), (seconds, 0))


@sting
def ring():
    """A telephone, under a lake, out of every loudspeaker of a valley."""
    near = band(bell(1.5, 880, 1320), 300, 3200)
    return inside(mix(3, (0, 1, near), (.22, .5, near), (.5, .25, near), (0, .4, band(bell(1.5, 440, 660), 120, 900))), "box", .5)


@effect
def purr():
    """A cat without worries."""
    breath = band(noise(2.2), 60, 420) * (.6 + .4 * s.tone(curve(2.2, (0, 25), (1.1, 27), (2.2, 24))))
    return breath * curve(2.2, (0, 0), (.3, 1), (1, .5), (1.3, 1), (2.2, 0))


@effect
def slip():
    """A yelp, and then a snowdrift."""
    yelp = band(sum(s.tone(n * curve(.22, (0, 520), (.08, 760), (.22, 430))) / n for n in range(1, 6)), 400, 3200) * curve(.22, (0, 0), (.03, 1), (.22, 0))
    drift = band(noise(.7), 120, 1600) * curve(.7, (0, 0), (.05, 1), (.7, 0)) ** 2
    return mix(1.2, (0, .6, yelp), (.3, 1, drift))
