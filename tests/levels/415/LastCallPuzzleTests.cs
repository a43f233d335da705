using Zeza_Common.Zeza_Level_415;

namespace Zeza.Tests;

/// <summary>The rules of the toy door, the needle box, the rod and the drive.</summary>
public sealed class LastCallPuzzleTests : LastCall
{
    L20QivPuzz2Manager Needles()
    {
        Resume(LinenRoom);
        Do(() => The<Zeza_Common.PuzzleManager>("#needle-game").PuzzleOpen());
        return The<L20QivPuzz2Manager>("#needle-board");
    }

    [Fact]
    public void Debug()
    {
        var box = Needles();
        Do("wait 3; tap #needle-game/reset; wait 2.2");
        var log = $"{360-box.needle.Turn} ";
        foreach (var w in new[] { 5.6, 2.9, 4.1, 4.1, 6.5 }) { Do($"wait {w}"); log += $"[{360-box.needle.Turn} {box.FieldColour}"; Do("tap #needle-board/press"); log += $" {box.colorCount}] "; }
        Assert.Fail(log);
    }
}
