"""A night arcade. A barrel organ waltzes in F major; when nobody puts a penny in, it remembers the call in the minor, and the machines beat time."""
import sound as s
from band import Piece
from scores.theme import ANSWER, ANSWER_CHORDS, CALL, CALL_CHORDS

PENNY = lambda: s.hit("coin", 1500, .5, .25, .5, .5)
CATCH = lambda: s.hit("wood", s.hertz("c6"), .6, .1, .6)
WALTZ = """c5 f5 a5 | g5:3 | bb4 e5 g5 | f5:3 | a4 c5 f5 | d5:2 f5 | e5 g5 bb5 | a5:3 |
           c5 f5 a5 | g5:2 e5 | bb4 e5 g5 | f5:2 c5 | d5 f5 bb5 | a5:2 f5 | g5 e5 c5 | f5:3 |"""
WALTZ_CHORDS = "F C7/G C7 F F/A Bb C7 F F C7/G C7 F Bb F/C C7 F"
TRIO = "d5:2 bb4 | c5:2 a4 | bb4:2 g4 | a4:3 | g4 c5 e5 | f5:2 a5 | g5 e5 c5 | f5:3 |"
TRIO_CHORDS = "Bb F/A Gm F C7/E F C7 F"

piece = Piece(152, 3, f"F F/C F F/C {WALTZ_CHORDS} {CALL_CHORDS} {ANSWER_CHORDS} {TRIO_CHORDS} {TRIO_CHORDS} {WALTZ_CHORDS}", room="parlour", lilt=.02)
piece.tune("accordion", 5, WALTZ, force=66)
piece.tune("glockenspiel", 13, "c6 f6 a6 | g6:2 e6 | r:3 | f6:2 c6 | r:3 | a6:2 f6 | r:3 | f6:3 |", db=-8, far=.5, force=50)
piece.tune("clarinet", 21, CALL + ANSWER, force=62)
piece.tune("music box", 37, TRIO, up=12, far=.4)
piece.tune("music box", 45, TRIO, up=12, far=.4)
piece.tune("bassoon", 45, "bb3:2 d4 | c4:2 f4 | d4:2 bb3 | c4:3 | e4:2 c4 | a3:2 c4 | bb3:2 g3 | a3:3 |", db=-3, force=58)
piece.tune("accordion", 53, WALTZ, db=-1, force=66)
piece.tune("flute", 53, WALTZ, db=-3, force=62)
piece.figure("accordion", 1, 20, ". 2+3 2+3", "f3", db=-8, force=50)
piece.figure("pizzicato", 1, 68, "0 . . | 0 . 2", "f2", db=-6, force=58)
piece.figure("marimba", 21, 36, ". 3 2", "a3", db=-8, force=52)
piece.figure("marimba", 37, 52, "1 2 3 | 2 3 2", "f3", db=-9, force=50)
piece.figure("accordion", 53, 68, ". 2+3 2+3", "f3", db=-9, force=50)
piece.knock(CATCH, 5, 20, ". 3 3", db=-19, seat=.4)
piece.knock(PENNY, 21, 36, ". . . | . . 4".replace("|", ""), db=-22, seat=-.4)
piece.knock(CATCH, 45, 68, ". 3 3", db=-19, seat=.4)
