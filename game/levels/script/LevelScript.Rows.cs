using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

// The kinds of rows in a script's table.
public abstract partial class LevelScript
{
    /// <summary>A step that keeps nothing.</summary>
    protected static Step Step(string name, Action[] now) => new(name, "", false, now, []);

    /// <summary>A step that keeps nothing and takes time.</summary>
    protected static Step Step(string name, Action[] now, Func<IEnumerator> routine) => Step(name, now) with { Routine = routine };

    /// <summary>A step that keeps a key. Its replay brings about again what lasts of it, unless it is told otherwise.</summary>
    protected static Step Step(string name, string key, Action[] now, Action[]? replay = null) => new(name, key, true, now, replay);

    /// <summary>A step whose name is its key.</summary>
    protected static Step Kept(string name, Action[] now, Action[]? replay = null) => Step(name, name, now, replay);

    /// <summary>The replay of a key that the scene, a puzzle or a hint keeps.</summary>
    protected static Step Saved(string key, Action[] replay) => new("", key, false, [], replay);

    /// <summary>A step that keeps nothing and is part of every replay: it knows by itself whether its time has come.</summary>
    protected static Step Always(string name, Action[] now) => new(name, "", false, now, now);

    /// <summary>Is done each time the level is opened, also the first time, until a key is kept.</summary>
    protected Step Until(string key, Action[] replay) => Always("", [When(() => !IsSaved(key), replay)]);

    /// <summary>Is done each time the level is opened while one key is kept and another isn't yet: for what was begun and not seen to its end.</summary>
    protected Step Between(string startKey, string endKey, Action[] replay) => Saved(startKey, [When(() => !IsSaved(endKey), replay)]);

    /// <summary>A row that the scene leaves unused on purpose, so that the check doesn't ask for its caller.</summary>
    protected static Step Spare(Step step) => step with { IsSpare = true };

    /// <summary>Lets a step happen once, however often it is called. One without a key keeps its name.</summary>
    protected Step Once(Step step)
    {
        var kept = step.SavesKey ? step : step with { Key = step.Name, SavesKey = true, Replay = null };
        return kept with { If = MayCome };

        bool MayCome()
        {
            bool isOpen = !IsSaved(kept.Key);
            bool holds = step.If?.Invoke() ?? true; // Asked in any case: the check hears of what a condition names.
            return isOpen && holds;
        }
    }

    /// <summary>Lets a step happen once, when it is called while something holds, or when the level is opened and it holds.</summary>
    protected Step AsSoonAs(Func<bool> holds, Step step) => Once(step with { If = holds }) with { CatchesUp = true };

    /// <summary>Parts with keys of their own, done in any order, and the step that comes with the last of them. Called by its own name it comes again.</summary>
    protected Step[] Parts(Step[] parts, Step all)
    {
        Func<bool> areDone = () => IsSaved(parts.Select(part => part.Key));
        var last = AsSoonAs(areDone, all) with { If = areDone };
        var next = InPlay(When(() => !IsSaved(last.Key), Run(all.Name))); // A clue may be read as often as one likes.
        return [.. parts.Select(part => part with { Now = [.. part.Now, next] }), last];
    }

    /// <summary>One name for several steps with keys: each call does the first that isn't done.</summary>
    protected Step[] InTurn(string name, params Step[] turns)
    {
        Step[] rows = [.. turns.Select(turn => turn with { Name = "" })];
        return [.. rows, Step(name, [InPlay(DoNext)])];

        void DoNext()
        {
            if (Array.Find(rows, row => !IsSaved(row.Key)) is { } next) Do(next);
        }
    }

    /// <summary>A step that begins a conversation. It comes again each time the level is opened, until another key tells of its end.</summary>
    protected Step Talk<T>(string name, string key, Dialogue<T> dialogue, int number, string until) where T : Conversation
    {
        var talk = TellNext(dialogue, number);
        return Step(name, key, [talk], [When(() => !IsSaved(until), talk)]) with { If = () => !IsSaved(until) };
    }

    /// <summary>The cut-scene with which the level begins each time, until the step that ends it has shown the first task.</summary>
    protected Step[] Opening(SceneObject cutscene, string name, string key, params Action[] first) =>
        [Once(Step(name, key, [.. first, Hide(cutscene), JustShowTask()])), Until(key, [Show(cutscene)])];

    /// <summary>The keys that the scene keeps for the things of a hidden-object game: group by group, or as the game lists them if it has none.</summary>
    protected Step[] Finds(HiddenGameManager game, params string[] keys)
    {
        mentions.Need($"hidden-object game with {keys.Length} things, one for each of the keys from {keys[0]} on",
            () => game.HiddenGameObjects.Count == keys.Length ? game : null);
        return [.. keys.Select((key, place) => Saved(key, [() => PutBack(game, place)]))];
    }

    static void PutBack(HiddenGameManager game, int place)
    {
        if (!game.HasSplits)
        {
            game.LoadOnObjectCollected(place);
            return;
        }
        int group = 0;
        while (place >= CountOf(group))
        {
            place -= CountOf(group);
            group++;
        }
        game.LoadOnSplitObjectCollected(place, group);

        int CountOf(int split) => game.HiddenGameSplits[split].HiddenGameObjectIndex.Count;
    }
}
