using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The script of a level: a table of steps, which the scene calls by their names.</summary>
/// <remarks>All that is kept of a step is its key. When the level is opened again, the replay rebuilds from the keys what the managers don't restore themselves.</remarks>
public abstract partial class LevelScript : LevelPart, IFinishesSteps
{
    /// <summary>The table. The replay goes through it from top to bottom, in whatever order the steps were done.</summary>
    protected abstract Step[] Steps { get; }

    Step[] Table => field ??= Steps;

    public override IReadOnlyDictionary<string, Action> NamedOperations => field ??= Table.Where(step => step.Name != "").ToDictionary(step => step.Name, step => (Action)(() => Do(step)));

    protected override void OnEnabled() => SaveManager.LoadLevelData(BaseLevelManager.GetFolderName(), BaseLevelManager.CurrentLevelName);

    protected override void OnStarted()
    {
        string[] keys = [.. SaveManager.LevelData.customSave];
        RestoreParts(keys);
        foreach (var step in Table.Where(step => step.Key == "" || keys.Contains(step.Key))) Do(step.Replay);
        // What may now play by itself has missed the moment when its background appeared.
        foreach (var thing in Stage.Find.All<AnimationController>().Where(thing => thing.IsBG)) thing.PlayAnimation();
    }

    /// <summary>Does a step of the table.</summary>
    public void Do(string step) => NamedOperations[step]();

    void Do(Step step)
    {
        if (step.If?.Invoke() == false) return;
        if (step.SavesKey) Save(step.Key); // First: a level that is left in the middle of a step goes on after it.
        Do(step.Now);
        if (step.Then is { } then) StartRoutine(Finish(step, then()));
    }

    IEnumerator Finish(Step step, IEnumerator rest)
    {
        BaseLevelManager.UnderWay.Begin(step.Name, 0);
        BaseLevelManager.Save();
        yield return rest;
        BaseLevelManager.UnderWay.End(step.Name, 0);
    }

    void IFinishesSteps.TellFinishes(StepsUnderWay steps)
    {
        foreach (var step in Table.Where(step => step.Then is not null)) steps.Finishes(step.Name, (_, _) => After(0, () => Do(step)));
    }

    static void Do(Action[] effects)
    {
        foreach (var effect in effects) effect();
    }

    /// <summary>Keeps a key, for what needs no step of its own.</summary>
    public void Save(string value) => BaseLevelManager.AddCustomStringToSaveData(value);

    /// <summary>Whether all these keys are kept.</summary>
    protected static bool IsSaved(params IEnumerable<string> keys) => keys.All(SaveManager.LevelData.customSave.Contains);

    /// <summary>A step that keeps nothing.</summary>
    protected static Step Step(string name, Action[] now) => new(name, "", false, now, []);

    /// <summary>A step that keeps nothing and takes time.</summary>
    protected static Step Step(string name, Action[] now, Func<IEnumerator> then) => Step(name, now) with { Then = then };

    /// <summary>A step whose replay does the same again.</summary>
    protected static Step Step(string name, string key, Action[] now) => new(name, key, true, now, now);

    protected static Step Step(string name, string key, Action[] now, Action[] replay) => new(name, key, true, now, replay);

    /// <summary>The replay of a key that the scene, a puzzle or a hint keeps.</summary>
    protected static Step Saved(string key, Action[] replay) => new("", key, false, [], replay);

    /// <summary>A step that keeps nothing and is part of every replay: it knows by itself whether its time has come.</summary>
    protected static Step Always(string name, Action[] now) => new(name, "", false, now, now);
}
