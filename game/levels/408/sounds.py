"""The lions, the cart, the organ and the tune in "Two Glasses". Made by tools/sound/level.py 408."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise

# All that the valley remembers of it, and how it goes on.
TUNE = (("a4", 2), ("d5", 1), ("f5", 2), ("e5", 1), ("d5", 2), ("c5", 1), ("a4", 3), ("bb4", 2), ("d5", 1), ("c5", 2), ("a4", 1), ("g4", 2))
REST = (("a4", 1), ("bb4", 2), ("c5", 1), ("d5", 4))

WALTZ = ((0, "d4"), (1, "f4"), (1, "a4"), (2, "f4"), (2, "a4"), (3, "c4"), (4, "e4"), (4, "g4"), (5, "e4"), (5, "g4"),
         (6, "d4"), (7, "f4"), (7, "a4"), (8, "f4"), (8, "a4"), (0, "a5"), (3, "g5"), (5, "e5"), (6, "f5"), (8, "a5"), (9, "d5"), (9, "d4"), (9, "a4"))


def held(hertz, seconds, partials, waver=.01):
    pitch = curve(seconds, (0, hertz), (seconds, hertz)) * (1 + waver * np.sin(2 * np.pi * 5.5 * s.clock(seconds)))
    return sum(gain * s.tone(n * pitch) for n, gain in enumerate(partials, 1)) * curve(seconds, (0, 0), (.05, 1), (seconds - .06, .8), (seconds, 0))


def hummed(notes, beat=.24):
    starts = np.cumsum([0] + [beats * beat for _, beats in notes])
    return mix(starts[-1] + .4, *((start, .8, held(s.hertz(note) / 2, beats * beat, (1, .35, .12, .05))) for start, (note, beats) in zip(starts, notes)))


@sting
def hum():
    """Bruno hums all twelve notes, to where everybody stops."""
    return hummed(TUNE)


@sting
def rest():
    """And the four that come after them."""
    return hummed(REST, .34)


@sting
def organ():
    """A fairground organ plays a few bars of a slow waltz."""
    pipes = mix(5, *((beat * .42, .35, held(s.hertz(note), .5 if beat < 9 else 1.1, (1, .6, .5, .3, .25, .12), .006)) for beat, note in WALTZ))
    return inside(pipes, "parlour", .35)


@effect
def roar():
    """A wooden lion, greased at last, remembers how."""
    pitch = curve(1.3, (0, 70), (.4, 118), (1.3, 62))
    throat = sum(s.tone(n * pitch) / n for n in range(1, 12)) * (1 + .5 * s.tone(curve(1.3, (0, 24), (1.3, 17))))
    return inside((throat + 1.4 * band(noise(1.3), 120, 900)) * curve(1.3, (0, 0), (.2, 1), (.8, .8), (1.3, 0)), "box", .35)


@effect
def honk():
    """The cart laughs through its horn."""
    return mix(1.1, *((at, .8, held(hertz, .2, (.5, 1, .8, .6, .5, .3), .03)) for at, hertz in ((0, 220), (.24, 262), (.48, 220), (.7, 330))))


@effect
def whoosh():
    """A tube swallows a recipe."""
    return mix(1.4, (0, 1, band(noise(1), 300, 2600) * curve(1, (0, 0), (.2, 1), (1, 0))), (.9, .9, band(noise(.2), 80, 400) * curve(.2, (0, 1), (.2, 0))))


@effect
def nod():
    """Five wooden heads nod, one after the other."""
    return mix(1.2, *((i * .17, .9, band(noise(.09), 300 + 90 * i, 1500 + 200 * i) * curve(.09, (0, 1), (.09, 0))) for i in range(5)))


@effect
def purr():
    """A cat, asleep among horses."""
    beat = .5 + .5 * s.tone(curve(2.4, (0, 24), (1.2, 27), (2.4, 24)))
    return band(noise(2.4), 60, 420) * beat * curve(2.4, (0, 0), (.3, 1), (1.1, .5), (1.4, 1), (2.4, 0))
