using Zeza.Engine;

namespace Zeza_Common;

// What the player has looked at and can't do anything about yet, such as a box without its key: hints don't lead him there again, but to what it needs.
public partial class BaseHintManager
{
    NextHint SentOn(NextHint planned)
    {
        HashSet<HintClueObjects> passed = [];
        while (LeadsThroughRoom(planned) && planned.Clue is { IsShown: true, IsLast: false } opener && passed.Add(opener) && NeededIn(opener) is { } needed)
            planned = Away(needed);
        return planned;
    }

    bool LeadsThroughRoom(NextHint planned) => Places.OpenView is not { } view || LeadsOutOf(view, planned);

    // What hints would lead to from within the view that a clue opens, if that lies elsewhere.
    HintClueObjects? NeededIn(HintClueObjects opener)
    {
        if (opener.Button.Alive() is not { } button || Places.ViewBehind(button) is not { } view) return null;
        if (FirstReady(use => LiesIn(view, use)) is not null) return null;
        var inside = PastDone(After(opener, view), view);
        return inside.Clue is { IsCompleted: false } needed && LiesOutside(view, needed) && IsPossible(needed) ? needed : null;
    }

    // A game without a place of its own belongs to its view.
    bool LiesOutside(Overlay view, HintClueObjects clue) => clue.Button.Alive() is null ? clue.HintType == HintType.InnerPanel : !LiesIn(view, clue);
}
