namespace Zeza_Common;

/// <summary>Hints that go back to the outer view's clue when an inner view is closed.</summary>
public class NewBaseHintManager : BaseHintManager
{
    public override void OnCloseButtonClicked() => LeaveView(SelectedHint is { BackHintID: not -1 } inner ? GetHintClueObject(inner.BackHintID) : null);
}
