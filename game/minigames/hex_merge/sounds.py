"""The chimes of "Three Make One". Made by tools/sound/game.py hex_merge."""
import sound as s
from effects import effect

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
