using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The attic's clock, whose hands both belong on the eleven.</summary>
public sealed class ClockRotate() : HandClock(30, 30)
{
    public SceneEvent OnSolvingCompleted = new();

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => 0;

    protected override void Win() => OnSolvingCompleted.Raise();
}
