using Zeza.Engine;

namespace Zeza_Common;

// The page of a solving may only repeat what the player has looked at. Then he has it free, and who asks again there is led to the film, which shows more.
public partial class BaseHintManager
{
    HintClueObjects? repeated;

    bool RepeatsSeen(HintClueObjects clue) => clue is { SaidBy: not "", IsShown: true }
        || clue.Repeats.Count > 0 && clue.Repeats.TrueForAll(id => GetHintClueObject(id) is { } seen && HasLookedAt(seen));

    /// <summary>The player has been shown a text, given by its key: a hint that repeats it costs nothing any more.</summary>
    internal void NoteSaid(string text)
    {
        foreach (var clue in HintClueObjects)
        {
            if (clue.IsShown || !clue.SaidBy.Split('+').Contains(text)) continue;
            clue.IsShown = true;
            AddShownHints(clue.UniqueID);
        }
    }

    // A look completes a clue, unless there is more to do in its view: then it counts as shown. For the others that may only mean that a hint has pointed there.
    static bool HasLookedAt(HintClueObjects clue) => clue.IsCompleted || clue is { IsShown: true, IsLast: false };

    // A view that a step opens is looked at like one that the player taps.
    void NoteView()
    {
        if (Places.OpenView?.Spot is not { } spot) return;
        foreach (var clue in HintClueObjects)
            if (clue is { CanClick: true, IsLast: false } && clue.Button == spot) MakeFree(clue);
    }

    NextHint PastSeen(NextHint hint) => hint.Clue is { TellsAll: false } clue && clue == repeated && shownIn == BaseLevelManager.View && KeyOfFilm is { } film ? new() { Place = film } : hint;

    SceneObject? KeyOfFilm => BaseLevelManager.MainContainerLevelManager.OpenSolving?.WalkthroughButton.Alive() is { Object: { ShownInScene: true } key } ? key : null;
}
