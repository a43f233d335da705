using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_405;

/// <summary>The storm clock, with a lightning hand and a wave hand.</summary>
public sealed class Clocksolvinggg_405() : HandClock(210, 300)
{
    /// <summary>Is all that tells of the end: the scene binds it to the host's.</summary>
    public SceneEvent OnSolvingCompleted = new();

    protected override float EndSeconds => 0;

    protected override void Win() => OnSolvingCompleted.Raise();
}
