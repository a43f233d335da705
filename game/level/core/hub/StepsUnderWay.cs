namespace Zeza_Common;

/// <summary>Remembers what was begun and saved but isn't finished, so that a level left in between doesn't lose what would have followed.</summary>
/// <remarks>
/// Whoever saves something before its clip or flight has ended calls <see cref="Begin"/> just before that save,
/// and <see cref="End"/> after everything that follows from it has happened. When the level is loaded again the hub,
/// after the level script's replay, hands what is left to the <see cref="Finishes"/> of its kind.
/// </remarks>
public sealed class StepsUnderWay(BaseLevelManager hub)
{
    readonly Dictionary<string, Action<int, int>> finishes = [];
    readonly HashSet<JSONStepUnderWay> begunNow = []; // in this sitting: whoever began them ends them

    static List<JSONStepUnderWay> List => SaveManager.LevelData.stepsUnderWay;

    /// <summary>Tells how something of a kind is finished at once, without clip or flight: given its id and part.</summary>
    public void Finishes(string kind, Action<int, int> finish) => finishes[kind] = finish;

    /// <summary>Notes a beginning; it is saved with the change that the caller saves next.</summary>
    public void Begin(string kind, int id, int part = 0)
    {
        var step = new JSONStepUnderWay { kind = kind, id = id, part = part };
        begunNow.Add(step);
        if (!List.Contains(step)) List.Add(step);
    }

    /// <summary>Whether something was begun in an earlier sitting, and never ended.</summary>
    public bool IsCutOff(string kind, int id, int part = 0) => CutOff.Contains(new JSONStepUnderWay { kind = kind, id = id, part = part });

    IEnumerable<JSONStepUnderWay> CutOff => List.Except(begunNow);

    /// <summary>Notes an end, and saves it.</summary>
    public void End(string kind, int id, int part = 0)
    {
        if (List.Remove(new JSONStepUnderWay { kind = kind, id = id, part = part })) hub.Save();
    }

    /// <summary>Finishes what was cut off when the level was left, in the order in which it had begun.</summary>
    internal void FinishCutOff()
    {
        if (!CutOff.Any()) return;
        foreach (var part in hub.Stage.Find.All<IFinishesSteps>(hiddenToo: true)) part.TellFinishes(this);
        foreach (var step in CutOff.ToArray())
        {
            if (finishes.TryGetValue(step.kind, out var finish)) finish(step.id, step.part);
            if (!begunNow.Contains(step)) End(step.kind, step.id, step.part); // Unless it has begun anew.
        }
    }
}

/// <summary>Begins steps that may have to be finished when the level is loaded again, while it is still hidden itself.</summary>
public interface IFinishesSteps
{
    /// <summary>Names a way to finish each kind of its steps.</summary>
    void TellFinishes(StepsUnderWay steps);
}
