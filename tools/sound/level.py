"""Makes the sounds that one level has of its own: level.py NUMBER [name ...]

Its recipes are the functions marked @effect in game/levels/NUMBER/sounds.py; they become content/levels/NUMBER/sounds/NAME.ogg,
or go to drafts/NUMBER as long as the level lies there.
"""
import runpy, sys
import ambience, effects
import sound as s


def make_own(code, content, only):
    """Runs the recipes in a folder of game/, effects and places; content gives the folder in content/ from what their file defines."""
    shared, known = len(effects.EFFECTS), set(ambience.PLACES)
    folder = content(runpy.run_path(str(s.HOME.parents[1] / "game" / code / "sounds.py")))
    for make in effects.EFFECTS[shared:]:
        if not only or make.__name__ in only:
            effects.write(make, f"../{folder}/sounds/{make.__name__}.ogg")
    for name in ambience.PLACES.keys() - known:
        if not only or name in only:
            ambience.write(name, f"../{folder}/sounds/{name}.ogg", 0)


def main(level, *only):
    folder = f"../drafts/{level}" if (s.HOME.parents[1] / "drafts" / level).is_dir() else f"levels/{level}"
    make_own(f"levels/{level}", lambda _: folder, only)


if __name__ == "__main__":
    main(*sys.argv[1:])
