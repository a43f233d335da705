"""The foundry and the listening room of "Number, Please". Made by tools/sound/level.py 398."""
import sound as s
from effects import effect
from sound import band, curve, hit, inside, mix, noise


def toot(seconds):
    """Three pipes that rise as the steam comes."""
    rise = curve(seconds, (0, .9), (.12, 1), (seconds - .1, 1.005), (seconds, .94))
    pipes = sum(s.tone(hertz * rise) + .25 * s.tone(2 * hertz * rise) for hertz in (587, 698, 880))
    return (pipes + 1.5 * band(noise(seconds), 1200, 5000)) * curve(seconds, (0, 0), (.06, 1), (seconds - .12, .9), (seconds, 0))


def puffs(seconds, starts, low, high):
    """Short breaths of noise."""
    return mix(seconds, *[(at, 1 - .3 * (i % 2), band(noise(.24), low, high) * curve(.24, (0, 0), (.03, 1), (.24, 0))) for i, at in enumerate(starts)])


@effect
def whistle():
    """A small engine is very pleased."""
    return inside(mix(1.7, (0, .8, toot(.35)), (.48, 1, toot(1.1))), "open", .3)


@effect
def chuff():
    """It sets off."""
    return inside(puffs(3.4, (0, .6, 1.1, 1.5, 1.83, 2.12, 2.38, 2.62, 2.85, 3.07), 250, 2600), "open", .2)


@effect
def slippers():
    """Many feet in felt, on stairs."""
    return inside(puffs(3, [.17 * i + .05 * (i % 3) for i in range(16)], 120, 700), "hall", .3)


@effect
def roar():
    """A furnace draws its first breath."""
    return inside(band(noise(2), 60, 700) * curve(2, (0, 0), (.12, 1), (.6, .6), (2, 0)), "hall", .25)


@effect
def tinkle():
    """Telephone bells on a shelf."""
    return inside(mix(1.4, *[(.09 * i, 1 - .12 * i, hit("glass", hertz, .2, .9)) for i, hertz in enumerate((1397, 1760, 1568, 2093, 1760))]), "hall", .25)


@effect
def hum():
    """A wall of loudspeakers, with a very slow ringing in it."""
    chord = s.tone(110, 5) + .6 * s.tone(165, 5) + .5 * s.tone(221, 5) + .25 * s.tone(331, 5)
    return chord * (.7 + .3 * s.tone(2.2, 5)) * curve(5, (0, 0), (1.2, 1), (4, 1), (5, 0))
