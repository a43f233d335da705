"""Makes the sounds that one level has of its own: level.py NUMBER [name ...]

Its recipes are the functions marked @effect in game/levels/NUMBER/sounds.py; they become content/levels/NUMBER/sounds/NAME.ogg.
"""
import runpy, sys
import effects
import sound as s


def main(level, *only):
    shared = len(effects.EFFECTS)
    runpy.run_path(str(s.HOME.parents[1] / "game" / "levels" / level / "sounds.py"))
    for make in effects.EFFECTS[shared:]:
        if not only or make.__name__ in only:
            s.seed(make.__name__)
            s.save(effects.finish(make()), f"../levels/{level}/sounds/{make.__name__}.ogg", 6, peak=.708)


if __name__ == "__main__":
    main(*sys.argv[1:])
