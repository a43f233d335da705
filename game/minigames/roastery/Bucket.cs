using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>A tin, which takes the one bean that has its sign.</summary>
public sealed class Bucket : Component
{
    public required Picture Label;

    /// <summary>The heap that rises over its rim.</summary>
    public required SceneObject filledElement;

    public int colorCode { get; set; }
    public bool IsFilled { get; private set; }

    public void doShake()
    {
        if (!Stage.Tweens.IsMoving(Label.Object)) Label.Object.Shake(new Vec(6, 0), 0.4f, swings: 4);
    }

    public void Fill()
    {
        IsFilled = true;
        filledElement.ScaleTo(1, 0.4f).With(Ease.OutBack);
    }

    public void resetBucket()
    {
        Stage.Tweens.KillOf(filledElement);
        (IsFilled, filledElement.Scale) = (false, new Vec(1, 0));
    }
}
