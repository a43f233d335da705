using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The root of a poster's template: a moving picture, 800 by 440, and the keys of what stands above and below it.</summary>
public sealed class Poster : Component
{
    public required string TitleKey;
    public required string LineKey;

    /// <summary>Lets the picture move, in real time, or stand still.</summary>
    public void Move(bool moves)
    {
        foreach (var animator in Object.GetInChildren<Animator>(hiddenToo: true))
        {
            animator.RealTime = true;
            animator.Speed = moves ? 1 : 0;
        }
    }
}
