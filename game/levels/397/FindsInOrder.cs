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

    /// <summary>Where a lid goes when it opens.</summary>
    public Vec Way = new(0, 46);

    internal bool Opens => Look.objectsToHide.Count > 0;
    internal ChestThing Thing => Button.Get<ChestThing>()!;
}

/// <summary>Keeps the taps of a hidden-object game in one order; the tray shows clearly only what is wanted now.</summary>
public sealed class FindsInOrder : LevelPart
{
    const float Faint = 0.12f, StirsEach = 6;

    int shownUpTo = -1;
    double stirsNext;

    public List<ChestTap> Taps = [];

    /// <summary>Heard when something stirs that isn't wanted yet.</summary>
    public required SoundSource Sound;

    protected override void OnCreated()
    {
        foreach (var tap in Taps) tap.Button.Object.Add(new ChestThing { Opens = tap.Opens, Sound = Sound });
    }

    protected override void OnEnabled()
    {
        shownUpTo = -1;
        OnFrame();
    }

    protected override void OnFrame()
    {
        int done = Taps.TakeWhile(tap => BaseLevelManager.IsKeySaved(tap.Key)).Count();
        if (done != shownUpTo) Show(done);
        if (Stage.Time.Now < stirsNext) return;
        stirsNext = Stage.Time.Now + StirsEach;
        // What hides the thing wanted now can't keep still.
        if (Taps.ElementAtOrDefault(done) is { Opens: true } lid) lid.Thing.Stir();
    }

    void Show(int done)
    {
        var next = Taps.ElementAtOrDefault(done);
        foreach (var (place, tap) in Taps.Index())
        {
            if (place < done) Open(tap, atOnce: shownUpTo == -1 || place < shownUpTo);
            tap.Button.On = place == done;
            tap.Thing.WaitsFor = place > done ? next?.Shadow : null;
            tap.Thing.HeldBy = place > done && tap.Shadow == next?.Shadow ? next.Button : null;
            tap.Shadow.Alpha = tap.Shadow == next?.Shadow ? 1 : Faint;
        }
        shownUpTo = done;
        stirsNext = Stage.Time.Now + StirsEach;
    }

    static void Open(ChestTap tap, bool atOnce)
    {
        if (atOnce || !tap.Opens)
        {
            tap.Look.SetInteractionState();
            return;
        }
        foreach (var thing in tap.Look.objectsToShow) thing!.Show();
        tap.Thing.Open(tap.Way, tap.Look.SetInteractionState);
    }
}
