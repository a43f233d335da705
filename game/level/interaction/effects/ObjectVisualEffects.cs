using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Keeps a thing of the scene moving by itself.</summary>
public sealed class ObjectVisualEffects : Component
{
    public InteractionType objectInteractionType;
    public float animationDuration;
    public Vec startVectorValue;

    /// <summary>How far it shakes or swells, or the scale it grows to; a shaking turn takes its degrees from the first number.</summary>
    public Vec endVectorValue;

    public float fadeInValue = 0.5f;
    public float fadeOutValue = 1;

    protected override void OnStarted() => Animate(objectInteractionType);

    public void Animate(InteractionType type)
    {
        switch (type)
        {
            case InteractionType.DoShakeRotation: DoShakeRotation(); break;
            case InteractionType.DoShakeScale: DoShakeScale(); break;
            case InteractionType.DoScale: DoScale(); break;
            case InteractionType.DoPunchScale: DoPunchScale(); break;
        }
    }

    public void DoShakeRotation() => Object.ShakeTurn(endVectorValue.X, animationDuration).Repeat();
    public void DoShakeScale() => Object.ShakeScale(endVectorValue, animationDuration).Repeat();

    /// <summary>Breathes between two sizes.</summary>
    public void DoScale()
    {
        Object.Scale = startVectorValue;
        Object.ScaleTo(endVectorValue, animationDuration).With(Ease.InOutSine).Repeat(pingPong: true);
    }

    public void DoPunchScale() => Object.Punch(endVectorValue, animationDuration, swings: 10);
}
