"""The whistle of engine seven. Made by tools/sound/level.py 253."""
import numpy as np
from effects import sting
from sound import clock, mix


def pipe(hertz, seconds):
    """One pipe of a steam whistle: it bends up into its note, breathes, and sinks when the steam is gone."""
    time = clock(seconds)
    bend = hertz * (1 - .09 * np.exp(-time * 16) - .05 * np.clip((time - seconds + .25) / .25, 0, 1))
    phase = 2 * np.pi * np.cumsum(bend) / len(time) * seconds
    breath = np.random.default_rng(int(hertz)).normal(0, 1, len(time))
    breath = np.convolve(breath, np.ones(9) / 9, "same")
    loud = np.clip(time / .05, 0, 1) * np.clip((seconds - time) / .22, 0, 1) * (1 + .08 * np.sin(2 * np.pi * 6 * time))
    return loud * (np.sin(phase) + .35 * np.sin(2 * phase) + .16 * np.sin(3 * phase) + .35 * breath)


@sting
def whistle():
    """Two pipes, a third apart, wet for the first time in three years."""
    return mix(1.3, (0, .4, pipe(698, 1)), (.01, .35, pipe(880, .98)), (.02, .16, pipe(1047, .95)))
