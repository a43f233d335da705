using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>One of the two flaps on which a bean waits in a wheel.</summary>
public sealed class Gate : Component
{
    const float OpenDegrees = 45;

    public bool isLeftGate;
    public required SceneObject Padlock;

    /// <summary>Where a chain is fastened.</summary>
    public required SceneObject Eye;

    Tween? swing;

    public List<Gate> linkedGates { get; } = [];
    public bool isLocked => Padlock.Shown;
    public bool IsMoving => swing is { Done: false };

    public void Lock() => Padlock.Show();

    /// <summary>Swings down, waits, and closes by itself.</summary>
    public void open()
    {
        if (isLocked)
        {
            Padlock.Refuse();
            return;
        }
        var manager = Object.GetInParents<Manager>()!;
        manager.mainManager.Play(Heard.Gate);
        float seconds = OpenDegrees / manager.movingSpeed;
        swing = this.Sequence().Next(Object.TurnTo(isLeftGate ? OpenDegrees : -OpenDegrees, seconds).With(Ease.Linear))
            .Pause(manager.gateWaitingTime).Next(Object.TurnTo(0, seconds).With(Ease.Linear));
    }

    public void resetGate()
    {
        swing?.Kill();
        Object.Turn = 0;
    }
}
