"""Makes the sounds that one level has of its own: level.py NUMBER [name ...]

Its recipes are the functions marked @effect in game/levels/NUMBER/sounds.py; they become content/levels/NUMBER/sounds/NAME.ogg,
or go to drafts/NUMBER as long as the level lies there.
"""
import runpy, sys
import effects
import sound as s


def main(level, *only):
    shared = len(effects.EFFECTS)
    runpy.run_path(str(s.HOME.parents[1] / "game" / "levels" / level / "sounds.py"))
    folder = f"../../drafts/{level}" if (s.HOME.parents[1] / "drafts" / level).is_dir() else f"../levels/{level}"
    for make in effects.EFFECTS[shared:]:
        if not only or make.__name__ in only:
            s.seed(make.__name__)
            s.save(effects.finish(make()), f"{folder}/sounds/{make.__name__}.ogg", 6, peak=.708)


if __name__ == "__main__":
    main(*sys.argv[1:])
