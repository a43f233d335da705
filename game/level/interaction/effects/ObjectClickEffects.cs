using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Lets a thing that does nothing else answer a tap: it shakes, swells or fades, with a sound.</summary>
public sealed class ObjectClickEffects : Component
{
    public Button objectTriggerButton = null!;
    public InteractionType objectInteractionType;
    public bool canAnimate;

    /// <summary>While it moves, further taps are ignored.</summary>
    public bool isAnimating;

    public float animationDuration;

    /// <summary>How far it shakes or swells; a shaking turn takes its degrees from the first number.</summary>
    public Vec endVectorValue;

    public float fadeInValue = 0.5f;
    public float fadeOutValue = 1;

    /// <summary>Its first clip sounds each time.</summary>
    public AudioManager? AudioManager;

    SceneObject Thing => objectTriggerButton.Object;

    protected override void OnStarted() => AddInteractionEffect();

    /// <summary>Lets a tap on the thing be answered.</summary>
    public void AddInteractionEffect()
    {
        objectTriggerButton.OnClick.Add(PlayObjectAnim);
        if (objectInteractionType == InteractionType.DoFadeInFadeOut) objectTriggerButton.Lively = false;
    }

    public void PlayObjectAnim()
    {
        if (canAnimate) Animate(objectInteractionType);
    }

    public void Animate(InteractionType type)
    {
        switch (type)
        {
            case InteractionType.DoShakeRotation: DoShakeRotation(); break;
            case InteractionType.DoShakeScale: DoShakeScale(); break;
            case InteractionType.DoShakePosition: DoShakePosition(); break;
            case InteractionType.DoFadeInFadeOut: DoFadeInFadeOut(); break;
            case InteractionType.DoPunchScale: DoPunchScale(); break;
        }
    }

    // Each gives the movement, or none while another one is under way.
    public Tween? DoShakeRotation() => Begin(() => Thing.ShakeTurn(endVectorValue.X, animationDuration));
    public Tween? DoShakeScale() => Begin(() => Thing.ShakeScale(endVectorValue, animationDuration));
    public Tween? DoShakePosition() => Begin(() => Thing.Shake(endVectorValue, animationDuration));
    public Tween? DoPunchScale() => Begin(() => Thing.Punch(endVectorValue, animationDuration, swings: 10));
    public Tween? DoFadeInFadeOut() => Begin(() => Thing.Sequence().Next(Fade(fadeInValue)).Next(Fade(fadeOutValue)));

    public void PlayAudio() => AudioManager.Alive()?.StartPlayingAudio(0);

    Tween? Begin(Func<Tween> begin)
    {
        if (isAnimating) return null;
        PlayAudio();
        isAnimating = true;
        return begin().Then(() => isAnimating = false);
    }

    Tween Fade(float alpha)
    {
        var picture = Thing.Get<Picture>() ?? throw new InvalidOperationException($"{Thing} has no picture to fade");
        return picture.Tween(() => picture.Colour, v => picture.Colour = v, picture.Colour.WithAlpha(alpha), animationDuration * 0.5f);
    }

    public override IEnumerable<string> Check()
    {
        if (objectInteractionType == InteractionType.DoFadeInFadeOut && objectTriggerButton != null && Thing.Get<Picture>() is null)
            yield return "the object of objectTriggerButton has no Picture that could fade";
    }
}
