/*
 * Checks the light that marks one chosen piece by glow, size and place in front. Each piece is
 * written as its index, a star if it glows, and its scale, so that one string compares all three.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

public sealed class SpotlightTests : PuzzleBench
{
    [Fact]
    public void The_chosen_piece_alone_glows_grown_and_in_front_and_afterwards_all_is_as_it_was()
    {
        SceneObject[] pieces = [Piece(0), Piece(80), Piece(160)];
        pieces[0].Scale = new Vec(2, 2);
        View.Show();
        var light = new Spotlight();
        string Seen() => string.Join(' ', pieces.Select(piece => FormattableString.Invariant($"{piece.Index}{(Glows(piece) ? "*" : "")}x{piece.Scale.X:0.##}")));

        // Chosen again and again, faster than a piece can grow.
        for (int turn = 0; turn < 5; turn++)
        {
            // Turns 0 to 4 end on the first piece. Its scale is 2, so it must stand at 2 * 1.5 =
            // 3, however often its growing was cut short.
            light.On(pieces[turn % 2], 1.5f);
            Play(0.05f);
        }
        Play(0.5f);
        Assert.Equal("2*x3 0x1 1x1", Seen());
        // The second piece isn't the lit one, so this must change nothing.
        light.Off(only: pieces[1]);
        Play(0.5f);
        Assert.Equal("2*x3 0x1 1x1", Seen());
        light.Glow(pieces[1]);
        Play(0.5f);
        Assert.Equal("0x2 1*x1 2x1", Seen());
        light.Off();
        Assert.Equal("0x2 1x1 2x1", Seen());
    }
}
