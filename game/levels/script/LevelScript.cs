using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The script of a level: a table of steps, which the scene calls by their names.</summary>
/// <remarks>All that is kept of a step is its key. When the level is opened again, the replay rebuilds from the keys what the managers don't restore themselves.</remarks>
public abstract partial class LevelScript : LevelPart, IFinishesSteps
{
    /// <summary>The table. The replay goes through it from top to bottom, in whatever order the steps were done.</summary>
    /// <remarks>It is also made for a script whose fields are empty, to learn the names: rows hand fields on, and look into them only when they are done.</remarks>
    protected abstract Step[] Steps { get; }

    public IReadOnlyList<Step> Table => field ??= Steps;

    public override IReadOnlyDictionary<string, Action> NamedOperations =>
        field ??= Table.Where(step => step.Name != "").DistinctBy(step => step.Name).ToDictionary(step => step.Name, step => (Action)(() => Do(step)));

    protected override void OnEnabled() => SaveManager.LoadLevelData(BaseLevelManager.GetFolderName(), BaseLevelManager.CurrentLevelName);

    protected override void OnStarted()
    {
        string[] keys = [.. SaveManager.LevelData.customSave];
        RestoreCountedParts(keys);
        foreach (var step in Table.Where(step => step.Key == "" || keys.Contains(step.Key))) BringBack(step);
        foreach (var step in Table.Where(step => step.CatchesUp && !IsSaved(step.Key))) Do(step);
        // What may now play by itself has missed the moment when its background appeared.
        foreach (var thing in Stage.Find.All<AnimationController>().Where(thing => thing.IsBG)) thing.PlayAnimation();
    }

    void BringBack(Step step)
    {
        if (step.Replay is { } spelledOut) Act(spelledOut, Pass.SpelledOut);
        else Act(step.Now, Pass.WhatLasts);
    }

    /// <summary>Does a step of the table.</summary>
    public void Do(string step) => NamedOperations[step]();

    void Do(Step step)
    {
        if (step.If?.Invoke() == false) return;
        if (step.SavesKey) Save(step.Key); // First: a level that is left in the middle of a step goes on after it.
        Act(step.Now, Pass.Play);
        if (step.Routine is not null) StartRoutine(Finish(step));
    }

    // What a replay sets off in the scene may come back as a step, which is played like any other.
    void Act(Action[] effects, Pass why)
    {
        var outer = pass;
        pass = why;
        try
        {
            foreach (var effect in effects) effect();
        }
        finally
        {
            pass = outer;
        }
    }

    IEnumerator Finish(Step step)
    {
        Begin(RoutineOf(step));
        yield return step.Routine!();
        BaseLevelManager.UnderWay.End(RoutineOf(step), 0);
    }

    void DoAfter(float seconds, string step)
    {
        Begin(WaitFor(step));
        After(seconds, () =>
        {
            BaseLevelManager.UnderWay.End(WaitFor(step), 0);
            Do(step);
        });
    }

    void Begin(string what)
    {
        BaseLevelManager.UnderWay.Begin(what, 0);
        BaseLevelManager.Save();
    }

    static string WaitFor(string step) => $"wait for {step}";

    // One of several turns has no name of its own.
    static string RoutineOf(Step step) => step.Name != "" ? step.Name : step.Key;

    void IFinishesSteps.TellFinishes(StepsUnderWay steps)
    {
        foreach (var step in Table)
        {
            if (step.Name != "") steps.Finishes(WaitFor(step.Name), (_, _) => Do(step));
            if (step.Routine is not null) steps.Finishes(RoutineOf(step), (_, _) => StartRoutine(Finish(step)));
        }
    }

    /// <summary>Keeps a key, for what needs no step of its own.</summary>
    public void Save(string value) => BaseLevelManager.AddCustomStringToSaveData(value);

    /// <summary>The same, as some levels' scenes call it.</summary>
    public void save(string value) => Save(value);
}
