namespace Zeza_Common;

// What the level plans as the next thing to do: its own rules come first, which override these operations, then the order of its clues.
public partial class BaseHintManager
{
    /// <param name="reached">The clue that the player has reached last, if a view is open for it.</param>
    NextHint Planned(HintClueObjects? reached) => PastDone(After(reached));

    NextHint After(HintClueObjects? reached)
    {
        if (BaseLevelManager.IsInZoomShot) return ShowZoomShotHint(reached);
        return BaseLevelManager.IsInInnerPanel ? ShowInnerPanelHint(reached) : ShowBGHint();
    }

    // A clue that is done hands the request on to what comes after it. Where they hand it round in a circle, nothing is left to do in the open view, or in the room but to leave it again.
    private protected NextHint PastDone(NextHint hint)
    {
        HashSet<HintClueObjects> passed = [];
        bool leadsAway = hint.LeadsAway ?? false;
        while (hint.Clue is { IsCompleted: true } done)
        {
            if (!passed.Add(done)) return Places.OpenView is null && IsWay(done) && !HintClueObjects.TrueForAll(clue => clue.IsCompleted) ? hint : WayOut();
            hint = After(done);
            leadsAway = hint.LeadsAway ?? leadsAway;
        }
        return hint with { LeadsAway = leadsAway };
    }

    public virtual NextHint ShowBGHint() => GetCurrentHintInOrder() is { } clue ? Redirected(clue) ?? clue : default;

    /// <summary>The first clue that isn't done, from the present background on.</summary>
    public HintClueObjects? GetCurrentHintInOrder() => GetCurrentHintInOrder(BaseLevelManager.CurrentBGIndex);

    public HintClueObjects? GetCurrentHintInOrder(int BGIndex)
    {
        if (BGIndex < 0 || BGIndex >= HintBGStartIndex.Count) return null;
        int end = Math.Min(HintBGStartIndex[^1], HintClueObjects.Count);
        for (int i = HintBGStartIndex[BGIndex]; i < end; i++)
            if (!HintClueObjects[i].IsCompleted) return HintClueObjects[i];
        return null;
    }

    // What a clue's own list of others puts before it; null if it has none.
    NextHint? Redirected(HintClueObjects clue)
    {
        if (clue is { UseRedirectHints: true, RedirectHints.Count: > 0 }) return ShowAutoRedirectHint(clue);
        if (clue is { UseCustomRedirectHints: true, CustomRedirectHints.Count: > 0 }) return ShowAutoCustomRedirectHint(clue);
        return null;
    }

    public virtual NextHint ShowAutoRedirectHint(HintClueObjects hintClue)
    {
        foreach (var way in hintClue.RedirectHints)
            if (GetHintClueObject(way.HintID) is { IsCompleted: false } open) return new() { Clue = open, LeadsAway = way.IsRedirect };
        return hintClue;
    }

    public virtual NextHint ShowAutoCustomRedirectHint(HintClueObjects hintClue)
    {
        foreach (var way in hintClue.CustomRedirectHints)
            if (GetHintClueObject(way.CheckHintID) is { IsCompleted: false }) return new() { Clue = GetHintClueObject(way.RedirectHintID), LeadsAway = way.IsRedirect };
        return hintClue;
    }
}
