using Zeza.Engine;

namespace Zeza.Tests;

// A line "> look THING …" tells where all that belongs to these things is, and how large: by that a wrong way or pace is seen.
sealed partial class Diary
{
    /// <summary>Places and sizes in tens of canvas units, and turns in tens of degrees: whoever moves something a little needn't renew a diary.</summary>
    IEnumerable<string> Places(string[] names) =>
        from thing in names.SelectMany(new Finder(stage!).Shown).SelectMany(whole => whole.Tree()).Distinct()
        where thing.ShownInScene && OpacityOf(thing) > 0.05f
        let look = LookOf(thing)
        where look != ""
        let size = thing.Size * thing.WorldScale
        let turn = (Tens(thing.WorldTurn) % 360 + 360) % 360
        group $"{Tens(thing.CanvasAt.X)},{Tens(thing.CanvasAt.Y)}" by $"{look} {Tens(size.X)}x{Tens(size.Y)}{(turn == 0 ? "" : $" turned {turn}")}" into same
        orderby same.Key
        select $"  at    {same.Key}: {string.Join(' ', same)}";

    static int Tens(float value) => (int)Math.Round(value / 10) * 10;
}
