"""The piano, and all that knows a piece of its tune in "Twelve Notes". Made by tools/sound/level.py 401."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise

TUNE = (("a4", 2), ("d5", 1), ("f5", 2), ("e5", 1), ("d5", 2), ("c5", 1), ("a4", 3), ("bb4", 2), ("d5", 1), ("c5", 2), ("a4", 1), ("g4", 2))


def steady(hertz, seconds):
    return s.tone(curve(seconds, (0, hertz), (seconds, hertz)))


def string(note, seconds=1.6):
    """Two strings of an old piano, a little apart."""
    hertz, time = s.hertz(note), s.clock(seconds)
    partials = sum(steady(hertz * n * apart * (1 + .0004 * n * n), seconds) * np.exp(-time * (1.8 + .9 * n)) / n ** 1.2
                   for n in range(1, 9) for apart in (1, 1.0015))
    return s.close(partials * np.minimum(time / .003, 1) + .3 * band(noise(seconds), 150, 1200) * np.exp(-time * 70), .1)


def held(note, seconds, times, partials, waver):
    """A note that is blown, hummed or creaked, so many times as high."""
    pitch = s.hertz(note) * times * curve(seconds, (0, .97), (.06, 1), (seconds, 1)) * (1 + waver * np.sin(2 * np.pi * 5.5 * s.clock(seconds)))
    return sum(gain * s.tone(n * pitch) for n, gain in enumerate(partials, 1)) * curve(seconds, (0, 0), (.05, 1), (seconds - .08, .8), (seconds, 0))


def phrase(notes, beat, voice):
    starts = np.cumsum([0] + [beats * beat for _, beats in notes])
    return mix(starts[-1] + 1.6, *((start, .8, voice(note, beats * beat)) for start, (note, beats) in zip(starts, notes)))


def hummed(note, seconds):
    return held(note, seconds, .5, (1, .35, .12, .05), .012)


def key(note):
    def make():
        return inside(string(note), "parlour", .2)
    make.__name__ = f"piano_{note}"
    effect(make)


# The highest key has lost its string.
for pitch in sorted({note for note, _ in TUNE} - {"f5"}):
    key(pitch)


@sting
def tune():
    """The piano plays all twelve notes."""
    return inside(phrase(TUNE, .24, lambda note, _: string(note)), "parlour", .3)


@sting
def hum():
    """Otto hums all twelve, and stops."""
    return phrase(TUNE, .22, hummed)


@sting
def otto():
    """Otto sings the first four."""
    return phrase(TUNE[:4], .28, hummed)


@effect
def kettle():
    """The kettle whistles the next four."""
    return phrase(TUNE[4:8], .25, lambda note, seconds: held(note, seconds, 2, (1, .08), .004) + .1 * band(noise(seconds), 2000, 5000))


@effect
def hinge():
    """A hinge creaks the last four."""
    return phrase(TUNE[8:], .28, lambda note, seconds: held(note, seconds, 1, (.6, 1, .7, .8, .4, .3), .02) * s.wander(seconds, 40, .4, 1))


@effect
def fork():
    """A tuning fork is struck."""
    return s.close(steady(440, 2) * np.exp(-s.clock(2) * 1.6) + .3 * steady(2750, 2) * np.exp(-s.clock(2) * 14))


@effect
def engine():
    """An old car ticks over."""
    beat = .55 + .45 * steady(11, 6)
    return (band(noise(6), 50, 320) * 3 + .3 * steady(55, 6) + .15 * steady(110, 6)) * beat * curve(6, (0, 0), (1.5, 1), (5, 1), (6, 0))
