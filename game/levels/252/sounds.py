"""The kitchen sounds of "Meringues, Indoors". Made by tools/sound/level.py 252."""
import numpy as np
from effects import drop, effect
from sound import band, curve, hit, mix, noise


@effect
def whisk_beats():
    """Round and round in the bowl: it rings less and less, the more the white stands."""
    turns = []
    for number, at in enumerate(np.cumsum(np.linspace(.17, .115, 14))):
        thick = number / 13
        turns.append((at, .7 - .35 * thick, hit("glass", 784 if number % 2 else 659, soft=1 + thick, seconds=.22, sustain=.5 - .3 * thick)))
        turns.append((at, .3 + .2 * thick, band(noise(.1), 500, 2600 - 1200 * thick) * curve(.1, (0, 0), (.02, 1), (.1, 0))))
    return mix(2.3, *turns)


@effect
def sun_bakes():
    """It hisses softly, and six small things puff up."""
    hiss = band(noise(1.7), 3500, 9000) * curve(1.7, (0, 0), (.2, .5), (1.2, .3), (1.7, 0))
    puffs = [(.35 + .17 * number, .5, drop(240 + 45 * number, 1.4, .2, .06)) for number in range(6)]
    return mix(1.9, (0, .35, hiss), *puffs)
