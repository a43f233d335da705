using Zeza_Common;

namespace Zeza.Tests;

/// <summary>Who skips a solving too early leaves a piece over that is never counted, and to which the hints lead for ever.</summary>
public sealed class MissingPieceTests
{
    sealed class AnyLevel(int number) : RealLevel(number);

    [Theory]
    [InlineData(400, "#watch-keys", "BG1_WatchSolvingClueViewed", "BG1_WatchKeyDragged")]
    [InlineData(407, "#balls-keys", "ballsolvingclueviewed", "ButtonIn")]
    [InlineData(414, "#lock-keys", "triangleclueviewed", "TriangleEnable")]
    public void A_solving_can_be_skipped_when_its_clue_was_seen_and_its_last_piece_is_in(int number, string keys, string clue, string piece)
    {
        using var level = new AnyLevel(number);
        level.Open();
        level.Tell(clue);
        Assert.False(level.The<SolvingManager>(keys).CanShowSolvingCanvas);
        level.Tell(piece);
        Assert.True(level.The<SolvingManager>(keys).CanShowSolvingCanvas);
    }
}
