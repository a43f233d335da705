using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Of the pages that come by themselves at the same time only the foremost is seen; the others wait behind it.</summary>
public sealed class WaitsBehind : Component
{
    const float FadeSeconds = 0.15f;

    /// <summary>Raised when it comes to the front.</summary>
    public SceneEvent OnForemost = new();

    protected override void OnEnabled() => Object.Alpha = 0;

    protected override void OnFrame()
    {
        bool isForemost = PageKeys.Topmost is not { } page || page.Object == Object;
        if (isForemost && Object.Alpha == 0) OnForemost.Raise();
        Object.Alpha = isForemost ? MathF.Min(1, Object.Alpha + Stage.Time.RealDelta / FadeSeconds) : 0;
    }
}
