"""The moth of "Night Post", and the night around her. Made by tools/sound/game.py flap_runner."""
import sound as s
from ambience import air, dice, drift, events, place, within
from effects import effect
from sound import hump

STATE = 6


def beat(seconds, low, high):
    return s.band(s.noise(seconds), low, high) * s.curve(seconds, (0, 0), (seconds / 4, 1), (seconds, 0)) ** 2


@effect
def flap():
    """Two soft wings beat twice."""
    return s.mix(.2, (0, 1, beat(.09, 260, 1500)), (.07, .55, beat(.11, 340, 2100)))


@effect
def bump():
    """Something light flies into something that stays, and flutters down."""
    flutters = [(.16 + .09 * i, .45 - .08 * i, beat(.08, 300 - 30 * i, 1600 - 220 * i)) for i in range(5)]
    return s.mix(.75, (0, 1, s.hit("wood", s.hertz("d4"), 1.6, .3)), *flutters)


@place(24)
def heights(n):
    """Wind over the roofs, and a cricket that nobody has told how late it is."""
    force, bend = drift(n, .2, .3, 1), drift(n, .25)
    wind = air(n, lambda t, f: force(t) * hump(f, 420 * 2 ** (.7 * bend(t)), .5) + .35 * hump(f, 190, .8))
    pulse = s.tone(3400, .02) * s.curve(.02, (0, 0), (.01, 1), (.02, 0))
    cricket = [(t + .035 * i + dice(0, .01), .5 + .2 * i, .8, pulse) for t in range(0, n) if t % 8 < 5 for i in range(3)]
    return .4 * wind + .03 * within(events(n, cricket), "open", .8, .3)


@effect
def owl():
    """One question."""
    def hoot(seconds, *pitch):
        tone = s.tone(s.curve(seconds, *pitch))
        return (tone + .12 * s.band(s.noise(seconds), 250, 900)) * s.curve(seconds, (0, 0), (.06, 1), (seconds * .7, .8), (seconds, 0))
    return s.inside(s.mix(1.5, (0, .7, hoot(.3, (0, 370), (.3, 350))), (.55, 1, hoot(.7, (0, 375), (.2, 392), (.7, 330)))), "open", .5)
