using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>The levels of the sunken tower: ever more of what the lake has taken, one thing under the other.</summary>
internal sealed class TowerMaker() : BubbleMaker(16, Venue.Tower, 99, easiest: 4, hardest: 19)
{
    const float Left = 0.25f, Middle = 0.5f, Right = 0.75f;

    static readonly Motif[] large = [.. Motif.Sunken, .. Motif.Washing];

    public override string Name => "tower";

    protected override (Motif, float)[] Pictures(int index)
    {
        // The stride grows with each round of the list, so that the same things don't meet twice.
        Motif Small(int number) => Motif.Small[(index + number * (1 + 2 * (index / Motif.Small.Length))) % Motif.Small.Length];
        var big = large[index % large.Length];
        return index switch
        {
            < 14 => [(big, Middle)],
            < 24 => [(Small(0), Left), (Small(1), Right), (Small(2), Middle)],
            < 44 => [(Small(0), Middle), (big, Middle)],
            < 56 => [(Small(0), Left), (Small(1), Right), (Small(2), Left), (Small(3), Right)],
            _ when (index + index / large.Length) % 2 == 0 => [(big, Middle), (Small(0), Left), (Small(1), Right)],
            _ => [(Small(0), Left), (Small(1), Right), (big, Middle)],
        };
    }
}
