"""The watch, the radio, the toy and the sleepers of "The Office of Quiet". Made by tools/sound/level.py 400."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def note(hertz, seconds, quickly, overtone):
    pitch = curve(seconds, (0, hertz), (seconds, hertz))
    return fading(s.tone(pitch), quickly) + .3 * fading(s.tone(overtone * pitch), 3 * quickly)


def tick(low):
    return fading(band(noise(.03), low, 2 * low), 7)


def call(seconds, quickly, overtone, octave):
    """The five notes by which a station was known."""
    return mix(2.4, *((.28 * beat, .8, note(octave * hertz, seconds, quickly, overtone)) for beat, hertz in enumerate((349, 440, 523, 440, 587))))


@effect
def ticks():
    """Three clocks that were not told."""
    return mix(1.8, *((.14 * beat + .02 * (beat % 3), .9, tick(1400 + 700 * (beat % 3))) for beat in range(12)))


@sting
def alarm():
    """A watch rings a station's call."""
    return call(.9, 6, 4.1, 4)


@sting
def station():
    """The radio finds the same call."""
    hiss = band(noise(2.4), 900, 3500) * curve(2.4, (0, 0), (.05, .2), (.5, .04), (2.4, 0))
    return inside(mix(2.4, (0, 1, call(.7, 3, 2, 1)), (0, 1, hiss)), "box", .2)


@effect
def march():
    """Tin feet in felt slippers."""
    return mix(2.2, *((.17 * step, .9, tick(500 + 260 * (step % 2))) for step in range(12)))


@effect
def snore():
    """A warden snores within the rules."""
    rasp = .6 + .4 * s.tone(curve(1.8, (0, 24), (1.8, 31)))
    return band(noise(1.8), 90, 520) * rasp * curve(1.8, (0, 0), (.6, 1), (.8, .1), (1.1, .35), (1.8, 0))


@effect
def ding():
    """A desk bell with most of its voice taken."""
    return note(1760, .7, 9, 2.7)


@effect
def toot():
    """A trumpet, through a sock."""
    pitch = curve(.5, (0, 200), (.1, 233), (.5, 190))
    return sum(s.tone(overtone * pitch) / overtone for overtone in (1, 2, 3)) * np.hanning(len(pitch))
