"""Water in no hurry. Harp and marimba keep it moving, celesta and vibraphone let the call rise in bubbles, a flute looks on."""
import sound as s
from band import Piece
from effects import drop

BLUB = lambda: drop(s.rng.choice((349, 440, 523)), 1.2, .2, .05)
RISE = "c5:.5 f5:.5 a5:3 | c5:.5 e5:.5 g5:3 | a4:.5 d5:.5 f5:3 | c5:.5 e5:.5 a5:3 | d5:.5 f5:.5 bb5:3 |"
ON = "c5:.5 f5:.5 a5:3 | bb4:.5 d5:.5 g5:2 f5 | c5:2 r:2 |"
HOME = "bb4:.5 e5:.5 g5:3 | a4:.5 c5:.5 f5:3 | a5:4 |"
DRIFT = "c5:2 f5:2 | e5:3 g5 | f5:2 d5:2 | e5:4 | d5:2 f5:2 | c5:3 a4 | bb4:2 d5:2 | c5:4 |"
RISE_CHORDS = "F C/E Dm7 Am7 Bb F/A Gm7 C7sus"
DEEP = "a4:2 d5:2 | f5:2 d5:2 | c5:3 a4 | g4:4 | a4:2 d5:2 | f5:3 d5 | bb4:2 g4:2 | a4:2 c#5:2 |"
DEEP_CHORDS = "Dm Bb F C/E Dm Bb Gm7 A7sus:2 A7:2"
LAST = "c5:2 f5:2 | e5:3 g5 | a5:2 f5:2 | e5:4 | d5:2 f5:2 | e5:2 g5:2 | f5:8 |"
LAST_CHORDS = "F C/E Dm7 Am7 Bb C7 F:8"

piece = Piece(92, 4, f"{RISE_CHORDS} {RISE_CHORDS} {DEEP_CHORDS} {LAST_CHORDS}", room="hall", lilt=.04)
piece.tune("celesta", 1, RISE + ON, far=.4, force=56)
piece.tune("flute", 9, DRIFT, far=.35, force=58)
piece.tune("celesta", 9, "r:2 c6:.5 f6:.5 r | r:4 | r:2 a5:.5 d6:.5 r | r:4 | r:2 d6:.5 f6:.5 r | r:4 | r:2 g5:.5 bb5:.5 r | r:4 |", db=-7, far=.6)
piece.tune("vibraphone", 17, DEEP, far=.4, force=56)
piece.tune("cello", 17, "d3:4 | f3:4 | a3:4 | g3:4 | f3:4 | d3:4 | d3:4 | e3:4 |", db=-6, far=.5, force=54)
piece.tune("flute", 25, LAST, far=.35, force=60)
piece.tune("vibraphone", 25, RISE + HOME, db=-4, far=.45, force=52)
piece.figure("harp", 1, 30, "0 2 3 4 3 2 3 2", "c3", db=-6, far=.4, force=50)
piece.figure("marimba", 9, 31, "1 . 3 . 2 . 3 .", "a3", db=-10, force=46)
piece.pad("strings", 9, 32, "a3", "a4", db=-12, far=.6)
piece.knock(BLUB, 1, 30, ". . . 3 . . . . . . 2 . . . . .", db=-22, seat=.4)
