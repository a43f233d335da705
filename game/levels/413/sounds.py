"""The storm, the coils and the line of "The Listener". Made by tools/sound/level.py 413."""
import numpy as np
import sound as s
from effects import effect, goes_round
from sound import band, curve, inside, mix, noise


def swell(seconds, low, high, peak):
    """Noise that rises to its peak and dies away."""
    return band(noise(seconds), low, high) * curve(seconds, (0, 0), (peak, 1), (seconds, 0)) ** 2


def hum(seconds, pitch, *parts):
    """A steady tone of several parts, each of its own loudness."""
    return sum(loud * s.tone(curve(seconds, (0, pitch * n), (seconds, pitch * n))) for n, loud in enumerate(parts, 1))


def looped(sound, overlap=.5):
    """Lets the end fade into the beginning, so that it can go on for ever."""
    n = int(len(sound) * overlap / 2)
    fade = np.linspace(0, 1, n)
    body = sound[n:].copy()
    body[-n:] = body[-n:] * (1 - fade) + sound[:n] * fade
    return body


@goes_round
def storm():
    """Wind round a mast."""
    gusts = 1 + .5 * s.tone(curve(8, (0, .25), (8, .25))) + .25 * s.tone(curve(8, (0, .625), (8, .625)))
    return looped(band(noise(8), 120, 900) * gusts + .35 * band(noise(8), 900, 1600) * gusts ** 2)


@effect
def thunder():
    """A crack, and a roll inside the snow."""
    return mix(4, (0, .3, swell(.6, 200, 2000, .02)), (.05, 1, swell(2.4, 40, 240, .15)), (1, .7, swell(2.9, 35, 160, .6)))


@goes_round
def coils():
    """Two coils that don't quite agree."""
    seconds = 16 / 3                              # looped, that is four: whole waves of both
    return looped(hum(seconds, 50, .6, .5, .2, .3) + hum(seconds, 50.5, .5, .3, .2))


@effect
def bird():
    """A robin, offended."""
    def chirp(seconds, low, high):
        return s.tone(curve(seconds, (0, low), (seconds / 2, high), (seconds, low))) * curve(seconds, (0, 0), (.01, 1), (seconds, 0))
    return mix(.7, (0, .7, chirp(.1, 2600, 3600)), (.14, 1, chirp(.12, 3000, 4200)), (.32, .8, chirp(.2, 2400, 3900)))


@effect
def engine():
    """It coughs twice, and runs."""
    def cough(seconds):
        return band(noise(seconds), 60, 700) * curve(seconds, (0, 0), (.04, 1), (seconds, 0))
    return mix(3.4, (0, .7, cough(.3)), (.5, .8, cough(.35)), *((1 + beat * .085, .75 * min(1, .4 + beat * .05) * (1 - max(0, beat - 20) / 10), cough(.12)) for beat in range(28)))


@effect
def ice():
    """It cracks, and lets go."""
    return mix(1.6, *((at, loud, swell(.09, 1800, 7000, .004)) for at, loud in ((0, 1), (.13, .6), (.2, .8), (.46, .5), (.6, .9), (.9, .4), (1, .6))), (.7, .4, swell(.8, 500, 3000, .1)))


@effect
def crackle():
    """A screen that hasn't been asked for years."""
    return mix(1.8, *((at * .06, .3 + .7 * (at * 5 % 4 == 0), swell(.05, 900, 5200, .003)) for at in range(28)), (0, .3, hum(1.6, 100, .5, .2, .1) * curve(1.6, (0, 0), (.4, 1), (1.6, 0))))


@effect
def line():
    """A line that opens."""
    return inside(mix(1.8, (0, 1, swell(.05, 600, 3000, .004)), (.1, .5, hum(1.6, 425, .7, .1) * curve(1.6, (0, 0), (.05, 1), (1.2, 1), (1.6, 0)))), "box", .3)


@effect
def breath():
    """Somebody breathes on it."""
    return inside(mix(3, (0, .7, swell(1.3, 300, 1700, .7)), (1.5, 1, swell(1.4, 200, 1300, .4))), "box", .2)


@effect
def ring_far():
    """A telephone in a house in which nobody is."""
    def bell(seconds):
        return (s.tone(curve(seconds, (0, 1150), (seconds, 1150))) + .7 * s.tone(curve(seconds, (0, 1480), (seconds, 1480)))) * (1 + s.tone(curve(seconds, (0, 22), (seconds, 22)))) * curve(seconds, (0, 0), (.02, 1), (seconds * .8, .8), (seconds, 0))
    return inside(band(mix(2.6, (0, 1, bell(.9)), (1.2, .9, bell(.9))), 400, 1900), "box", .6)


@effect
def purr():
    """She has no opinion."""
    return band(noise(1.8), 60, 420) * (1 + s.tone(curve(1.8, (0, 24), (1.8, 24)))) * curve(1.8, (0, 0), (.3, 1), (1.3, .8), (1.8, 0))


def note(pitch):
    """What one knob hums into the sand."""
    return hum(1.2, pitch, .8, .3, .12) * curve(1.2, (0, 0), (.05, 1), (.8, .8), (1.2, 0))


@effect
def note_0():
    """Even rings."""
    return note(147)


@effect
def note_1():
    """Petals."""
    return note(196)


@effect
def note_2():
    """A snail."""
    return note(247)


@effect
def note_3():
    """Double rings."""
    return note(110)
