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

    /// <summary>Its part in the wave through a finished quilt.</summary>
    public void Wave(float delay) => this.Sequence().Pause(delay)
        .Next(Object.MoveLocalTo(Object.At + new Vec(0, 22), 0.15f).With(Ease.OutQuad)).Beside(Object.ScaleTo(1.15f, 0.15f))
        .Next(Object.MoveLocalTo(Object.At, 0.2f).With(Ease.InQuad)).Beside(Object.ScaleTo(1, 0.2f)).InRealTime();
}
