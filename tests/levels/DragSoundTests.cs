/*
 * Drags one thing in each of several levels and listens to the mixer. A case resumes its level
 * with the keys it needs, opens the close-up or game, presses the thing and moves the pointer five
 * times. Every move must be heard, yet only one new sound may be playing in the end.
 */
using Zeza.Engine;
using Zeza.Tools;
using Zeza_Common;

namespace Zeza.Tests;

/// <summary>What is dragged sounds at each move of the hand, and always with one voice.</summary>
public sealed class DragSoundTests
{
    sealed class Level(int number) : RealLevel(number, settling: 0.5f);

    [Theory] // in which place and close-up of a level it lies, and the keys that let somebody at it
    [InlineData(402, 3, "#cars-frame", "#her-key", "taskshowfun")]
    [InlineData(403, 0, "#chute-game", "#bucket-1", "CarTextCompleted")]
    [InlineData(406, 0, "19", "#zoom-curtain/ball", "StartCut FourthBGCutScene MiddleCut ProjectorDrag")]
    [InlineData(406, 2, "12", "#zoom-table/key-1", "StartCut MiddleCut Solpop")]
    [InlineData(406, 2, "12", "-250,10", "StartCut MiddleCut Solpop")] // beside the pictures
    [InlineData(406, 3, "2", "#wheel-1", "StartCut FourthBGCutScene MiddleCut CardClueIner KnobOn SafeReady")]
    [InlineData(410, 1, "14", "#zoom-butterflies/fly-round", "taskshowfun Feather Feather1 Feather2")]
    [InlineData(413, 3, "21", "#swipe-dish", "isTaskShowned LeftCrankIn")]
    [InlineData(414, 0, "8", "#carriage", "ShowStartTask")]
    [InlineData(414, 0, "8", "#two-links", "ShowStartTask")]
    public void It_begins_anew_at_each_move(int number, int place, string view, string thing, string keys)
    {
        using var level = new Level(number);
        level.ComeBack(place, keys.Split(' '));
        // A number names a close-up of the place; other text names the object of a game, which is
        // opened through its host.
        if (int.TryParse(view, out int closeUp)) level.LookAt(place, closeUp);
        else Open(level.The<ActivityHost>(view));
        level.Do($"wait 1; press {thing}");
        // Read after the press, so the moves start from where the hand really holds the thing.
        var (stage, at) = (level.Stage, level.Stage.Pointer.At);
        // Sounds that already play are set apart, so that only those of the dragging are counted.
        var before = stage.Mixer.Playing;
        for (int way = 10; way < 15; way++)
            Assert.True(stage.Hears(() =>
            {
                // The pointer goes from 10 to 14 away from its start, so after the first jump each
                // move is a single unit and must still be heard.
                stage.Pointer.Move(at + new Vec(-1, -way));
                stage.Frame();
            }));
        Assert.Single(stage.Mixer.Playing.Except(before), sound => sound.IsPlaying);
        // A hand that holds still for 0.2 seconds starts no sound.
        Assert.False(stage.Hears(() => level.Do("wait 0.2")));
    }

    /// <summary>
    /// A host that is neither of the two kinds ends in a failed cast, so a new kind of game needs
    /// its own branch.
    /// </summary>
    static void Open(ActivityHost game)
    {
        if (game is MiniGameManager cars) cars.MiniGameOpen();
        else ((PuzzleManager)game).PuzzleOpen();
    }
}
