namespace Zeza_Common;

// Words that lead from one step to another, and the questions that conditions are made of.
public abstract partial class LevelScript
{
    /// <summary>An effect that no replay may repeat: what it does is kept, and would count twice.</summary>
    protected Action InPlay(Action effect) => () =>
    {
        if (pass == Pass.Play) effect();
    };

    /// <summary>An effect that belongs to its moment, such as a sound or a view that opens. A replay has it only if it names it.</summary>
    protected Action Passing(Action effect) => () =>
    {
        if (pass != Pass.Repeat) effect();
    };

    protected Action When(Func<bool> holds, params Action[] effects)
    {
        conditions.Add(holds);
        Action act = () =>
        {
            if (holds()) Do(effects, pass);
        };
        (allows[act], runs[act]) = (Of(allows, effects), Of(runs, effects));
        return act;
    }

    /// <summary>Does another step at once. In a replay one whose key is kept is left to its own row.</summary>
    protected Action Run(string step)
    {
        Action act = () =>
        {
            var row = Table.First(row => row.Name == step);
            if (pass == Pass.Play || row.SavesKey && !IsSaved(row.Key)) Do(row);
            else if (!row.SavesKey && row.If?.Invoke() != false) Do(row.Now, pass);
        };
        runs[act] = [step];
        return Calling(step, act);
    }

    /// <summary>Does another step after a wait. If the level is left meanwhile, that step comes when it is opened again.</summary>
    protected Action Then(float seconds, string step) => Calling(step, Passing(() => DoAfter(seconds, step)));

    Action Calling(string step, Action act)
    {
        mentions.Calls.Add(step);
        return With($"step {step} in its script", () => Table.FirstOrDefault(row => row.Name == step), act);
    }

    /// <summary>Keeps one more key.</summary>
    protected Action Keep(string key)
    {
        mentions.Saves.Add(key);
        return () => Save(key);
    }

    /// <summary>One more part of a step of <see cref="multipleDragCheck"/> is done.</summary>
    protected Action CountPart(string name) =>
        With($"multipleDragCheck {name}", () => multipleDragCheck.Find(step => step.name == name), InPlay(() => MultipleProcess(name)));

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
