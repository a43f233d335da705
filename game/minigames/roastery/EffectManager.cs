using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>Hides its object a second after it was shown.</summary>
public sealed class EffectManager : Component
{
    protected override void OnEnabled() => StartRoutine(Fade());

    IEnumerator Fade()
    {
        yield return Wait.Seconds(1);
        Object.Hide();
    }
}
