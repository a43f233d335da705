using System.Globalization;
using Zeza.Engine;

namespace Zeza_Common.Bubbles;

// Levels that were left out can be chosen again. After that it goes on where the player was.
public sealed partial class LevelManager
{
    const string LeftOut = "left out ", WayOn = "goes on at ";

    /// <summary>Leads back to the last level that was left out; seen while there is one.</summary>
    public required SceneObject BackKey;

    IEnumerable<int> LevelsLeftOut => Kept(LeftOut);

    public void GoBack() => BetweenShots(BackKey.Get<Button>()!, () =>
    {
        var others = LevelsLeftOut.Where(level => level != levelIndex).ToList();
        if (others.Count == 0) return;
        if (!Kept(WayOn).Any()) earnedPuzzleManager.AddCustomStringToSaveData($"{WayOn}{levelIndex}");
        var before = others.FindAll(level => level < levelIndex);
        Reach(before.Count > 0 ? before.Max() : others.Max());
    });

    int? TakeWayOn()
    {
        int[] kept = [.. Kept(WayOn)];
        foreach (int level in kept) earnedPuzzleManager.RemoveCustomStringFromSaveData($"{WayOn}{level}");
        return kept is [var goesOn, ..] ? goesOn : null;
    }

    // A file may hold anything.
    IEnumerable<int> Kept(string mark) =>
        from text in earnedPuzzleManager.CustomStrings
        where text?.StartsWith(mark, StringComparison.Ordinal) == true
        select int.TryParse(text.AsSpan(mark.Length), NumberStyles.None, CultureInfo.InvariantCulture, out int level) ? level : Count into level
        where level < Count
        select level;
}
