"""The pumps, the notes and the foam of "The Window Under the Lake". Made by tools/sound/level.py 412."""
import numpy as np
import sound as s
from effects import effect, goes_round, sting
from sound import band, curve, inside, mix, noise


def swell(seconds, low, high, peak):
    """Noise that rises to its peak and dies away."""
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (peak, 1), (seconds, 0)) ** 2


def steady(seconds, *partials):
    """A tone of (frequency, strength) partials that rings out."""
    return sum(gain * s.tone(np.full(s.length(seconds), float(pitch))) for pitch, gain in partials) * curve(seconds, (0, 0), (.03, 1), (seconds, 0)) ** 1.6


@effect
def note():
    """The note of the deep door."""
    return inside(steady(2.8, (293.7, 1), (587.3, .24), (881, .08)), "cellar", .3)


@effect
def fizz():
    """Vinegar and powder meet."""
    return mix(1.8, (0, 1, swell(1.7, 2400, 9000, .3)), *((grain * .07, .5, swell(.05, 900, 3200, .01)) for grain in range(20)))


@sting
def blast():
    """Foam takes a wall along: a soft one, and bricks."""
    return mix(2.6, (0, 1, swell(1.2, 40, 240, .05)), (.1, .7, swell(1.9, 600, 4200, .3)), *((.5 + brick * .16, .6, s.hit("wood", 170 + brick * 23 % 90, .4)) for brick in range(8)))


@effect
def soot():
    """An old firecracker coughs."""
    return mix(1.2, (0, 1, swell(.3, 120, 1600, .02)), (.25, .5, swell(.9, 400, 2400, .2)))


@effect
def smoke():
    """Smoke creeps into a throat, which coughs twice."""
    return mix(1.5, (0, .5, swell(1.4, 300, 1700, .5)), *((at, loud, swell(.2, 180, 1300, .015)) for at, loud in ((.35, 1), (.62, .8))))


@effect
def crawl():
    """One stretch on hands and knees."""
    return mix(.34, (0, 1, swell(.15, 300, 1800, .05)), (.16, .8, swell(.15, 260, 1500, .05)))


@effect
def shower():
    """The lake looks in."""
    return mix(1.6, (0, 1, swell(1.5, 200, 6000, .12)), (.05, .8, swell(1, 60, 400, .1)))


@effect
def robin():
    """He says whose quarry it is."""
    song = ((0, 3100, 3700), (.13, 3900, 3300), (.27, 3000, 4200), (.44, 4100, 3500))
    return mix(.8, *((at, .6, s.tone(curve(.12, (0, low), (.12, high))) * curve(.12, (0, 0), (.03, 1), (.12, 0))) for at, low, high in song))


@effect
def bell():
    """The bell of the powder cupboard, touched once."""
    return steady(2.4, (523, 1), (1254, .5), (1830, .3), (2790, .16))


@effect
def line():
    """A telephone rings at the other end of a long cable, twice."""
    ring = lambda: steady(1, (425, 1), (850, .1)) ** 1
    return inside(mix(3.4, (0, .8, ring()), (1.8, .8, ring())), "box", .2)


@effect
def breath():
    """Somebody breathes on the line."""
    return mix(2.6, (0, 1, swell(1, 500, 2600, .5)), (1.3, .8, swell(1.2, 380, 1900, .5)))


@effect
def purr():
    """Dry feet, warm bunk."""
    breath = curve(1.7, (0, 0), (.2, 1), (.8, .7), (.9, .1), (1.1, .6), (1.7, 0))
    return band(noise(1.7), 80, 500) * (.5 + .5 * s.tone(np.full(s.length(1.7), 25.))) ** 3 * breath


def loop(seconds, *layers):
    """Layers that begin where they end."""
    whole = mix(seconds * 1.25, *layers)
    cut, over = s.length(seconds), s.length(seconds * .25)
    fade = np.linspace(0, 1, over)
    whole[:over] = whole[:over] * fade + whole[cut:cut + over] * (1 - fade)
    return whole[:cut]


@goes_round
def pump():
    """The great wheel and its cylinder; it goes round and round."""
    beat = [(.8 * stroke, .7, swell(.7, 50, 320, .2)) for stroke in range(6)]
    return loop(4, (0, .4, band(noise(5), 70, 500)), *beat)


@goes_round
def deep():
    """Under the lake: water on stone, and far off a hum."""
    return loop(6, (0, .6, band(noise(7.5), 40, 210)), (0, .12, s.tone(np.full(s.length(7.5), 146.8))), *((1.1 + drop * 1.7, .3, swell(.12, 900, 3200, .01)) for drop in range(4)))
