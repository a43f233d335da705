using Zeza.Engine;

namespace Zeza_Common;

/// <summary>What the frames around puzzles and mini games have in common besides: pages of their own that help, and a clue that their end answers.</summary>
public abstract class HelpedHost : ActivityHost
{
    /// <summary>The clue on whose button the end counts as a click, or -1.</summary>
    /// <remarks>For games of scene data alone; a <see cref="BasePuzzle"/> names its clue itself.</remarks>
    public int HintUniqueID = -1;

    public Button? CloseHintButton;

    /// <summary>Holds the two pages.</summary>
    public SceneObject? HintCanvasGameObject;
    public SceneObject? FreeHintPanel;
    public SceneObject? PaidHintPanel;

    private protected override bool IsPanelOpen => IsSeen(FreeHintPanel) || IsSeen(PaidHintPanel);

    private protected static bool IsSeen(SceneObject? panel) => panel.Alive()?.ShownInScene == true;

    private protected void ShowHint(SceneEvent shown, SceneObject? panel)
    {
        Stop();
        shown.Raise();
        SetShown(true, HintCanvasGameObject, panel);
    }

    private protected void HideHints() => SetShown(false, HintCanvasGameObject, FreeHintPanel, PaidHintPanel);

    private protected void ShowOnly(SceneObject? panel)
    {
        HideHints();
        SetShown(true, HintCanvasGameObject, panel);
    }

    private protected void AnswerClue()
    {
        if (HintUniqueID != -1) BaseLevelManager.BaseHintManager.Alive()?.OnHintObjectSolved(HintUniqueID);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (!this.HasClue(HintUniqueID)) yield return $"there is no clue {HintUniqueID}";
        if (Number < 0) yield break; // a template for levels
        foreach (var (key, page) in new[] { (FreeHintButton, FreeHintPanel), (PaidHintButton, PaidHintPanel) })
            if (key is { Object.Shown: true } && page is { Children.Count: 0 }) yield return $"{page.Id} is empty: fill it, or hide {key.Object.Id}";
    }
}
