namespace Zeza_Common;

// Words that lead from one step to another, and the questions that conditions are made of. Join these with && and ||; only the rules of hints need & and |.
public abstract partial class LevelScript
{
    /// <summary>Does some effects if something holds. Each goes by its own row, as if it stood alone.</summary>
    protected Action When(Func<bool> holds, params Action[] effects)
    {
        conditions.Add(holds);
        var act = Word(() =>
        {
            if (holds()) Act(effects, pass);
        });
        allows[act] = Of(allows, effects);
        runs[act] = Of(runs, effects);
        return act;
    }

    /// <summary>Does another step at once.</summary>
    protected Action Run(string step)
    {
        var act = Word(() => Call(Table.First(row => row.Name == step)));
        runs[act] = [step];
        return Calling(step, act);
    }

    // When the level is opened again, a step that keeps a key comes only if that is missing: otherwise its own row is replayed. Of a step without a key what lasts is repeated.
    void Call(Step step)
    {
        if (pass == Pass.Play) Do(step);
        else if (!step.SavesKey) DoWhatLasts(step);
        else if (!IsSaved(step.Key)) Do(step);
    }

    void DoWhatLasts(Step step)
    {
        if (step.If?.Invoke() != false) Act(step.Now, pass);
    }

    /// <summary>Does another step after a wait. If the level is left meanwhile, that step comes when it is opened again.</summary>
    protected Action Then(float seconds, string step) => Calling(step, Word(() => DoAfter(seconds, step)));

    Action Calling(string step, Action act)
    {
        mentions.Calls.Add(step);
        return With($"step {step} in its script", () => Table.FirstOrDefault(row => row.Name == step), act);
    }

    /// <summary>Keeps one more key.</summary>
    protected Action Keep(string key)
    {
        mentions.Saves.Add(key);
        return Word(() => Save(key));
    }

    /// <summary>One more part of a step of <see cref="multipleDragCheck"/> is done.</summary>
    protected Action CountPart(string name) =>
        With($"multipleDragCheck {name}", () => multipleDragCheck.Find(step => step.name == name), Word(() => MultipleProcess(name)));

    /// <summary>Whether all these keys are kept.</summary>
    protected bool IsSaved(params IEnumerable<string> keys)
    {
        if (supposed is not { } answer) return keys.All(SaveManager.LevelData.customSave.Contains);
        mentions.Reads.UnionWith(keys);
        return answer;
    }

    /// <summary>Whether all these steps of an animation have been played.</summary>
    protected bool IsDone(int animation, params int[] steps) =>
        Ask(steps, step => $"step {step} of animation {animation}", step => FindStep(animation, step), step => step.IsDone);

    protected bool IsClueDone(params int[] clues) => Ask(clues, clue => $"clue {clue}", FindClue, clue => clue.IsCompleted);

    protected bool IsClueDone(HiddenGameManager game, params int[] clues) =>
        Ask(clues, clue => $"clue {clue} in its hidden-object game", clue => FindClue(game, clue), clue => clue.IsCompleted);

    /// <summary>Whether every piece of these items has been taken, used since or not.</summary>
    protected bool IsAllCollected(params int[] items) =>
        Ask(items, item => $"item {item}", item => Find<InventoryObjectManager>()?.FindInventoryObject(item), item => item.IsAllCollected);

    bool Ask<T>(int[] ids, Func<int, string> what, Func<int, T?> find, Func<T, bool> holds) where T : class
    {
        if (supposed is not { } answer) return ids.All(id => find(id) is { } thing && holds(thing));
        foreach (int id in ids) mentions.Need(what(id), () => find(id));
        return answer;
    }
}
