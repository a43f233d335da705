using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A lock whose button must be held: each long press draws the next of its bolts.</summary>
public sealed class LockerPreser : Component
{
    const float HoldSeconds = 0.9f, SlideSeconds = 0.5f;

    bool isActivating;
    int currentCount;
    double? heldSince;

    public List<SceneObject> sticks = [];

    [AsLongAs(nameof(sticks))]
    public List<SceneObject> endPoints = [];

    public required SceneObject Knob;

    /// <summary>Fills while the knob is held.</summary>
    public required Picture Gauge;

    public required AudioManager audioManager;
    public SceneEvent onSolvongCompeted = new();

    /// <summary>The knob was let go before it had done anything.</summary>
    public SceneEvent OnTooShort = new();

    protected override void OnCreated()
    {
        bool drew = false;
        Grip.Of(Knob, Take, Hold, Release);

        bool Take(PointerEvent e)
        {
            (heldSince, drew) = (null, false);
            return currentCount < sticks.Count;
        }

        // Who keeps holding draws one bolt after the other.
        void Hold(PointerEvent e)
        {
            if (isActivating || currentCount == sticks.Count) return;
            heldSince ??= Stage.Time.Now;
            Gauge.Fill = MathF.Min(1, (float)(Stage.Time.Now - heldSince) / HoldSeconds);
            if (Gauge.Fill < 1) return;
            (heldSince, drew) = (null, true);
            LongPress();
        }

        void Release(PointerEvent e)
        {
            Gauge.Fill = 0;
            if (!drew) OnTooShort.Raise();
        }
    }

    protected override void OnEnabled() => Gauge.Fill = 0;

    public void LongPress()
    {
        if (isActivating || currentCount == sticks.Count) return;
        audioManager.StartPlayingAudio(0);
        isActivating = true;
        // Not in the world: the close-up may fly away meanwhile.
        sticks[currentCount].MoveLocalTo(endPoints[currentCount].At, SlideSeconds).Then(Arrived);
    }

    void Arrived()
    {
        Stage.Device.Vibrate();
        (isActivating, Gauge.Fill) = (false, 0);
        if (++currentCount == sticks.Count) onSolvongCompeted.Raise();
    }
}
