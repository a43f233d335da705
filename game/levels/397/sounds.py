"""The camera, the chick, the cat, the storm and the music box of "The Room That Is Dusted Every Day". Made by tools/sound/level.py 397."""
import numpy as np
import sound as s
from effects import effect, sting
from sound import band, curve, inside, mix, noise

WALTZ = 587, 880, 1175, 1109, 880, 698


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def tooth(hertz):
    """One tooth of a music box's comb."""
    pitch = curve(.9, (0, hertz), (.9, hertz))
    return fading(s.tone(pitch), 6) + .3 * fading(s.tone(4.1 * pitch), 22)


def peep(low, high):
    pitch = curve(.12, (0, low), (.08, high), (.12, low))
    return s.tone(pitch) * np.hanning(len(pitch))


@effect
def shutter():
    """A camera blinks."""
    return mix(.3, (0, 1, fading(band(noise(.05), 1500, 7000), 7)), (.11, .8, fading(band(noise(.08), 700, 4000), 7)))


@effect
def chick():
    """A tin chick has something to say."""
    return inside(mix(.5, (0, 1, peep(2600, 3500)), (.17, .8, peep(2800, 3900))), "box", .2)


@effect
def thunder():
    """Far thunder over a roof."""
    return band(noise(4), 35, 190) * curve(4, (0, 0), (.2, 1), (.7, .5), (1.1, .8), (2.4, .25), (4, 0))


@sting
def waltz():
    """The music box remembers six notes."""
    return mix(2.6, *((.3 * beat, .8, tooth(hertz)) for beat, hertz in enumerate(WALTZ)))


def tine(step, hertz):
    """The music box answers each right key with the next note of its waltz."""
    def make():
        return tooth(hertz)
    make.__name__ = f"tine_{step}"
    effect(make)


for note in enumerate(WALTZ[:5], 1):
    tine(*note)
