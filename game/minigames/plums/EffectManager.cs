using Zeza.Engine;

namespace Zeza.ExtraPuzzle_2;

/// <summary>The splash that a fruit leaves; it clears itself away.</summary>
public sealed class EffectManager : Component
{
    public float disappearTime = 1;

    protected override void OnStarted() => After(disappearTime, Object.Destroy);
    protected override void OnDisabled() => Object.Destroy();
}
