using Zeza.Engine;

namespace Zeza_Common.Zeza_Extra_3;

/// <summary>One stage in play: which wheel is chosen, and whether the try is won or lost.</summary>
public sealed class Manager : Component
{
    const float FirstThrow = 0.5f;

    /// <summary>How fast a gate turns, in degrees a second, and how long it stays open.</summary>
    public float movingSpeed, gateWaitingTime;

    public required Cannon cannon;
    public required SceneObject Parts;

    /// <summary>What a skipped game moves, and where to.</summary>
    public SceneObject? CannonParent, stageTwoPos;

    /// <summary>Holds up the bean that went astray, crossed out.</summary>
    public required Picture Stray;

    public ZezaBallBinManager mainManager { get; set; } = null!;
    public float BallSpamDelayTime { get; set; }

    public List<Wheel> allWheels { get; } = [];
    public List<Bucket> allBuckets { get; } = [];
    public Wheel? SelectedWheel { get; private set; }
    public bool canPlay { get; private set; }

    /// <summary>When the try began, in stage time: half a second before its first bean.</summary>
    public double Began { get; private set; }

    public bool isMoving => allWheels.Exists(wheel => wheel.IsMoving);
    public bool IsCleared { get; private set; }

    public void resetGame() => Reset(firstThrow: FirstThrow);
    public void stageReset() => Reset(firstThrow: 0);

    /// <summary>Pauses and resumes the throwing and the gates.</summary>
    public void canPLay(bool can) => canPlay = can;

    public void skipGame()
    {
        if (stageTwoPos is { } place) CannonParent?.WorldAt = place.WorldAt;
        canPLay(false);
    }

    void Reset(float firstThrow)
    {
        Began = Stage.Time.Now + firstThrow - FirstThrow;
        foreach (var bucket in allBuckets) bucket.resetBucket();
        foreach (var wheel in allWheels) wheel.resetWheel();
        deSelectWheel();
        Stray.Object.Hide();
        (canPlay, IsCleared) = (true, false);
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

    /// <summary>Opens a gate of the chosen wheel, if all gates are at rest.</summary>
    public bool Open(bool left)
    {
        if (!canPlay || isMoving || SelectedWheel is not { } wheel) return false;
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
        bucket.doShake();
        bucket.Fill();
        mainManager.OnFilled();
        if (allBuckets.TrueForAll(tin => tin.IsFilled)) Clear();
    }

    void Clear()
    {
        (canPlay, IsCleared) = (false, true);
        foreach (var tin in allBuckets) tin.resetBucket();
        mainManager.OnCleared();
    }

    /// <param name="cause">The text that tells why.</param>
    internal void Lose(Ball stray, string cause)
    {
        if (!canPlay) return;
        canPlay = false;
        var shown = Stray.Object;
        Stray.Image = stray.Look.Image;
        shown.WorldAt = stray.Object.WorldAt;
        shown.Shown = true;
        // Above the tins, where the panel leaves it in sight.
        shown.MoveLocalTo(new Vec(Math.Clamp(shown.At.X, -600, 600), -62), 0.4f).With(Ease.OutBack);
        mainManager.OnLost(cause);
    }
}
