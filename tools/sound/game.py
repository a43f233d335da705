"""Makes the sounds that one mini game has of its own: game.py FOLDER [name ...]

Its recipes are the functions marked @effect or @place in game/minigames/FOLDER/sounds.py, which also names its STATE;
they become content/games/STATE/sounds/NAME.ogg.
"""
import sys
from level import make_own

if __name__ == "__main__":
    make_own(f"minigames/{sys.argv[1]}", lambda recipes: f"games/{recipes['STATE']}", sys.argv[2:])
