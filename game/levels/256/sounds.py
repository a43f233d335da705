"""The dry pool. Made by tools/sound/level.py 256."""
import numpy as np
from effects import effect
from sound import clock, mix


def glide(hertz):
    """A tone that follows a line of pitches, one for each sample."""
    return np.sin(2 * np.pi * np.cumsum(hertz) / RATE)


RATE = len(clock(1))


@effect
def boing():
    """A diving board lets go, and needs a while to forget it."""
    time = clock(1.5)
    wobble = 1 + .5 * np.exp(-time * 2.2) * np.sin(2 * np.pi * (13 - 3 * time) * time)
    wood = glide(118 * wobble) + .4 * glide(236 * wobble) + .2 * glide(415 * wobble)
    return mix(1.6, (0, .6, wood * np.exp(-time * 2.6) * np.clip(time / .004, 0, 1)))


@effect
def quack():
    """Two words of a rubber duck."""
    def word(hertz, seconds):
        time = clock(seconds)
        share = time / seconds
        line = hertz * (1 + .5 * np.sin(np.pi * share) - .15 * share)
        reed = sum(glide(line * part) / part ** .7 for part in range(1, 7))
        return reed * np.sin(np.pi * share) ** .5
    return mix(.6, (0, .3, word(520, .2)), (.26, .35, word(470, .28)))


@effect
def sand():
    """A shower coughs up what it has."""
    time = clock(1.5)
    grains = np.random.default_rng(256).normal(0, 1, len(time))
    grains -= np.convolve(grains, np.ones(24) / 24, "same")
    cough = np.clip(np.sin(2 * np.pi * 2.6 * time), 0, 1) ** .6 + .25
    return mix(1.6, (0, .5, grains * cough * np.sin(np.pi * time / 1.5) ** .7))
