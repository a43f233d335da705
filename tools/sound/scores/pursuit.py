"""The same stairs, the other way round: now we are behind him. A bassoon looks for the call, a clarinet finds it, and a flute answers from the next landing."""
import sound as s
from band import Piece

HEART = lambda: s.hit("plank", 115, 7, .35, 1.2)
STEP = lambda: s.hit("wood", 880, .6, .06, .5)
LOOK = """a3:.5 d4:.5 f4 e4 d4 | r:4 | bb3:.5 d4:.5 f4 e4 d4 | r:4 | bb3:.5 d4:.5 g4 f4 d4 | r:2 g4:.5 f4:.5 d4 |
          e4 g4 bb4 g4 | a4:3 r |"""
LANDING = """r:4 | r:.5 a5:.5 g5:.5 f5:.5 e5:.5 f5:.5 d5 | r:4 | r:.5 bb5:.5 a5:.5 f5:.5 d5:.5 f5:.5 bb4 | r:4 | r:.5 d6:.5 bb5 r:2 |
             r:4 | r:2 e5:.5 g5:.5 a5 |"""
LOOK_CHORDS = "Dm Dm Bb/D Bb/D Gm/D Gm/D Em7b5/D A7/C#"
OPEN = "c5:2 f5:2 | a5:2 g5:2 | f5:2 e5:2 | c5:4 | d5:2 f5:2 | e5:2 c5:2 | d5:2 bb4:2 | a4:2 c#5:2 |"
OPEN_CHORDS = "F Am/E:2 C/E:2 Dm:2 Am/C:2 F/C Bb C Gm A7sus:2 A7:2"

piece = Piece(126, 4, f"{LOOK_CHORDS} {LOOK_CHORDS} {OPEN_CHORDS} Dm:8 Gm/D:8 Bb/D:8 A7sus A7 {OPEN_CHORDS} {LOOK_CHORDS}", room="parlour", lilt=0)
piece.tune("bassoon", 1, LOOK, force=66)
piece.tune("clarinet", 9, LOOK, up=12, force=64)
piece.tune("flute", 9, LANDING, db=-2, far=.4, force=60)
piece.tune("horn", 17, OPEN, up=-12, far=.5, force=64)
piece.tune("celesta", 25, "r:2 a5 d6 | r:4 | r:2 g5 bb5 | r:4 | r:2 f5 bb5 | r:4 | r:2 e5 a5 | r:4 |", db=-4, far=.7)
piece.tune("bassoon", 25, "r:4 | a3:.5 d4:.5 f4 r:2 | r:4 | bb3:.5 d4:.5 g4 r:2 | r:4 | bb3:.5 d4:.5 f4 r:2 | r:4 | c#4:.5 e4:.5 g4 r:2 |", db=-3, force=56)
piece.tune("ensemble", 33, OPEN, db=-1, far=.45, force=64)
piece.tune("clarinet", 33, "r:2 a4:.5 c5:.5 f5 | r:2 g4:.5 c5:.5 e5 | r:2 a4:.5 c5:.5 e5 | r:2 a4:.5 c5:.5 f5 | r:2 bb4:.5 d5:.5 f5 | r:2 g4:.5 c5:.5 e5 | r:2 g4:.5 bb4:.5 d5 | r:4 |", db=-4, force=60)
piece.tune("clarinet", 41, LOOK, db=-1, up=12, force=64)
piece.tune("bassoon", 41, LOOK, db=-4, force=60)
piece.tune("flute", 41, LANDING, db=-3, force=60)
piece.figure("cello", 1, 24, "0 . 0 0 . 0 0 . | 0 . 0 0 . 0 2 .", "a2", db=-5, force=66, far=.2)
piece.figure("cello", 33, 48, "0 . 0 0 . 0 0 . | 0 . 0 0 . 0 2 .", "a2", db=-5, force=66, far=.2)
piece.figure("pizzicato", 9, 24, ". 2 . 3 . 2 3 .", "a2", db=-7, force=58)
piece.figure("pizzicato", 25, 32, "0 . . 2 . . 0 .", "d3", db=-5, force=52)
piece.figure("pizzicato", 33, 48, ". 2 . 3 . 2 3 .", "a2", db=-7, force=58)
piece.pad("tremolo", 17, 40, "a3", "f4", 2, db=-13, far=.7, force=45)
piece.knock(HEART, 1, 48, "7 . . 5 . . . .", db=-15)
piece.knock(STEP, 1, 8, ". . 3 . . . 4 .", db=-20, seat=.3)
piece.knock(STEP, 41, 48, ". . 3 . . . 4 .", db=-20, seat=.3)
