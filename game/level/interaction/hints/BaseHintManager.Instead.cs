using Zeza.Engine;

namespace Zeza_Common;

// The player does things in his own order, so what the level plans may not be possible yet. Then hints lead to something that is.
public partial class BaseHintManager
{
    readonly DeadEnds deadEnds = new();

    NextHint InsteadInView(Overlay view)
    {
        // What was reached last may lie behind what has to come first.
        if (OpenerOf(view) is { } opener && Planned(opener) is var first && IsPossible(first)) return first;
        var here = HintClueObjects.Find(clue => !clue.IsCompleted && clue.Button.Alive() is { } button && Places.ViewOf(button.Object) == view && IsPossible(clue));
        return here is null ? WayOut() : here;
    }

    // The clue that a tap on a view's spot selects.
    HintClueObjects? OpenerOf(Overlay view) => view.Spot is { } spot ? HintClueObjects.FindLast(clue => clue.CanClick && clue.Button == spot) : null;

    NextHint InsteadInRoom(NextHint planned)
    {
        if (planned.Clue is null) return planned;
        var other = NeededBefore(planned.Clue) ?? FirstPossible();
        return other is null ? planned : Away(other);
    }

    // What hints led to when they led out of the view that a clue opens.
    HintClueObjects? NeededBefore(HintClueObjects opener)
    {
        if (opener.Button.Alive() is not { } button || Places.ViewBehind(button) is not { } view) return null;
        return deadEnds.LeftFor(view) is { } needed && IsPossible(needed) ? needed : null;
    }

    // In this room or another one in which the player has done something; the ways between rooms only if nothing else is left.
    HintClueObjects? FirstPossible()
    {
        int rooms = HintBGStartIndex.Count - 1;
        for (int next = 0; next < rooms; next++)
            if (FirstPossible((BaseLevelManager.CurrentBGIndex + next) % rooms, isWay: false) is { } clue) return clue;
        return FirstPossible(BaseLevelManager.CurrentBGIndex, isWay: true);
    }

    HintClueObjects? FirstPossible(int room, bool isWay)
    {
        var clues = HintClueObjects.GetRange(HintBGStartIndex[room], HintBGStartIndex[room + 1] - HintBGStartIndex[room]);
        if (room != BaseLevelManager.CurrentBGIndex && !clues.Exists(clue => SaveManager.LevelData.completedHints.Contains(clue.UniqueID))) return null;
        return clues.Find(clue => !clue.IsCompleted && clue.HintType != HintType.Nothing && IsWay(clue) == isWay && IsPossible(clue));
    }

    bool IsWay(HintClueObjects clue) => clue is { HintType: HintType.BG, IsLast: false } && clue.Button.Alive() is { } button && Places.ViewBehind(button) is null;
}
