using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>One stage in play: which wheel is chosen, and whether the try is won or lost.</summary>
public sealed partial class Manager : Component
{
    /// <summary>How fast a gate turns, in degrees a second, and how long it stays open.</summary>
    public float movingSpeed, gateWaitingTime;

    public required Cannon cannon;
    public required SceneObject Parts;

    /// <summary>Holds up the bean that went astray, crossed out.</summary>
    public required Picture Stray;

    public ZezaBallBinManager mainManager { get; set; } = null!;
    public float BallSpamDelayTime { get; set; }

    /// <summary>The clock stands still while a bean is under way.</summary>
    public bool Waits { get; set; }
    public List<Wheel> allWheels { get; } = [];
    public List<Bucket> allBuckets { get; } = [];
    public Wheel? SelectedWheel { get; private set; }
    public bool canPlay { get; private set; }

    /// <summary>When it was put up, in stage time.</summary>
    public double Began { get; private set; }

    public bool isMoving => allWheels.Exists(wheel => wheel.IsMoving);
    public bool IsCleared => allBuckets.TrueForAll(bucket => bucket.IsFilled);

    public void resetGame()
    {
        Began = Stage.Time.Now;
        Reset(firstThrow: 0.5f);
    }

    public void stageReset() => Reset(firstThrow: 0);

    void Reset(float firstThrow)
    {
        foreach (var bucket in allBuckets) bucket.resetBucket();
        foreach (var wheel in allWheels) wheel.resetWheel();
        deSelectWheel();
        Stray.Object.Hide();
        canPlay = true;
        cannon.Begin(firstThrow);
    }

    public void SelectWheel(Wheel wheel)
    {
        deSelectWheel();
        SelectedWheel = wheel;
        wheel.onGlow();
        mainManager.OnChosen();
    }

    public void deSelectWheel()
    {
        SelectedWheel?.offGlow();
        SelectedWheel = null;
    }

    Wheel? OnlyFullWheel => allWheels.FindAll(wheel => cannon.Balls.Exists(wheel.Holds)) is [var only] ? only : null;

    /// <summary>Opens a gate of the chosen wheel, or of the only one that is full, if all gates are at rest.</summary>
    public bool Open(bool left)
    {
        if (!canPlay || isMoving || (SelectedWheel ?? OnlyFullWheel) is not { } wheel) return false;
        wheel.Open(left);
        deSelectWheel();
        return true;
    }

    /// <summary>Tells that one must be chosen first.</summary>
    public void OfferWheels()
    {
        if (!canPlay || SelectedWheel is not null) return;
        foreach (var wheel in allWheels) wheel.Disc.Object.Punch(0.12f, 0.4f);
    }

    internal void Fill(Bucket bucket)
    {
        bucket.Fill();
        mainManager.OnFilled();
        cannon.Invite();
        if (IsCleared) Clear();
    }

    void Clear()
    {
        canPlay = false;
        foreach (var (number, tin) in allBuckets.Index()) After(0.2f + number * 0.1f, tin.doShake);
        mainManager.OnCleared();
    }

    internal void Lose(Ball stray)
    {
        if (!canPlay) return;
        canPlay = false;
        var shown = Stray.Object;
        Stray.Image = stray.Look.Image;
        shown.WorldAt = stray.Object.WorldAt;
        shown.Shown = true;
        // Above the tins, where the panel leaves it in sight.
        shown.MoveLocalTo(new Vec(Math.Clamp(shown.At.X, -600, 600), -62), 0.4f).With(Ease.OutBack);
        mainManager.OnLost();
    }
}
