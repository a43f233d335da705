/*
 * Plays a hidden-object game with three things by clicking them, as one set or as two groups
 * searched in turn. Game builds it and lets each click report an index: that of the thing, or its
 * position within the current group. Found sums up the slots as three characters, and run.Tell
 * lists the noted events since it was last asked. Finds take time to land, so the tests play about
 * a second before they look.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>A hidden-object game with three things, in one set or in two groups.</summary>
public sealed class HiddenGameTests : IDisposable
{
    readonly ActivityRun run = new();

    public void Dispose() => run.Dispose();

    HiddenGameManager Game(bool groups = false) => run.Put<HiddenGameManager>(game =>
    {
        game.HiddenGameCompletedSaveString = "AllFound";
        game.HiddenGame = run.Thing("picture", shown: false);
        game.HiddenObjectPanel = run.Thing("slots");
        game.CollectObjectPanel = run.Thing("collect", shown: false);
        game.BackButton = run.Button("back");
        game.MaxCount = 3;
        game.HasSplits = groups;
        // Group 0 holds thing 2 before thing 0, so a position in a group is not the index of the
        // thing: thing 2 is reported as 0 and thing 0 as 1.
        if (groups) game.HiddenGameSplits = [new() { HiddenGameObjectIndex = [2, 0] }, new() { HiddenGameObjectIndex = [1] }];
        for (int i = 0; i < 3; i++)
        {
            // A copy for each round. The lambda would otherwise share i, and by the time of a
            // click each thing would report 3.
            int index = i;
            var button = run.Button($"thing {i}");
            button.Object.At = new Vec(100 * i, 0);
            button.OnClick.Add(() =>
            {
                // IndexOf gives -1 for a thing outside the current group, such as thing 1 at the
                // start. That click must change nothing.
                if (groups) game.OnHiddenObjectSplitCollected(game.HiddenGameSplits[game.CurrentSplit].HiddenGameObjectIndex.IndexOf(index));
                else game.OnHiddenObjectCollected(index);
            });
            game.HiddenGameObjects.Add(new() { HiddenGameObject = button.Object, SlotGameObject = run.Thing($"slot {i}", shown: false), AlphaSlotObject = run.Thing($"shadow {i}") });
        }
        if (!groups) game.HiddenGameReset();
        run.Note("opened", game.OnOpened);
        run.Note("closed", game.OnClosed);
        run.Note("completed", game.OnCompleted);
    });

    static void Find(HiddenGameManager game, int index) => game.HiddenGameObjects[index].HiddenGameObject.Get<Button>()!.Click();

    /// <summary>
    /// One character a thing: x for a filled slot, ? for a shadow still to be found, and a dot for
    /// neither, as with things of a group not yet reached.
    /// </summary>
    static string Found(HiddenGameManager game) => string.Concat(game.HiddenGameObjects.Select(thing => thing.SlotGameObject.Shown ? 'x' : thing.AlphaSlotObject.Shown ? '?' : '.'));

    [Fact]
    public void The_last_find_ends_it_once_however_quick_the_finds_are()
    {
        var game = Game();
        game.HiddenGameOpen();
        Find(game, 0);
        // A second click on the same thing must not count, or the game would end with thing 2
        // missing.
        Find(game, 0);
        Find(game, 1);
        run.Play(0.1f);
        // Only 0.1 s after the others, whose finds may still be on their way.
        Find(game, 2);
        run.Play(1.1f);
        Assert.Equal("xxx", Found(game));
        Assert.Equal(["AllFound"], ActivityRun.Keys);
        Assert.True(game.CollectObjectPanel.Shown);
        Assert.False(game.BackButton!.Object.Shown);
        game.ShowDirectCollect();
        run.Play(1);
        // The end is told when the collect panel is done with, before the game closes.
        Assert.Equal("opened, completed, closed", run.Tell());
        Assert.False(game.CollectObjectPanel.Shown);

        // Whoever opens it again isn't caught in it.
        game.HiddenGameOpen();
        Assert.False(game.CollectObjectPanel.Shown);
        Assert.True(game.BackButton.Object.Shown);
        game.BackButton.Click();
        Assert.Equal("opened, closed", run.Tell());
    }

    [Fact]
    public void Groups_are_searched_for_one_after_the_other()
    {
        var game = Game(groups: true);
        Assert.Equal("?.?", Found(game));
        Find(game, 1);
        Find(game, 2);
        run.Play(1.1f);
        Assert.Equal("?.x", Found(game));
        // The last of group 0 brings up group 1, so the dot of thing 1 becomes a question mark.
        Find(game, 0);
        run.Play(1.1f);
        Assert.Equal("x?x", Found(game));
        Find(game, 1);
        run.Play(1.1f);
        Assert.True(game.CollectObjectPanel.Shown);

        game.HiddenGameReset();
        Assert.Equal("?.?", Found(game));
        // The x values that Game gave them, 100 times the index: found things go back to their
        // places.
        Assert.Equal([0, 100, 200], game.HiddenGameObjects.Select(thing => thing.HiddenGameObject.At.X));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_left_right_after_the_last_find_ends_when_it_is_opened_again(bool groups)
    {
        var game = Game(groups);
        // Restores the finds without clicks, as loading a save does. For groups the pairs are
        // position and group: both of group 0, then the only one of group 1.
        if (!groups) for (int i = 0; i < 3; i++) game.LoadOnObjectCollected(i);
        else foreach (var (index, split) in new[] { (0, 0), (1, 0), (0, 1) }) game.LoadOnSplitObjectCollected(index, split);
        Assert.Equal("xxx", Found(game));
        // Loading doesn't end the game by itself; opening it does, so that the player isn't left
        // with nothing to find.
        Assert.False(game.CollectObjectPanel.Shown);
        game.HiddenGameOpen();
        Assert.True(game.CollectObjectPanel.Shown);
    }
}
