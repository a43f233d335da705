using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>The second face of the chest: four points send a coin into a pit, or into the lock.</summary>
public sealed class CoinRun : LevelPart
{
    const string Arrives = "2", Returns = "5";

    bool rolls, hasArrived;
    bool[] start = [];

    // Each has its look in state A, and then that in state B.
    public List<SceneObject> InnerSet1 = [], InnerSet2 = [], InnerSet3 = [], InnerSet4 = [];

    public required Animator BG1_Coinanim;

    /// <summary>The key of what is said while there is no coin in the funnel.</summary>
    public string NoCoinText = "";

    public SceneEvent OnArrived = new();

    // Which points lie in state A.
    IEnumerable<bool> Points => new[] { InnerSet1, InnerSet2, InnerSet3, InnerSet4 }.Select(set => set is [{ Shown: true }, ..]);

    public override bool IsLostByLeaving => !hasArrived && !Points.SequenceEqual(start);
    public override bool IsLostByClosing => false;

    /// <summary>The clip of the way that the points give, and how long the coin is away on it.</summary>
    (string Trigger, float Seconds) Way =>
        InnerSet1[0].Shown ? ("0", 0.7f)
        : !InnerSet3[0].Shown ? ("1", 1)
        : InnerSet4[0].Shown ? (Arrives, 0)
        : InnerSet2[0].Shown ? ("3", 1.5f)
        : ("4", 1.8f);

    protected override void OnCreated() => start = [.. Points];

    public void BG1_ChangeDirectionCoin(int i)
    {
        BaseLevelManager.HideHintObject();
        var sets = new[] { InnerSet1, InnerSet2, InnerSet3, InnerSet4 };
        foreach (var look in sets.ElementAtOrDefault(i - 1) ?? []) look.Shown = !look.Shown;
    }

    public void BG1_CoinMoveFun()
    {
        if (rolls) return;
        if (!BG1_Coinanim.Object.ShownInScene)
        {
            BaseLevelManager.ShowAlphaText(NoCoinText);
            return;
        }
        rolls = true;
        var (trigger, seconds) = Way;
        BG1_Coinanim.Trigger(trigger);
        hasArrived = trigger == Arrives;
        if (hasArrived) OnArrived.Raise();
        else After(seconds, BG1_CoinPlaceResetAnim);
    }

    void BG1_CoinPlaceResetAnim()
    {
        rolls = false;
        BG1_Coinanim.Trigger(Returns);
    }
}
