using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The movement by which hints show where something belongs.</summary>
static class HandGlide
{
    /// <summary>Lets a hand glide twice from one place in the world to another.</summary>
    public static IEnumerator Twice(SceneObject hand, Vec from, Vec to, float seconds)
    {
        for (int times = 0; times < 2; times++)
        {
            if (times > 0) yield return Wait.Seconds(0.01f);
            for (float elapsed = 0; elapsed < seconds; elapsed += hand.Stage.Time.Delta)
            {
                hand.WorldAt = Vec.Lerp(from, to, Math.Clamp(elapsed / seconds, 0, 1));
                yield return Wait.Frame;
            }
        }
        yield return Wait.Frame;
    }
}
