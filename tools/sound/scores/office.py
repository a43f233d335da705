"""The same hall, two hours later. A guitar keeps the clock company; whoever sorts the umbrellas hums the call, and for eight bars the lamp is warm."""
import sound as s
from band import Piece

CLOCK = lambda: s.hit("wood", s.hertz("g5"), .6, .1, .5)
HUM = """d4:1.5 g4:.5 bb4:2 | a4:3 f4 | g4:1.5 f4:.5 eb4 g4 | f4:3 d4 |
         g4:1.5 bb4:.5 d5:2 | c5:3 a4 | bb4 g4 eb4 g4 | a4:2 g4 f#4 |"""
HUM_CHORDS = "Gm F/A Eb Bb/D Ebmaj7 F Cm7 D7sus:3 D7:1"
HOME = """d4:1.5 g4:.5 bb4:2 | a4:3 c5 | bb4:1.5 a4:.5 g4 eb4 | f4:2 bb4:2 |
          eb5:1.5 d5:.5 c5 g4 | bb4:2 d5 bb4 | c5 a4 f#4 a4 | g4:4 |"""
HOME_CHORDS = "Gm F/A Eb Bb/D Cm7 Gm/D D7 Gm"
LAMP = "f5:2 d5 bb4 | c5:3 a4 | bb4:1.5 c5:.5 d5 g4 | a4:4 | g4 bb4 eb5:2 | d5:3 f5 | eb5 d5 c5 bb4 | a4:2 c5:2 |"
LAMP_CHORDS = "Bb F/A Gm Dm/F Eb Bb/D Cm7 F7"

piece = Piece(80, 4, f"Gm Gm/F:3 F:1 {HUM_CHORDS} {HOME_CHORDS} {LAMP_CHORDS} {HOME_CHORDS} Eb Gm", room="parlour", lilt=.04)
piece.tune("cello", 3, HUM, far=.3, force=62)
piece.tune("clarinet", 11, HOME, db=-1, force=60)
piece.tune("flute", 19, LAMP, far=.35, force=62)
piece.tune("vibraphone", 27, HOME, far=.35, up=12, force=56)
piece.tune("cello", 27, HOME, db=-2, force=60)
piece.tune("cello", 11, "bb3:4 | c4:4 | bb3:2 g3:2 | f3:2 d4:2 | eb4:4 | d4:4 | c4:2 a3:2 | bb3:4 |", db=-6, far=.5, force=54)
piece.tune("clarinet", 19, "d5:2 bb4 f4 | a4:3 f4 | g4:2 bb4 d4 | f4:4 | eb4 g4 bb4:2 | bb4:3 d5 | c5 bb4 g4 g4 | f4:2 a4:2 |", db=-6, far=.45, force=54)
piece.tune("celesta", 1, "r:1 d6 bb5:2 | r:1 c6 a5:2 |", db=-7, far=.6, force=50)
piece.tune("celesta", 11, "r:4 | r:2 f6 c6 | r:4 | r:2 d6 f5 | r:4 | r:2 d6 bb5 | r:4 | r:1 d6 g5:2 |", db=-9, far=.7, force=48)
piece.tune("celesta", 35, "r:1 g6 eb6:2 | d6:4 |", db=-7, far=.6, force=50)
piece.figure("guitar", 1, 36, "0 2 3 4 3 2 3 2 | 0 2 4 3 5 3 4 2", "d2", db=-6, force=54)
piece.figure("double bass", 11, 34, "0 . . .", "d2", db=-11, force=54)
piece.pad("strings", 11, 18, "g3", "bb4", db=-13, far=.6)
piece.pad("strings", 19, 34, "f3", "bb4", 4, db=-10, far=.6)
piece.knock(CLOCK, 1, 10, "4 . . . 3 . . .", db=-20, seat=.4)
piece.knock(CLOCK, 35, 36, "4 . . . 3 . . .", db=-20, seat=.4)
