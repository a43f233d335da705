namespace Zeza_Common;

/// <summary>The views that hints have led out of. None leads in again before the player has done something, or he would be sent in and out for ever.</summary>
sealed class DeadEnds
{
    // By view: the clue that the hint led to instead, or null if it only pointed at the way out.
    readonly Dictionary<Overlay, HintClueObjects?> left = [];
    (int Objects, int Keys, int Clues) done;

    public bool Contains(Overlay view) => StillLeft.ContainsKey(view);

    /// <summary>The clue for which a hint led out of a view.</summary>
    public HintClueObjects? LeftFor(Overlay view) => StillLeft.GetValueOrDefault(view);

    public void Add(Overlay view, HintClueObjects? leftFor) => StillLeft[view] = leftFor;

    // Whatever the player does may open a way in any of them.
    Dictionary<Overlay, HintClueObjects?> StillLeft
    {
        get
        {
            var record = SaveManager.LevelData;
            var now = (record.currentObjectCount, record.customSave.Count, record.completedHints.Count);
            if (now != done) left.Clear();
            done = now;
            return left;
        }
    }
}
