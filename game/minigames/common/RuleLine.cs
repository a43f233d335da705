using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A game's line of text, which gives way while a panel lies in its place.</summary>
public sealed class RuleLine : Component
{
    const float FadeSeconds = 0.15f;

    public required Label Text;

    protected override void OnFrame() =>
        Object.Alpha = Math.Clamp(Object.Alpha + (EarnedCoinsPuzzleManager.IsCovered ? -1 : 1) * Stage.Time.RealDelta / FadeSeconds, 0, 1);
}
