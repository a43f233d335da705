"""Where bubbles rise: "Wash Night", "Wanda's Lemonade" and "The Sunken Tower". Made by tools/sound/game.py bubbles."""
import numpy as np
import sound as s
from ambience import PLACES, air, dice, drift, events, place, within
from effects import drop
from sound import hump

STATE = "bubbles"


@place(24)
def laundry(n):
    """A tub that rocks, and soap that gives way."""
    rock = lambda t: (.6 + .4 * np.sin(2 * np.pi * t / 4)) * (.75 + .25 * np.sin(2 * np.pi * t / 12 + 1))
    water = air(n, lambda t, f: rock(t) * (hump(f, 420, .9) + .25 * hump(f, 1300, .8)) + .25 * hump(f, 170, .8))
    soap = [(dice(0, n), min(.9, s.rng.exponential(.25)), dice(.1, .9), drop(dice(900, 2200), .8, .05, .012)) for _ in range(9 * n)]
    return .4 * water + .12 * within(events(n, soap), "parlour", .4)


@place(24)
def lemonade(n):
    """A glass with its ear to the room: fizz in front, guests behind."""
    fizz = [(dice(0, n), min(.9, s.rng.exponential(.2)), dice(.2, .8), drop(dice(1500, 3600), .5, .03, .007)) for _ in range(38 * n)]
    guests = PLACES["crowd_far"][1](n)
    return guests * .035 / np.sqrt((guests ** 2).mean()) + .1 * events(n, fizz)


@place(24)
def below(n):
    """Deep water, and air that leaves an old tower."""
    weight = drift(n, .2, .5, 1)
    deep = air(n, lambda t, f: weight(t) * (hump(f, 150, .6) + .25 * hump(f, 330, .5)))
    air_escapes = [(start + .07 * i + dice(0, .03), dice(.3, 1) * (1 - i / 14), side, drop(dice(380, 560) + 25 * i, .7, .12, .03))
                   for start, side in zip(np.arange(1, n, 3.3), (.2, .7, .4, .9, .1, .6, .5)) for i in range(s.rng.integers(4, 11))]
    return .45 * deep + .2 * within(events(n, air_escapes), "cellar", .5, .4)
