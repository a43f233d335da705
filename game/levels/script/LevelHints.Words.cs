using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// The words in which rules are told. Use them with & and |, which look at both sides: so the check hears of every clue that a rule names.
public abstract partial class LevelHints
{
    /// <summary>As an action: what hints do by themselves.</summary>
    protected static readonly Action? Base = null;

    HashSet<int>? missing; // while the tables are checked, before there is a level around them

    /// <summary>Whether the steps of all these clues are done.</summary>
    protected bool Done(params ReadOnlySpan<int> clues)
    {
        bool all = true;
        foreach (int clue in clues) all &= Clue(clue) is { IsCompleted: true };
        return all;
    }

    /// <summary>Whether the step of one of these clues is done, or of several.</summary>
    protected bool AnyDone(params ReadOnlySpan<int> clues)
    {
        bool any = false;
        foreach (int clue in clues) any |= Done(clue);
        return any;
    }

    /// <summary>Whether an item of this kind lies on the bar.</summary>
    protected bool Has(int item) => missing is null && IsHeld(item);

    /// <summary>Shows a clue.</summary>
    protected Action PopUp(int id)
    {
        var clue = Clue(id);
        return () => ShowPopUpHint(clue);
    }

    /// <summary>Shows a clue that may lie elsewhere: the open view is closed for it, or the background changed.</summary>
    protected Action Redirect(int id)
    {
        var clue = Clue(id);
        return () => ShowPopUpHint(clue, true);
    }

    /// <summary>Hands a clue to another of the operations that choose or show one.</summary>
    protected Action Ask(Action<HintClueObjects> operation, int id)
    {
        var clue = Clue(id);
        return () => operation(clue!);
    }

    /// <summary>Points at the way out of the open close-up.</summary>
    protected Action CloseButton => ShowZoomShotCloseButton;

    /// <summary>Points at something that needs no clue.</summary>
    protected Action PointAt(SceneObject? thing) => () =>
    {
        if (thing.Alive() is { } target) DisplayHintAt(target.WorldAt);
    };

    /// <summary>Points at one of the level's own buttons.</summary>
    protected Action PointAtExtra(int button) => PointAt(ExtraButtons.ElementAtOrDefault(button)?.Object);

    /// <summary>Shows the picture that helps with a solving, and keeps that it was shown.</summary>
    protected Action Solve(string key, SolvingManager solving) => () =>
    {
        BaseLevelManager.AddCustomStringToSaveData(key);
        solving.ShowSolvingPaidHint();
    };

    /// <summary>Shows something at a clue's button for a while.</summary>
    protected Action ShineAt(int id, SceneObject glow, float seconds)
    {
        var clue = Clue(id);
        return () => StartRoutine(Shine());

        IEnumerator Shine()
        {
            if (clue?.Button.Alive() is { } button) glow.WorldAt = button.Object.WorldAt;
            glow.Show();
            yield return Wait.Seconds(seconds);
            glow.Hide();
        }
    }

    private protected HintClueObjects? Clue(int id)
    {
        var clue = GetHintClueObject(id);
        if (clue is null) missing?.Add(id);
        return clue;
    }

    public override IEnumerable<string> Check()
    {
        missing = [];
        HintRules[] byClue = [ZoomShotHints, InnerPanelHints, NextZoomShot, NextInventory, NextInventoryInPanel, CustomHints];
        _ = (BGHints, NextSolving, SolvingHints);
        foreach (int id in byClue.SelectMany(rules => rules.Keys).Concat(Groups.SelectMany(group => group.Members.Append(group.Parent)))) Clue(id);
        int[] unknown = [.. missing.Order()];
        missing = null;
        return base.Check().Concat(unknown.Select(id => $"a rule names a clue {id} that there is not"));
    }
}
