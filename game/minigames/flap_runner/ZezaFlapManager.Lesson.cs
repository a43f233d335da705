using Zeza.Engine;

namespace Zeza_Common.Earn_Coins_P6;

// Each flight begins safely: until the moth has been kept at its height for some beats, nothing can hurt it. The first star of all is gathered so, too.
// When it sinks it hangs in the air, and the town waits with it, until the player does what the hand shows.
public sealed partial class ZezaFlapManager
{
    const int FlapsInARow = 5;

    /// <summary>In world units from the start: where the moth is held, and where a beat only takes it astray.</summary>
    const float Lowest = -2.2f, Highest = 1.3f;

    const float HaltSeconds = 0.25f;

    /// <summary>The line that says how to fly; downloads from before it stayed for the lesson name none.</summary>
    public SceneObject? Rule;

    int flapsToLearn;

    /// <summary>The seconds that the town has gone by in this flight.</summary>
    float flown;

    public bool IsLearning => flapsToLearn > 0 || earnCoinManager.GetCurrentEarnedCoinsPuzzleState() == 0;

    /// <summary>How fast the town goes by: 0 while it waits for a flap, else 1.</summary>
    public float Pace { get; private set; } = 1;

    float Height => Bird.Object.WorldAt.Y - startPos.WorldAt.Y;

    bool Hangs => canClick && playerRb.FreezeY;

    void BeginLesson()
    {
        flapsToLearn = FlapsInARow;
        (flown, Pace) = (0, 1);
    }

    void Teach()
    {
        if (!canClick) return;
        if (IsLearning) HoldUp();
        else Rule?.Hide();
    }

    void HoldUp()
    {
        if (playerRb.Velocity.Y >= 0 || Height > Lowest) return;
        playerRb.Velocity = Vec.Zero;
        playerRb.FreezeY = true;
        flapsToLearn = FlapsInARow;
        Hand.Tap(Bird.Object.WorldAt + besideMoth);
    }

    void LearnFlap()
    {
        playerRb.FreezeY = false;
        Hand.Rest();
        bool keepsHeight = playerRb.Velocity.Y <= 0 && Height < Highest;
        if (keepsHeight) flapsToLearn--;
    }

    void Forgive(SceneObject hit)
    {
        flapsToLearn = FlapsInARow;
        Sounds.PlayOneShot(HitSound);
        Blame(hit);
        After(CrashSeen, () => Blame(null));
    }

    void KeepPace()
    {
        Pace = Math.Clamp(Pace + (Hangs ? -1 : 1) * Stage.Time.Delta / HaltSeconds, 0, 1);
        flown += Pace * Stage.Time.Delta;
    }

    Wait Flown(float seconds)
    {
        float then = flown + seconds;
        return Wait.Until(() => flown >= then);
    }

    Wait FlownOrLearned(float seconds)
    {
        float then = flown + seconds;
        return Wait.Until(() => flown >= then || !IsLearning);
    }
}
