"""A basket, a hill, and nobody who looks at a watch. Bb major; somebody whistles, an accordion joins in, the call comes along on its day off."""
import sound as s
from band import Piece

STICK = lambda: s.hit("wood", s.hertz("f5"), .8, .1, .6)
WHISTLE = """f5:1.5 d5:.5 bb4 d5 | g5:1.5 f5:.5 d5:2 | eb5:1.5 d5:.5 c5 eb5 | f5:3 r |
             f5:1.5 d5:.5 bb4 d5 | g5:1.5 bb5:.5 g5:2 | f5 eb5 c5 a4 | bb4:3 r |"""
WHISTLE_CHORDS = "Bb Gm Cm7 F7 Bb/D Eb F7 Bb"
SHADE = "f4:2 bb4:2 | d5:3 c5 | bb4:2 g4:2 | f4:4 | g4:2 bb4:2 | d5:3 bb4 | c5 d5 eb5 g5 | f5:3 r |"
SHADE_CHORDS = "Bb Bb/D Eb Bb/F Eb Gm Cm7 F7"

piece = Piece(112, 4, f"{WHISTLE_CHORDS} {WHISTLE_CHORDS} {SHADE_CHORDS} {WHISTLE_CHORDS} {SHADE_CHORDS}", room="open", lilt=.02)
piece.tune("flute", 1, WHISTLE, force=62)
piece.tune("accordion", 9, WHISTLE, up=-12, db=-1, force=62)
piece.tune("clarinet", 17, SHADE, force=62)
piece.tune("flute", 25, WHISTLE, force=62)
piece.tune("clarinet", 25, """d5:1.5 bb4:.5 f4 bb4 | bb4:1.5 a4:.5 g4:2 | c5:1.5 bb4:.5 g4 c5 | c5:3 r |
                              d5:1.5 bb4:.5 f4 bb4 | eb5:1.5 g5:.5 eb5:2 | a4 c5 a4 f4 | f4:3 r |""", db=-4, force=58)
piece.tune("accordion", 33, SHADE, db=-1, force=60)
piece.tune("glockenspiel", 33, "r:2 f6 d6 | r:4 | r:2 g6 eb6 | r:4 | r:2 g6 eb6 | r:4 | r:4 | c6 eb6 f6 r |", db=-9, far=.5, force=48)
piece.figure("guitar", 1, 40, "0 2+3+4 1 2+3+4", "f2", db=-6, force=52)
piece.figure("guitar", 17, 24, "0 2 3 4 3 2 3 2", "bb2", db=-9, force=46)
piece.figure("pizzicato", 9, 40, "0 . 2 .", "f2", db=-8, force=54)
piece.pad("strings", 33, 40, "a3", "a4", db=-13, far=.6)
piece.knock(STICK, 9, 16, ". . 4 . . . 4 3", db=-19, seat=.4)
piece.knock(STICK, 25, 40, ". . 4 . . . 4 3", db=-19, seat=.4)
