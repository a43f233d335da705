/*
 * Checks LineShift.Of on rows drawn as text: a cell's index times 112 is its X, and the moves that
 * come back are written into the row again.
 */
using Zeza.Engine;
using Zeza_Common;
using Zeza_Common.Zeza_Level_399;

namespace Zeza.Tests;

/// <summary>How a line of the pistol's lock goes round.</summary>
public sealed class PistolLineTests
{
    // Letters are lamps, S is the cartridge, # the barrel; a dot is a gap.
    [Theory]
    [InlineData("abcS", SwipeDirection.Right, "Sabc")]
    [InlineData("ab.cS", SwipeDirection.Left, "ba.cS")]
    [InlineData("aSbc#", SwipeDirection.Right, "caSb#")]
    [InlineData("aSbc#", SwipeDirection.Left, "Sbca#")]
    [InlineData("Sabc#", SwipeDirection.Left, "abcS#")]
    [InlineData("abcS#", SwipeDirection.Right, ".abcS")]
    [InlineData("abcS#", SwipeDirection.Up, "abcS#")]
    public void Only_the_cartridge_enters_the_barrel_and_only_to_the_right(string row, SwipeDirection way, string after)
    {
        static Vec At(int place) => new(112 * place, 0);
        Vec[] places = [.. row.Index().Where(cell => cell.Item != '.').Select(cell => At(cell.Index))];
        // A row without # gets -1 from IndexOf, so its barrel lies at X -112, outside the row.
        var moves = LineShift.Of(places, At(0), way, At(row.IndexOf('#')), At(row.IndexOf('S')));

        // Cells that are left are emptied before arrivals are copied from the untouched row, so a
        // cycle such as aSbc to caSb overwrites nothing.
        char[] result = [.. row.Select((cell, place) => moves.ContainsKey(At(place)) ? '.' : cell)];
        foreach (var (from, to) in moves) result[(int)to.X / 112] = row[(int)from.X / 112];
        Assert.Equal(after, new string(result));
    }
}
