/*
 * Plays level 402 up to a cabinet puzzle, then buys and watches its film there. The constructor
 * restores a save that holds taskshowfun and opens the puzzle; each test then grants one film,
 * taps Key and waits until Stage.Inner, the stage the film runs on, exists. What matters is the
 * outer stage: Level takes a snapshot of the scene and Files one of the data on disk, and both
 * must be the same before and after.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>The film of a puzzle, bought and watched in the middle of play. Walks see to it that every solution makes a film.</summary>
public sealed class FilmTests : RealLevel
{
    const string Key = "#cabinet-frame/video";

    public FilmTests() : base(402, settling: 0.5f)
    {
        ComeBack(1, ["taskshowfun"]);
        OpenPuzzle();
    }

    string Level => new Sitting(Stage, "Zeza_402").Poses + Sitting.Record;

    /// <summary>
    /// Sorted by path, so that two snapshots differ only if a file's name or bytes do.
    /// </summary>
    string[] Files => [.. Directory.GetFiles(Stage.Options.DataFolder, "*", SearchOption.AllDirectories).Order()
        .Select(file => $"{file} {Convert.ToHexString(File.ReadAllBytes(file))}")];

    /// <summary>
    /// The swipe gives the puzzle a state of the player's own, which a film that reset it would
    /// lose.
    /// </summary>
    void OpenPuzzle()
    {
        Do(The<PuzzleManager>("#cabinet-frame").PuzzleOpen);
        Do("wait 1; swipe #keys/across left; wait 1");
    }

    bool IsShown(float seconds) => new Headless(Stage).PlayUntil(() => Stage.Inner is not null, seconds);

    [Fact]
    public void It_is_paid_for_once_and_leaves_the_puzzle_as_the_player_had_it()
    {
        run.Data.gameData.VideoCount = 1;
        Do($"tap {Key}; wait 0.5; tap yes; tap 0,0; wait 0.2; tap 0,0"); // An impatient player must not lose what he has paid for.
        string before = Level;
        Assert.True(IsShown(60));
        Do("tap 0,0");
        var film = Stage.Inner!;
        Assert.True(new Headless(Stage).PlayUntil(() => film.Find.First<PuzzleManager>()!.IsDecided, 60));
        Assert.True(new Headless(Stage).PlayUntil(() => Stage.Inner is null, 5));
        Assert.Equal((0, before), (run.Data.gameData.VideoCount, Level));

        // The count is already 0 here, so the second showing must come without payment, and this
        // time a tap ends it early.
        Do($"wait 1; tap {Key}; wait 0.5; tap yes");
        before = Level;
        Assert.True(IsShown(60));
        Do("wait 5; tap 0,0");
        Assert.Null(Stage.Inner);
        Assert.Equal((0, before), (run.Data.gameData.VideoCount, Level));
        // The puzzle must still obey the player once the film is gone.
        Do("swipe #keys/across left; wait 1");
        Assert.NotEqual(before, Level);
    }

    [Fact]
    public void The_clock_stands_still_in_it_and_goes_on_from_there()
    {
        string Clock(Stage stage) => new Finder(stage).Thing("#hud/t-clock").Get<Label>()!.Text;
        run.Data.gameData.VideoCount = 1;
        // Moves the clock off its starting value; otherwise a film that began its own clock afresh
        // could go unnoticed.
        run.Play(20);
        Do($"tap {Key}; wait 0.5; tap yes");
        string before = Clock(Stage);
        Assert.True(IsShown(60));
        Assert.Equal(before, Clock(Stage.Inner!));
        run.Play(5);
        Assert.Equal(before, Clock(Stage.Inner!));
        Do("tap 0,0");
        Assert.Equal(before, Clock(Stage));
        run.Play(1.5f);
        Assert.True(string.CompareOrdinal(Clock(Stage), before) > 0);
    }

    [Fact]
    public async Task A_kill_in_it_leaves_nothing_of_it()
    {
        run.Data.gameData.VideoCount = 1;
        Do($"tap {Key}; wait 0.5; tap yes");
        Assert.True(IsShown(60));
        Assert.True(await Stage.Files.OnDisk()); // until then they change their names
        var before = Files;
        Do("wait 12");
        Assert.Equal(before, Files);
        KillAndOpen();
        OpenPuzzle();
        Assert.False(The<PuzzleManager>("#cabinet-frame").IsDecided);
        Do($"tap {Key}; wait 0.5; tap yes");
        Assert.True(IsShown(60));
        Do("key back; wait 0.2");
        Assert.Null(Stage.Inner);
        Assert.True(The<PuzzleManager>("#cabinet-frame").PuzzleGameObject.ShownInScene);
    }
}
