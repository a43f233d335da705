using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The thing in a hand that shows a drag; the hand lets go of it when it leaves.</summary>
public sealed class Carries : Component
{
    public Picture Thing = null!;

    /// <summary>The longer side of the thing, in canvas units.</summary>
    public float Side = 75;

    internal void Take(Image? thing)
    {
        Thing.Image = thing;
        Thing.FitInto(Side);
        Thing.Object.Shown = thing is not null;
    }

    protected override void OnDisabled() => Thing.Object.Hide();
}
