using Zeza.Engine;

namespace Zeza_Common.Quilt;

/// <summary>One hexagon of a piece: its cloth, and the seam that holds it on the quilt.</summary>
public sealed class Tile : Component
{
    public required Picture Cloth, Seam;

    public void Sew(float delay) => Seam.Tween(() => Seam.Fill, share => Seam.Fill = share, 1, 0.25f).Delay(delay);

    public void Unpick()
    {
        Stage.Tweens.KillOf(Seam);
        Seam.Fill = 0;
    }

    /// <summary>Its part in the end of a finished quilt.</summary>
    public void FadeOut(float delay) => this.Sequence().Pause(delay).Next(Object.FadeTo(0, 0.5f)).InRealTime();
}
