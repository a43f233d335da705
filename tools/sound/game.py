"""Makes the sounds that one mini game has of its own: game.py FOLDER [name ...]

Its recipes are the functions marked @effect in game/minigames/FOLDER/sounds.py, which also names its STATE; they become content/games/STATE/sounds/NAME.ogg.
"""
import runpy, sys
import effects
import sound as s


def main(folder, *only):
    shared = len(effects.EFFECTS)
    state = runpy.run_path(str(s.HOME.parents[1] / "game" / "minigames" / folder / "sounds.py"))["STATE"]
    for make in effects.EFFECTS[shared:]:
        if not only or make.__name__ in only:
            s.seed(make.__name__)
            s.save(effects.finish(make()), f"../games/{state}/sounds/{make.__name__}.ogg", 6, peak=.708)


if __name__ == "__main__":
    main(*sys.argv[1:])
