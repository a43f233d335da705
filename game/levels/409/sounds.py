"""The broom, the telephones and the toolbox of "The Wasp". Made by tools/sound/level.py 409."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def reed(seconds, low, high):
    """A tone with all its overtones."""
    pitch = curve(seconds, (0, low), (seconds, high))
    return sum(s.tone(n * pitch) / n for n in range(1, 9))


def held(seconds, *hertz):
    """Tones that begin and end softly."""
    return sum(s.tone(curve(seconds, (0, pitch), (seconds, pitch))) for pitch in hertz) * curve(seconds, (0, 0), (.01, 1), (seconds - .02, 1), (seconds, 0))


def buzz():
    """What has been called a wasp all week."""
    return band(reed(.35, 150, 156), 250, 2200) * curve(.35, (0, 0), (.03, 1), (.32, 1), (.35, 0))


@effect
def sweep():
    """A broom goes over snow."""
    return band(noise(.5), 700, 5200) * curve(.5, (0, 0), (.18, 1), (.5, 0)) ** 2


@effect
def engine_stops():
    """A small engine comes up a hill, and has arrived."""
    strokes = np.cumsum(np.linspace(.085, .15, 27))
    chug = fading(band(noise(.16), 60, 900) + .5 * reed(.16, 92, 64), 5)
    return mix(3.4, *((at, min(1, .4 + at / 2), chug) for at in strokes if at < 3.1), (3.2, .7, chug))


@effect
def line():
    """A line is open."""
    return band(held(1.4, 425, 427), 300, 3000)


@effect
def three():
    """The key of the three."""
    return held(.22, 697, 1477)


@effect
def nought():
    """The key of the nought."""
    return held(.22, 941, 1336)


@effect
def five():
    """The key of the five."""
    return held(.22, 770, 1336)


@effect
def relays():
    """Far away, one switch after the other lets a call through."""
    click = fading(band(noise(.05), 900, 4200), 9)
    return inside(mix(1.4, *((at, loud, click) for at, loud in ((0, 1), (.22, .7), (.3, .5), (.62, .4), (1, .25)))), "box", .3)


@effect
def ring():
    """It rings, in the earpiece."""
    return band(held(1, 425, 452), 350, 3000)


@effect
def rattle():
    """It rings in a tin box, on a shelf of rust."""
    tin = fading(band(noise(.03), 1400, 4800), 5)
    return inside(mix(1, (0, .6, buzz()), (.5, .6, buzz()), *((start + .035 * at, .25, tin) for start in (0, .5) for at in range(10))), "box", .3)


@sting
def rings_here():
    """The same telephone, with nothing over it."""
    bell = fading(held(.35, 1046, 1568), 1.5) * (.6 + .4 * np.sign(s.tone(curve(.35, (0, 21), (.35, 21)))))
    return mix(1.3, (0, .7, bell), (0, .35, buzz()), (.5, .7, bell), (.5, .35, buzz()))


@effect
def slap():
    """A hand on a toolbox."""
    return inside(fading(band(noise(.3), 150, 2600), 9), "box", .35)


@effect
def tray():
    """Thirty years of rust give way."""
    scrape = band(noise(1.1), 500, 3600) * (1 + .8 * s.tone(curve(1.1, (0, 34), (.5, 60), (1.1, 22)))) * curve(1.1, (0, 0), (.1, .4), (.35, 1), (.9, .7), (1.1, 0))
    return mix(1.5, (0, .5, fading(band(noise(.2), 300, 2400), 8)), (.35, 1, scrape))
