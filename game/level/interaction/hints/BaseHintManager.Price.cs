using Zeza.Engine;

namespace Zeza_Common;

// What a hint costs. Where to go is free, and so is what lies in sight and only has to be tapped. What else to do is paid for: that hint goes on, for free, until the player has found something new or won a game, and has left the view in which he did.
public partial class BaseHintManager
{
    // In seconds. Who comes near a lamp must see what it takes now.
    const float LookEvery = 0.2f, LookAtRest = 1, Stirred = 1;

    double lookedAt = double.MinValue, movedAt;
    LevelView lookedIn;
    Vec pointer;
    bool saysFree; // the badge on the lamp
    Overlay? endsWith;

    bool GoesOn => SaveManager.LevelData.hintGoesOn || endsWith is not null && endsWith == Places.OpenView;

    private protected override NextHint Price(NextHint hint)
    {
        if (IsTap(hint)) return hint with { IsTap = true };
        if (hint.Clue is not { } clue || ShowsOnlyTheWay(clue)) return hint with { IsWay = true };
        if (clue.HintType == HintType.Solving && BaseLevelManager.MainContainerLevelManager.HasFilmOfOpenSolving) return hint with { IsInFilm = true };
        if (RepeatsSeen(clue)) return hint with { IsSeen = true };
        return GoesOn ? hint with { IsPaid = true } : hint;
    }

    // Also the key that tries what the player has set in a lock.
    bool IsTap(NextHint hint) => hint.Clue is { } clue
        ? IsInSight(clue) && OnlyTapped(clue).Alive() is { } thing && (Places.IsThere(thing) || Places.IsUnderLid(thing))
        : hint.Place.Alive() is { } place && Places.OpenView is { } view && place.IsBelow(view.View);

    /// <summary>What a clue points at if a tap there is all that it asks for.</summary>
    private protected virtual SceneObject? OnlyTapped(HintClueObjects clue) => clue.HintType == HintType.DirectCollect ? clue.Button.Alive()?.Object : null;

    // To what lies elsewhere or in a closed view, into one, through a door, or into a thing on the bar.
    bool ShowsOnlyTheWay(HintClueObjects clue) => !IsInSight(clue) || IsOnWay(clue);

    static bool IsOnWay(HintClueObjects clue) => clue.HintType is HintType.BG or HintType.ZoomShot or HintType.InnerPanel;

    // What to do is told only where it is done.
    private protected override bool IsInSight(HintClueObjects clue) => clue.Button.Alive()?.Object is not { } thing
        || Places.Towards(thing) == thing && (IsOnWay(clue) || !Places.LiesElsewhere(thing));

    /// <summary>A hint was paid for: shows it.</summary>
    public void OnBought()
    {
        SaveManager.LevelData.hintGoesOn = true;
        BaseLevelManager.Save();
        OnHint();
    }

    /// <summary>The player has found something new or won a game.</summary>
    internal void EndPaidHint()
    {
        if (!SaveManager.LevelData.hintGoesOn) return;
        SaveManager.LevelData.hintGoesOn = false;
        endsWith = Places.OpenView;
    }

    void UpdateBadge()
    {
        if (endsWith != Places.OpenView) endsWith = null;
        var at = Stage.Pointer.At;
        if ((Stage.Pointer.Held || at != pointer) && BaseLevelManager.MainContainerLevelManager.IsNearHintKey(at)) movedAt = Stage.Time.Now;
        pointer = at;
        float pause = Stage.Time.Now < movedAt + Stirred ? LookEvery : LookAtRest;
        var view = BaseLevelManager.View;
        if (!BaseLevelManager.CanShowHint || view == lookedIn && Stage.Time.Now < lookedAt + pause) return;
        (lookedIn, lookedAt) = (view, Stage.Time.Now);
        var next = ChooseHint();
        if (next.Tries is { } game) next = Price(game); // Or the badge would tell whether what he has set is right.
        saysFree = !next.Costs;
        BaseLevelManager.MainContainerLevelManager.ShowHintPrice(next);
    }

    /// <summary>Whether asking now would lead to a clue that hasn't been paid for.</summary>
    public bool NextHintCosts() => ChooseHint().Costs;
}
