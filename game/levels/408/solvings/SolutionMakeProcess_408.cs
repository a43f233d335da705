namespace Zeza_Common.Zeza_Level_408;

/// <summary>Five bottles, listed in the order in which they are poured. Those that were right so far stand out.</summary>
public sealed class SolutionMakeProcess_408 : OrderedClick
{
    const float Poured = 1.2f, GrowSeconds = 0.2f;

    readonly Spotlight sizes = new();

    protected override bool BeginsAnew => true;

    protected override void ShowProgress()
    {
        base.ShowProgress();
        foreach (var (number, bottle) in buttons.Index()) sizes.Resize(bottle.Object, IsAmongRight(number) ? Poured : 1, GrowSeconds);
    }
}
