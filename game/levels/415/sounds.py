"""The telephone, and who else is heard in "The Last Call". Made by tools/sound/level.py 415."""
import numpy as np
import sound as s
from effects import effect, goes_round, sting
from sound import band, curve, inside, mix, noise


def swell(seconds, low, high, peak):
    """Noise that rises to its peak and dies away."""
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (peak, 1), (seconds, 0)) ** 2


def voice(seconds, low, high, *pitches):
    """A small voice on a gliding pitch, with the colour of its vowel."""
    pitch = curve(seconds, *pitches)
    return band(sum(s.tone(n * pitch) / n for n in range(1, 8)), low, high) * curve(seconds, (0, 0), (.03, 1), (seconds * .6, .7), (seconds, 0))


def partials(seconds, pitch, *parts):
    """A struck thing: each part is its ratio, its strength and how fast it fades."""
    length = int(seconds * s.RATE)
    return sum(power * s.tone(np.full(length, pitch * ratio)) * curve(seconds, (0, 1), (min(fades, seconds), 0)) ** 2 for ratio, power, fades in parts)


def strokes(seconds, pitch):
    """Two bells that a clapper strikes in turn, twenty times a second."""
    return mix(seconds + .5, *((stroke * .05, .5, partials(.45, pitch * (1 if stroke % 2 else 1.26), (1, 1, .4), (2.76, .4, .2), (5.4, .2, .08))) for stroke in range(int(seconds / .05))))


@sting
def telephone():
    """A house telephone rings, loud and ordinary."""
    return inside(mix(2.2, (0, 1, strokes(1.4, 1180))), "parlour", .12)


@goes_round
def far_ring():
    """The same ring, out of every loudspeaker of the valley, and then a while nothing."""
    return inside(mix(6, (0, 1, band(strokes(1.3, 1180), 300, 1500)), (.35, .5, band(strokes(1.3, 1160), 250, 1100)), (.8, .3, band(strokes(1.3, 1190), 250, 900))), "open", .5)


@effect
def picked_up():
    """A receiver leaves its cradle; the line opens."""
    return mix(1.2, (0, 1, swell(.05, 900, 5200, .004)), (.07, .8, swell(.06, 500, 3000, .005)), (.2, .12, band(noise(.9), 300, 2600) * curve(.9, (0, 0), (.1, 1), (.9, 0))))


@effect
def wings():
    """A ladybird has decided."""
    beat = curve(.7, (0, 95), (.7, 125))
    return band(noise(.7), 400, 3600) * (1 + .9 * s.tone(beat)) * curve(.7, (0, 0), (.12, 1), (.7, 0))


@effect
def pin():
    """A pin comes out of wool."""
    return mix(.5, (0, .5, swell(.12, 1500, 5000, .1)), (.13, 1, partials(.3, 3100, (1, 1, .25), (2.3, .4, .1))))


@effect
def tick():
    """A toy is chosen."""
    return mix(.14, (0, 1, swell(.04, 700, 3600, .003)), (.01, .5, partials(.1, 780, (1, 1, .09))))


@effect
def rod():
    """Brass gives way, and comes back elsewhere."""
    return mix(.9, (0, .7, swell(.07, 200, 1400, .004)), (.05, 1, partials(.8, 240, (1, 1, .7), (1.5, .6, .5), (2.9, .4, .3)) * (1 + .5 * s.tone(np.full(int(.8 * s.RATE), 11.)))))


@effect
def ding():
    """One stroke on the bell of a telephone that was moved."""
    return partials(1.2, 1180, (1, 1, 1.1), (2.76, .35, .5), (5.4, .12, .2))


@effect
def window():
    """Somebody switches on a lamp, and the window is warm."""
    return mix(1.4, (0, .4, swell(.03, 900, 4200, .003)), (.03, 1, partials(1.3, 523, (1, 1, 1.2), (1.5, .4, .9), (2, .3, .7))))


@effect
def minute():
    """The hand moves on. It has not done that for thirty years."""
    return mix(1.6, (0, .4, swell(.2, 200, 900, .18)), (.22, 1, swell(.05, 500, 3400, .003)), (.23, .7, partials(1.2, 196, (1, 1, 1), (2.1, .5, .6), (3.9, .3, .3))))


@effect
def lamp_out():
    """The last of a hundred and ninety lamps goes out."""
    return mix(1.2, (0, .6, swell(.04, 700, 3000, .003)), (.03, 1, voice(1, 200, 1600, (0, 440), (1, 220)) * .5))


@effect
def breath():
    """Somebody breathes without felt."""
    return mix(1.8, (0, .7, swell(.8, 300, 2400, .6)), (.85, 1, swell(.9, 220, 1600, .2)))


@effect
def stairs():
    """Old stairs, all of which creak but one."""
    return mix(1.8, *((at, power, voice(.3, 250, 1700, (0, low), (.3, low * 1.25)) * (1 + .8 * s.tone(np.full(int(.3 * s.RATE), 43.)))) for at, power, low in ((0, .7, 170), (.5, .9, 150), (1, .15, 160), (1.4, 1, 140))), *((at, .5, swell(.08, 60, 320, .01)) for at in (0, .5, 1, 1.4)))


@effect
def tape_runs():
    """A tape that has said the same for thirty years."""
    return mix(2.6, (0, .8, swell(.05, 500, 2600, .004)), (.1, .35, band(noise(2.2), 400, 3000) * (1 + .3 * s.tone(np.full(int(2.2 * s.RATE), 7.)))), (2.4, .8, swell(.05, 500, 2600, .004)))


@effect
def snip():
    """Scissors close on wool."""
    return mix(.4, (0, .6, swell(.12, 2400, 8000, .08)), (.12, 1, swell(.05, 1500, 7000, .003)))


@effect
def engine():
    """A small car wakes up, with an opinion."""
    cough = curve(2.4, (0, 14), (.5, 9), (.8, 26), (2.4, 31))
    return band(noise(2.4), 50, 460) * (1 + .95 * s.tone(cough)) * curve(2.4, (0, 0), (.1, .8), (.5, .3), (.8, 1), (2, .8), (2.4, 0))


@effect
def horn():
    """Its horn, which is friendly."""
    return mix(.5, (0, 1, voice(.2, 300, 2200, (0, 392), (.2, 392))), (0, .8, voice(.2, 300, 2200, (0, 494), (.2, 494))))


@effect
def brakes():
    """It stops in time."""
    return mix(1.2, (0, .5, voice(.8, 900, 4200, (0, 1300), (.8, 1060))), (.7, 1, swell(.4, 60, 380, .03)))


@effect
def birds():
    """Monday has birds."""
    return inside(mix(3, *((at, power, voice(.1, 1600, 7000, (0, high), (.1, high * 1.2))) for at, power, high in ((0, .6, 2600), (.14, .7, 3000), (.3, .6, 2700), (1.1, .4, 2200), (1.25, .5, 2450), (2, .6, 3100), (2.13, .6, 2800), (2.26, .7, 3200)))), "hall", .2)


@effect
def ahem():
    """A suitcase clears its throat."""
    return mix(1.2, (0, .7, swell(.12, 200, 1500, .02)), (.08, 1, voice(.2, 180, 1300, (0, 150), (.2, 128))), (.42, .8, swell(.1, 200, 1500, .02)), (.48, 1, voice(.42, 180, 1500, (0, 138), (.15, 172), (.42, 118))))
