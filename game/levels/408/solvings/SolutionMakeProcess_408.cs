using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>Five bottles, listed in the order in which they are poured, and the spoon that stirs it all. The bottles that were right so far stand out.</summary>
public sealed class SolutionMakeProcess_408 : OrderedClick
{
    const float Poured = 1.2f, GrowSeconds = 0.2f;
    const float StirDegrees = 9, StirSeconds = 0.25f;

    readonly Spotlight sizes = new();

    int Spoon => buttons.Count - 1;
    bool IsFull => currentGlowIndex >= Spoon;

    protected override bool BeginsAnew => true;

    // In a full glass another bottle is no mistake: there is only the spoon left.
    protected override bool Takes(int number) => IsFull == (number == Spoon);

    protected override void Advanced(int number)
    {
        if (number == Spoon) Play(Stir(buttons[Spoon].Object));
        else base.Advanced(number);
    }

    protected override void ShowProgress()
    {
        base.ShowProgress();
        foreach (var (number, bottle) in buttons.Index().Take(Spoon)) sizes.Resize(bottle.Object, IsAmongRight(number) ? Poured : 1, GrowSeconds);
        buttons[Spoon].Object.Shown = IsFull;
    }

    static IEnumerator Stir(SceneObject spoon)
    {
        foreach (float degrees in (float[])[StirDegrees, -2 * StirDegrees, 2 * StirDegrees, -StirDegrees])
            yield return spoon.TurnBy(degrees, StirSeconds);
    }
}
