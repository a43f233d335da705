using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The music box: five of its twelve keys in the order of the dance, and then the lock.</summary>
public sealed class OrderClick : OrderedClick
{
    static readonly Vec Springs = new(0, 24);

    Vec shut;

    // The whole dance was pressed once. Neither a reset nor going away locks it again.
    bool isFree;

    public required Button LockBtn;

    /// <summary>The bow of the lock: it has sprung open when the dance was right.</summary>
    public required SceneObject Bow;

    /// <summary>The keys of what is said when the lock is tried too early, and when the dance has freed it.</summary>
    public required string LockHoldsText, LockFreeText;

    /// <summary>A note for each right key.</summary>
    [AsLongAs(nameof(Lamps))]
    public List<Clip> Tune = [];

    public OrderClick() => correctSequence = [2, 6, 8, 12, 9];

    protected override bool BeginsAnew => true;
    protected override int CountsFrom => 1;

    // The lamps only free the lock.
    protected override bool IsSolved => false;

    protected override void SetUp()
    {
        base.SetUp();
        Bind(LockBtn, LockFun);
        shut = Bow.At;
    }

    protected override void ShowProgress()
    {
        base.ShowProgress();
        isFree |= IsComplete;
        Bow.At = isFree ? shut + Springs : shut;
    }

    protected override void Advanced(int number)
    {
        Stage.Mixer.Play(Tune[currentGlowIndex - 1]);
        if (!IsComplete) return;
        LockBtn.Object.Punch(0.15f, 0.5f);
        BaseLevelManager.ShowAlphaText(LockFreeText);
    }

    public void LockFun()
    {
        if (!MayAct()) return;
        if (isFree) Solve();
        else
        {
            Refuse(LockBtn.Object);
            BaseLevelManager.ShowAlphaText(LockHoldsText);
        }
    }
}
