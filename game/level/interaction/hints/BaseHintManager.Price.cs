namespace Zeza_Common;

// The badge on the lamp: it shows the price only when one will be taken, so that a player who has missed the hand dares to ask again.
public partial class BaseHintManager
{
    const float LookEvery = 0.2f;

    double lookedAt = double.MinValue;

    void UpdateBadge()
    {
        if (!BaseLevelManager.CanShowHint || Stage.Time.Now < lookedAt + LookEvery) return;
        lookedAt = Stage.Time.Now;
        var next = ChooseHint();
        bool goesOn = next.IsPaid || next.Clue is { IsShown: true } clue && clue.UniqueID == HintIndex;
        BaseLevelManager.MainContainerLevelManager.ShowHintPrice(next.Costs, goesOn);
    }

    /// <summary>Whether asking now would lead to a clue that hasn't been paid for.</summary>
    public bool NextHintCosts() => ChooseHint().Costs;
}
