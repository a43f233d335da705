using Zeza_Common.Bubbles;

namespace Zeza.Tools;

/// <summary>The ten levels of the laundry: one piece of the washing each.</summary>
internal sealed class WashMaker() : BubbleMaker(4, Venue.Laundry, Motif.Washing.Length, easiest: 4, hardest: 14)
{
    public override string Name => "wash";

    protected override (Motif, float)[] Pictures(int index) => [(Motif.Washing[index], 0.5f)];
}
