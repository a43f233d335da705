"""The car, the wasp, the sheep and the toys of "Nobody's Car". Made by tools/sound/level.py 402."""
import numpy as np
import sound as s
from effects import effect
from sound import band, curve, inside, mix, noise


def fading(wave, quickly):
    return wave * np.exp(-np.linspace(0, quickly, len(wave)))


def reed(pitch):
    """A tone with all its overtones."""
    return sum(s.tone(n * pitch) / n for n in range(1, 9))


def chug(hertz=70):
    """One stroke of a small engine."""
    return fading(band(noise(.16), 60, 900) + .6 * reed(curve(.16, (0, hertz * 1.4), (.16, hertz))), 5)


@effect
def cough():
    """An engine clears its throat."""
    return mix(1.5, *((at, loud, chug(hertz)) for at, loud, hertz in ((0, .6, 60), (.2, .7, 66), (.36, .5, 58), (.8, 1, 85), (.9, .5, 50))))


@effect
def engine():
    """It catches, and purrs."""
    strokes = np.cumsum(np.maximum(.075, .24 * .82 ** np.arange(36)))
    return mix(3.6, *((at - .24, min(1, (3.5 - at) / 1.2), chug(62 + 5 * at)) for at in strokes if at < 3.4))


@effect
def horn():
    """Two small honks."""
    honk = band(reed(curve(.18, (0, 370), (.18, 360))) + reed(curve(.18, (0, 466), (.18, 455))), 300, 2600) * curve(.18, (0, 0), (.02, 1), (.15, 1), (.18, 0))
    return mix(.6, (0, 1, honk), (.26, 1, honk))


@effect
def wasp():
    """Something buzzes in a tin box, and the box is slapped."""
    buzz = band(reed(curve(.35, (0, 150), (.35, 156))), 250, 2200) * curve(.35, (0, 0), (.03, 1), (.32, 1), (.35, 0))
    return inside(mix(1.6, (0, .5, buzz), (.5, .5, buzz), (1.1, 1, fading(band(noise(.25), 200, 3000), 9))), "box", .3)


@effect
def sheep():
    """A sheep that is no car."""
    shake = 1 + .5 * s.tone(curve(.8, (0, 11), (.8, 9)))
    return band(reed(curve(.8, (0, 300), (.15, 340), (.8, 290))), 500, 2400) * shake * curve(.8, (0, 0), (.06, 1), (.6, .8), (.8, 0))


@effect
def toy():
    """Tin wheels and a spring."""
    return mix(4, *((tick * .055, .5 + .3 * (tick % 3 == 0), fading(band(noise(.03), 1200, 4200), 6)) for tick in range(70)))


@effect
def bell():
    """The bell on a reception desk."""
    pitch = curve(1.6, (0, 1760), (1.6, 1760))
    return fading(s.tone(pitch), 5) + .4 * fading(s.tone(2.76 * pitch), 11)
