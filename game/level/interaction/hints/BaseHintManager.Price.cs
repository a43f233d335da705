namespace Zeza_Common;

// The lantern shows a price only when it will take one, so that a player who has missed the hand dares to ask again.
public partial class BaseHintManager
{
    const float LookEvery = 0.2f;

    double lookedAt = double.MinValue;

    protected override void OnFrame()
    {
        HideAfterLeaving();
        if (!BaseLevelManager.CanShowHint || Stage.Time.Now < lookedAt + LookEvery) return;
        lookedAt = Stage.Time.Now;
        BaseLevelManager.MainContainerLevelManager.ShowHintPrice(NextHintCosts());
    }

    /// <summary>Whether asking now would lead to a clue that hasn't been paid for.</summary>
    public bool NextHintCosts() => ShowHint().Costs;
}
