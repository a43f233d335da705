/*
 * Checks the leaderboard of mini game 15 in a simulated town, first signed out and then signed in.
 */
using Orun_Plix;
using Zeza_Common.Earn_Coins_P1;

namespace Zeza.Tests;

public sealed class ShelfBoardTests
{
    [Fact]
    public void Who_is_not_signed_in_is_told_so_and_who_is_finds_the_level_that_he_has_won()
    {
        using var town = new Town();
        using var run = town.Play();
        run.Stage.Scenes.Source = run.Stage.Content.Scene;
        run.Do($"open {MiniGame.Of(15)!.Scene}; wait board; wait 1");
        Showcase Board()
        {
            run.Do("tap board");
            // The pattern fails on null too, so this waits until the showcase exists and has
            // stopped loading.
            run.Until(() => run.Stage.Find.First<Showcase>() is { Waiting.Shown: false });
            return run.Stage.Find.First<Showcase>()!;
        }
        run.Stage.Find.First<ShelfBoard>()!.Note(0);
        Assert.Equal("PopUp_Board", Board().Note.LocalizationKey);
        run.Do("wait 0.5; key back; wait 1");

        var entering = AccountService.SignInAnonymously();
        // Signing in is asynchronous, so the run keeps going until the task completes.
        run.Until(() => entering.IsCompleted);
        // The level is noted again because the first note was made while signed out; the board
        // then lists one row, ranked #1.
        run.Stage.Find.First<ShelfBoard>()!.Note(0);
        var listed = Board();
        Assert.Equal(("#1", 1), (listed.Sum.Text, listed.Rows.Children.Count));
    }
}
