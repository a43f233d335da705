using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// What rules do: they choose a hint, or do something besides. Join them with +.
public abstract partial class LevelHints
{
    static readonly Func<HintClueObjects?, NextHint> ByOrder = _ => default;

    /// <summary>What hints do by themselves.</summary>
    protected static NextHint Base => new() { Ask = ByOrder };

    /// <summary>No hint is shown, and nothing paid.</summary>
    protected static NextHint Nothing => NextHint.Nothing;

    /// <summary>Shows the clue that the rule is asked about, whatever it needs.</summary>
    protected static NextHint Itself => new() { Ask = static clue => clue };

    // What hints do by themselves in one kind of view, for a rule of the other kind.
    protected NextHint AsInZoomShot => new() { Ask = base.ShowZoomShotHint };
    protected NextHint AsInInnerPanel => new() { Ask = base.ShowInnerPanelHint };

    /// <summary>Shows a clue.</summary>
    protected NextHint PopUp(int id) => Clue(id);

    /// <summary>Shows a clue that may lie elsewhere: the open view is closed for it, or the background changed.</summary>
    protected NextHint Redirect(int id) => Away(Clue(id));

    /// <summary>Shows a clue where the player is, even if a rule before it was ready to lead him away.</summary>
    protected NextHint Direct(int id) => new() { Clue = Clue(id), LeadsAway = false };

    /// <summary>Leads to the first clue that isn't done, from a background on.</summary>
    protected NextHint FirstOpenOf(int background)
    {
        NeedBackground(background);
        return new() { Ask = _ => Away(GetCurrentHintInOrder(background)) };
    }

    /// <summary>Hands a clue to another of the operations that choose a hint.</summary>
    protected NextHint Ask(Func<HintClueObjects, NextHint> operation, int id)
    {
        var clue = Clue(id);
        return new() { Ask = _ => operation(clue!) };
    }

    Action With(Action<HintClueObjects> operation, int id)
    {
        var clue = Clue(id);
        return () => operation(clue!);
    }

    /// <summary>Points at the way out of the open close-up.</summary>
    protected NextHint CloseButton => new() { Ask = _ => ShowZoomShotCloseButton() };

    /// <summary>Points at something that needs no clue.</summary>
    protected static NextHint PointAt(SceneObject? thing) => new() { Place = thing };

    /// <summary>Points at one of the level's own buttons.</summary>
    protected NextHint PointAtExtra(int button)
    {
        noting?.Need($"place {button} in ExtraButtons", () => ExtraButtons.ElementAtOrDefault(button));
        return PointAt(ExtraButtons.ElementAtOrDefault(button)?.Object);
    }

    /// <summary>The two rules of a lock: to its handle when the wheels stand right, otherwise to its own help.</summary>
    protected static HintRule[] Lock(BaseNumberSolving numberLock) => [(numberLock.CheckShowLock(), PointAt(numberLock.LockButton.Object)), Itself];

    /// <summary>The same once its clues are read.</summary>
    protected static HintRule[] NumberLock(BaseNumberSolving numberLock) => numberLock.IsAllCluesViewed ? Lock(numberLock) : [];

    /// <summary>Shows the picture that helps with a solving, for one that has no note at its side or keeps it by itself.</summary>
    protected NextHint Solve(SolvingManager solving)
    {
        noting?.Need($"key for the note that {solving.Object.Name} puts beside its solving: it was paid for, and is lost when the level is left",
            () => solving.SolvingSideHint is null || solving.OnSolvingSideHint.Bound.Count > 0 ? solving : null);
        return new() { Also = solving.ShowSolvingPaidHint, IsTooEarly = !solving.CanShowSolvingCanvas };
    }

    /// <summary>Shows the picture that helps with a solving, and keeps that it was shown.</summary>
    protected NextHint Solve(string key, SolvingManager solving) =>
        new() { Also = Keep(key) + solving.ShowSolvingPaidHint, IsTooEarly = !solving.CanShowSolvingCanvas };

    /// <summary>Gives a lock the help at its side, and shows the page that its keys sell. Its wheels turn only when its clues were read.</summary>
    protected NextHint Solve(BaseNumberSolving numberLock)
    {
        noting?.Need($"PaidHintPage at the keys of {numberLock.Object.Name}", () => numberLock.SideSolvingManager?.PaidHintPage);
        Action showPage = () => ShowPage(numberLock.SideSolvingManager?.PaidHintPage);
        return new() { Also = numberLock.ShowSideHintClue + showPage, IsTooEarly = !numberLock.IsAllCluesViewed };
    }

    /// <summary>Shows one of the level's pages that help.</summary>
    protected Action HelpPage(string name)
    {
        noting?.Need($"page {name} that helps", () => this.InScene<SolvingHintPanelManager>()?.PageCalled(name));
        return () => ShowPage(BaseLevelManager.SolvingHintPanelManager.Alive()?.PageCalled(name));
    }

    void ShowPage(SceneObject? page) => BaseLevelManager.SolvingHintPanelManager.Alive()?.ShowPage(page);

    /// <summary>Keeps a key for the script's replay.</summary>
    protected Action Keep(string key)
    {
        noting?.Saves.Add(key);
        return () => BaseLevelManager.AddCustomStringToSaveData(key);
    }

    /// <summary>Does a step of the level's script.</summary>
    protected Action Run(string step)
    {
        noting?.Calls.Add(step);
        noting?.Need($"step {step} in its script", () => this.InScene<LevelScript>()?.NamedOperations.GetValueOrDefault(step));
        return () => this.InScene<LevelScript>()!.Do(step);
    }

    // For the table Reached. The record keeps what the last three do.
    protected Action Select(int id) => With(_ => SelectClue(id), id);
    protected Action Complete(int id) => With(_ => CompleteGivenHints(id), id);
    protected Action Close(int id) => With(_ => CloseClue(id), id);

    protected Action Link(int id, int next)
    {
        Clue(next);
        return With(_ => LinkClue(id, next), id);
    }

    /// <summary>Shows something at a clue's button for a while.</summary>
    protected Action ShineAt(int id, SceneObject glow, float seconds) => With(clue => StartRoutine(Shine(clue, glow, seconds)), id);

    static IEnumerator Shine(HintClueObjects clue, SceneObject glow, float seconds)
    {
        if (clue.Button.Alive() is { } button) glow.WorldAt = button.Object.WorldAt;
        glow.Show();
        yield return Wait.Seconds(seconds);
        glow.Hide();
    }
}
