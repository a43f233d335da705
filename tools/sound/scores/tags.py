"""Cards under a lamp, after closing time. The call has loosened its collar: a small rag in F major for piano, clarinet and whoever is still awake."""
import sound as s
from band import Piece

BRUSH = lambda: s.band(s.noise(.16), 1200, 4500) * s.curve(.16, (0, 0), (.015, 1), (.16, 0)) ** 2
RAG = """c5:.5 f5 a5:.5 g5 f5 | d5:.5 f5 d5:.5 e5 c5 | c5:.5 f5 a5:.5 c6 a5 | bb5:.5 a5:.5 g5 e5 r |
         d5:.5 f5 bb5:.5 g5 f5 | a5:.5 f5 c5:.5 d5 f5 | g5:.5 f5:.5 d5 e5:.5 g5:.5 bb4 | a4:2 f4 r |"""
RAG_CHORDS = "F:2 Dm7:2 Gm7:2 C7:2 F:2 Dm7:2 Gm7:2 C7:2 Bb:2 Bbm6:2 F/C:2 Dm:2 Gm7:2 C7:2 F"
LATE = "a4:2 d5:2 | f5:3 e5 | d5:2 f5:2 | c5:4 | bb4:2 d5:2 | a4:2 c5:2 | g4 bb4 d5 f5 | e5:3 r |"
LATE_CHORDS = "Dm F/C:3 C:1 Bb F/A Gm F Gm7 C7"

piece = Piece(96, 4, f"{RAG_CHORDS} {RAG_CHORDS} {LATE_CHORDS} {RAG_CHORDS}", room="parlour", lilt=.02)
piece.tune("piano", 1, RAG, force=58)
piece.tune("clarinet", 9, RAG, force=62)
piece.tune("clarinet", 17, LATE, up=-12, far=.35, force=60)
piece.tune("vibraphone", 17, "r:3 f5 | a5:2 r:2 | r:3 d5 | f5:2 r:2 | r:3 bb5 | a5:2 r:2 | r:4 | r:2 g5 bb5 |", db=-4, far=.4, force=52)
piece.tune("piano", 25, RAG, force=60)
piece.tune("bassoon", 25, "f3:2 a3:2 | bb3:2 g3:2 | a3:2 f3:2 | d4:2 c4:2 | bb3:2 db4:2 | c4:2 a3:2 | bb3:2 g3:2 | f3:3 r |", db=-4, force=58)
piece.figure("piano", 1, 16, ". 2+3 . 2+3", "f3", db=-9, force=46)
piece.figure("pizzicato", 1, 16, "0 . 0 .", "f2", db=-6, force=56)
piece.figure("guitar", 17, 24, "0 2 3 2 4 3 2 3", "f2", db=-7, force=48)
piece.figure("piano", 25, 32, ". 2+3 . 2+3", "f3", db=-9, force=46)
piece.figure("pizzicato", 25, 32, "0 . 0 .", "f2", db=-6, force=56)
piece.pad("strings", 17, 24, "a3", "a4", db=-13, far=.6)
piece.knock(BRUSH, 1, 32, ". . 5 . . . 5 3", db=-21, seat=.3)
