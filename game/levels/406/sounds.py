"""The audience, the projector and the iron curtain of "Every Night Is Opening Night". Made by tools/sound/level.py 406."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise

TUNE = (("a4", 2), ("d5", 1), ("f5", 2), ("e5", 1), ("d5", 2), ("c5", 1), ("a4", 3), ("bb4", 2), ("d5", 1), ("c5", 2), ("a4", 1), ("g4", 2))


def burst(seconds, low, high, peak=.004):
    """Noise that is there at once and dies away."""
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (peak, 1), (seconds, 0)) ** 2


def voice(note, seconds, partials, waver=.01):
    pitch = s.hertz(note) * (1 + waver * np.sin(2 * np.pi * 5.2 * s.clock(seconds)))
    return sum(gain * s.tone(n * pitch) for n, gain in enumerate(partials, 1)) * curve(seconds, (0, 0), (.06, 1), (seconds - .08, .8), (seconds, 0))


def phrase(notes, beat, partials):
    starts = np.cumsum([0] + [beats * beat for _, beats in notes])
    return mix(starts[-1] + .4, *((start, .8, voice(note, beats * beat, partials)) for start, (note, beats) in zip(starts, notes)))


@sting
def applause():
    """Forty pairs of gloves."""
    return inside(mix(3.2, *(((k * .0231 + (k * k % 17) * .011) % 2.9, .25 + .5 * (k * 7 % 5) / 5, burst(.09, 180, 900)) for k in range(170))), "hall", .3)


@effect
def rattle():
    """Film runs through a projector."""
    return mix(2.2, *((k / 24, .6 + .4 * (k % 3 == 0), burst(.035, 700, 3800, .002)) for k in range(50)), (0, .25, band(noise(2.2), 60, 240)))


@sting
def fanfare():
    """Three trumpets that have practised for this."""
    brass = (1, .8, .6, .45, .3, .2)
    notes = (("d4", 1), ("d4", 1), ("d4", 1), ("g4", 4))
    return inside(phrase(notes, .2, brass) + .6 * phrase([(high, beats) for high, (_, beats) in zip(("g4", "g4", "a4", "b4"), notes)], .2, brass), "hall", .25)


@effect
def hiss():
    """A wet sponge on two flames."""
    return band(noise(1.8), 1800, 7000) * curve(1.8, (0, 0), (.03, 1), (.5, .7), (1.8, 0)) ** 1.5


@effect
def snip():
    """Scissors, twice."""
    return mix(.5, (0, 1, burst(.08, 2500, 8000)), (.22, .8, burst(.09, 2200, 7500)))


@effect
def murmur():
    """An audience finds its seats."""
    talk = sum(voice(note, 2, (1, .7, .5, .3), .05) * (.5 + .5 * np.sin(2 * np.pi * rate * s.clock(2))) for note, rate in (("a3", 3.1), ("d4", 2.3), ("f3", 3.7), ("c4", 2.7)))
    return band(talk + .5 * noise(2), 160, 900) * curve(2, (0, 0), (.4, 1), (1.5, .8), (2, 0))


@effect
def otto():
    """Otto clears his throat, nobly."""
    return mix(.9, (0, .7, voice("g3", .2, (1, .8, .6, .4), .03)), (.28, 1, voice("d4", .5, (1, .5, .2), .02)))


@effect
def hum():
    """A girl at her work hums twelve notes, on an old film."""
    return band(phrase(TUNE, .23, (1, .25, .08)), 300, 2600) + .05 * band(noise(23 * .23 + .4)[:len(phrase(TUNE, .23, (1,)))], 1500, 5000)


@effect
def cable():
    """A cable that was not there this morning."""
    return (s.tone(curve(4, (0, 98), (4, 99))) + .5 * s.tone(curve(4, (0, 147), (4, 146))) + .2 * s.tone(curve(4, (0, 392), (4, 394)))) * curve(4, (0, 0), (1, 1), (3, 1), (4, 0))


@effect
def purr():
    """The cat in row one."""
    breath = curve(1.7, (0, 0), (.15, 1), (.75, .8), (.85, .1), (1, .6), (1.5, .5), (1.7, 0))
    return band(noise(1.7), 90, 520) * (.5 + .5 * s.tone(curve(1.7, (0, 25), (1.7, 26)))) ** 3 * breath
