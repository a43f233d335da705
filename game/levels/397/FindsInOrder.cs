using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_397;

/// <summary>One tap in the sewing chest: on a thing to find, or on what hides it.</summary>
public sealed class ChestTap
{
    /// <summary>Kept by the scene when it is done.</summary>
    public required string Key;

    public required Button Button;

    /// <summary>The shape in the tray that it leads to.</summary>
    public required SceneObject Shadow;

    /// <summary>What has opened once it is done.</summary>
    public InteractionState Look = new();
}

/// <summary>Keeps the taps of a hidden-object game in one order; the tray shows clearly only what is wanted now.</summary>
public sealed class FindsInOrder : LevelPart
{
    const float Faint = 0.12f;

    int shownUpTo = -1;

    public List<ChestTap> Taps = [];

    protected override void OnEnabled()
    {
        shownUpTo = -1;
        OnFrame();
    }

    protected override void OnFrame()
    {
        int done = Taps.TakeWhile(tap => BaseLevelManager.IsKeySaved(tap.Key)).Count();
        if (done == shownUpTo) return;
        shownUpTo = done;
        var wanted = Taps.ElementAtOrDefault(done)?.Shadow;
        foreach (var (place, tap) in Taps.Index())
        {
            if (place < done) tap.Look.SetInteractionState();
            tap.Button.On = place == done;
            tap.Button.Object.Get<ChestLid>()?.WaitsFor = place > done ? wanted : null;
            tap.Shadow.Alpha = tap.Shadow == wanted ? 1 : Faint;
        }
    }
}
