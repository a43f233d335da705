"""The tune that a boy was fined for, in "Two Witnesses". Made by tools/sound/level.py 255."""
import numpy as np
from effects import sting
from sound import band, clock, curve, mix, noise


def whistled_note(pitch, seconds):
    """A thin tone that slides up to its pitch, trembles a little, and has breath in it."""
    time = clock(seconds)
    bend = pitch * (1 - .05 * np.exp(-time * 40)) * (1 + .006 * np.sin(2 * np.pi * 5.5 * time) * np.clip(time * 6, 0, 1))
    tone = np.sin(2 * np.pi * np.cumsum(bend) / len(time) * seconds)
    breath = band(noise(seconds), pitch * .9, pitch * 1.6)
    shape = curve(seconds, (0, 0), (.03, 1), (seconds - .06, .8), (seconds, 0))
    return (tone + .12 * breath) * shape


@sting
def whistled():
    """Up, a hop, and down again; the last note asks for more."""
    tune = [(0, 1047, .22), (.24, 1319, .22), (.48, 1568, .34), (.86, 1319, .16), (1.04, 1760, .46), (1.56, 1568, .2), (1.78, 1319, .2), (2, 1175, .2), (2.22, 1568, .6)]
    return mix(3, *((at, .5, whistled_note(pitch, seconds)) for at, pitch, seconds in tune))
