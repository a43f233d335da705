namespace Zeza_Common;

// The lantern shows a price only when it will take one, so that a player who has missed the hand dares to ask again.
public partial class BaseHintManager
{
    const float LookEvery = 0.2f;

    bool wouldCost;
    double lookedAt = double.MinValue;

    /// <summary>The next hint is only being chosen: nothing may be shown, paid or kept.</summary>
    private protected bool IsForeseeing { get; private set; }

    protected override void OnFrame()
    {
        if (!BaseLevelManager.CanShowHint || Stage.Time.Now < lookedAt + LookEvery) return;
        lookedAt = Stage.Time.Now;
        BaseLevelManager.MainContainerLevelManager.ShowHintPrice(NextHintCosts());
    }

    /// <summary>Whether asking now would lead to a clue that hasn't been paid for.</summary>
    public bool NextHintCosts()
    {
        var before = (SelectedHint, HintIndex, IsRedirect, IsShowingHint);
        (IsForeseeing, wouldCost, IsShowingHint) = (true, false, false);
        try { OnClickHintButton(); }
        finally
        {
            IsForeseeing = false;
            (SelectedHint, HintIndex, IsRedirect, IsShowingHint) = before;
        }
        return wouldCost;
    }
}
