namespace Zeza_Common.Zeza_Level_408;

/// <summary>Five bottles, listed in the order in which they are poured. Those that were right so far stand out.</summary>
public sealed class SolutionMakeProcess_408 : OrderedClick
{
    const float Poured = 1.2f, Skipped = 1.3f, GrowSeconds = 0.2f;

    readonly Spotlight sizes = new();

    protected override bool BeginsAnew => true;

    // Only whether it was right is heard.
    protected override void Pressed(int number) { }

    protected override void ShowProgress()
    {
        base.ShowProgress();
        float grown = IsSkipped ? Skipped : Poured;
        foreach (var (number, bottle) in buttons.Index()) sizes.Resize(bottle.Object, IsAmongRight(number) ? grown : 1, GrowSeconds);
    }
}
