"""Where the cards lie: "Two of a Tag", "Gone by Morning" and "Shelf Nine". Made by tools/sound/game.py memory_cards."""
import numpy as np
import sound as s
from ambience import air, dice, drift, events, place, within
from sound import hump

STATE = "cards"


def clock(n, every, pitch, gain):
    """A clock on the wall: every second beat is a little lower."""
    return [(t + .2, gain * (1 - .25 * (i % 2)), .7, s.hit("wood", pitch * (1 - .12 * (i % 2)), .7, .1, .5))
            for i, t in enumerate(np.arange(0, n, every))]


@place(24)
def counter(n):
    """A counter after closing time: the lamp, the clock, a big room behind."""
    room = air(n, lambda t, f: hump(f, 230, .9) + .15 * hump(f, 900, 1.2))
    return .25 * room + .8 * within(events(n, clock(n, 1, 820, .8)), "parlour", .5, .4)


@place(24)
def moonlight(n):
    """The same counter at night: wind at the pane, and a cat that sleeps on the ledger."""
    force = drift(n, .2, .3, 1)
    wind = air(n, lambda t, f: force(t) * hump(f, 330, .5) + .25 * hump(f, 140, .8))
    breath = lambda t: np.sin(np.pi * (t % 3) / 3) ** 2 * (.6 + .4 * (t % 6 < 3))
    purr = air(n, lambda t, f: breath(t) * hump(f, 210, .6)) * (1 + .9 * np.sin(2 * np.pi * 25 * s.clock(n)))
    return .3 * wind + .35 * purr + .25 * within(events(n, clock(n, 2, 640, .7)), "parlour", .7, .4)


@place(24)
def shelves(n):
    """Nine rows of shelves, and air between them."""
    draught = drift(n, .25, .5, 1)
    room = air(n, lambda t, f: draught(t) * hump(f, 260, .9) + .2 * hump(f, 1000, 1.2))
    wood = [(dice(0, n), dice(.2, .7), dice(.1, .9), s.hit("plank", dice(240, 420), 2, .2)) for _ in range(7)]
    return .25 * room + .7 * within(events(n, wood), "hall", 1, .2)
