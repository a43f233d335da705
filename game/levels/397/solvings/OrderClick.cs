using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>The music box: five of its twelve keys in the order of the dance, and then the lock.</summary>
public sealed class OrderClick : OrderedClick
{
    public required Button LockBtn;

    public OrderClick() => correctSequence = [2, 6, 8, 12, 9];

    protected override int CountsFrom => 1;

    // The lamps only free the lock.
    protected override bool IsSolved => false;

    protected override void SetUp()
    {
        base.SetUp();
        Bind(LockBtn, LockFun);
    }

    public void LockFun()
    {
        if (!MayAct()) return;
        if (IsComplete) Solve();
        else Refuse(LockBtn.Object);
    }
}
