using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410;

/// <summary>The five lights of the enlarger, pressed in the order that the sun has written on the wall.</summary>
public sealed class Fianalsolving_410 : OrderedClick
{
    /// <summary>For each button a marker: it lies on the one after the last press, whatever comes next in the order.</summary>
    [AsLongAs(nameof(buttons))]
    public required List<SceneObject> OrderGlow;

    protected override float EndSeconds => 0;

    // The reels begin to turn.
    protected override void OnStarted()
    {
        base.OnStarted();
        PlayEffect("clockwork");
    }

    protected override void Advanced(int number) => Mark(number + 1);

    protected override void Missed(int number)
    {
        base.Missed(number);
        Mark(0);
    }

    protected override void SetBack()
    {
        base.SetBack();
        Mark(0);
    }

    void Mark(int button) => OrderGlow.ShowOnly(button);
}
