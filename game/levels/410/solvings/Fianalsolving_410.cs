using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>The five lights of the enlarger, pressed in the order that the sun has written on the wall.</summary>
public sealed class Fianalsolving_410 : OrderedClick
{
    /// <summary>For each button a marker: a press puts out its own and lights the one after it, whatever comes next in the order.</summary>
    [AsLongAs(nameof(buttons))]
    public required List<SceneObject> OrderGlow;

    protected override float EndSeconds => 0;

    // The reels begin to turn.
    protected override void OnStarted()
    {
        base.OnStarted();
        PlayEffect("clockwork");
    }

    protected override void Advanced(int number)
    {
        OrderGlow[number].Hide();
        if (number + 1 < OrderGlow.Count) OrderGlow[number + 1].Show();
    }

    protected override void Missed(int number)
    {
        base.Missed(number);
        MarkFirst();
    }

    protected override void SetBack()
    {
        base.SetBack();
        MarkFirst();
    }

    void MarkFirst() => OrderGlow.ShowOnly(0);
}
