"""The chimes of "Three Make One", and the rain over its desk. Made by tools/sound/game.py hex_merge."""
import sound as s
from ambience import air, dice, drift, events, place, within
from effects import effect
from sound import hump

STATE = 8
NOTES = "c5 d5 f5 g5 a5 c6 d6 f6".split()


def chime(link):
    def make():
        """Three small things knock together, and a larger one rings."""
        knocks = [(.09 * i, .5, s.hit("wood", s.hertz(NOTES[link + i]), .7, .15)) for i in range(3)]
        return s.inside(s.mix(1, *knocks, (.32, 1, s.hit("glass", s.hertz(NOTES[link + 3]), .8, .65))), "parlour", .2)
    make.__name__ = f"merge_{link + 1}"
    return make


for link in range(5):
    effect(chime(link))


@place(24)
def attic(n):
    """Rain on the roof of a room under it."""
    shower = drift(n, .2, .6, 1)
    rain = air(n, lambda t, f: shower(t) * (.5 * hump(f, 900, 1.1) + .5 * hump(f, 300, 1)))
    tiles = [(dice(0, n), min(.8, s.rng.exponential(.25)), dice(.1, .9), s.hit("plank", dice(300, 800), 1.2, .08)) for _ in range(14 * n)]
    return .4 * rain + .5 * within(events(n, tiles), "box", .4)
