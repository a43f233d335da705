/*
 * Compares what the scene binds, what the scripts mention and what the level's code says.
 * UncalledSteps tells of steps that nothing calls, Keys of keys that are only kept or only read,
 * and End of a level that cannot be finished. End builds on Uncalled, so that an ending inside a
 * step that nothing calls doesn't count. InScript places a fault at the step's row in the scene,
 * else at a code line that quotes the name, else at the script.
 */
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Tools;

// What scene and script expect of each other: steps are called, keys are both kept and read, and something ends the level.
internal sealed partial class WrittenLevel
{
    /// <summary>
    /// Both are used as alternatives in a search of the code, and Saving is also split at each |
    /// into names of operations for bindings, so its entries must stay plain method names.
    /// </summary>
    const string Saving = "Save|save|AddCustomStringToSaveData", Reading = "IsSaved|Contains";

    IEnumerable<LevelScript> Scripts => scene.All<LevelScript>();

    IEnumerable<Mentions> AllMentions => Scripts.Select(script => script.Mentions).Concat(scene.All<LevelHints>().Select(hints => hints.Mentions));

    /// <summary>A line that declares an operation counts only if the scene binds that, or other code calls it.</summary>
    List<LevelCode> LiveCode => field ??= code.FindAll(line => line.Declares is not (not "" and var name)
        || scene.Bindings.Any(call => call.Operation == name && call.Target is Component && call.Target.GetType().GetMethod(name) is not null)
        || code.Exists(other => other != line && other.Declares != name && other.Has($@"(?<![""\w]){name}(?![""\w])")));

    /// <summary>
    /// A step counts as called if its own script mentions the call, live code does it, or a binding
    /// on that same script names it. Steps without a name, spare ones, and those with a replay but
    /// no key are left out.
    /// </summary>
    IEnumerable<(LevelScript Script, Step Step)> Uncalled =>
        from script in Scripts
        from step in script.Table
        where step is { Name: not "", IsSpare: false } && !(step is { Key: "", Replay: [_, ..] })
        where !script.Mentions.Calls.Contains(step.Name) && !LiveCode.Exists(line => line.Calls("Do", step.Name))
        where !scene.Bindings.Any(call => call.Target == script && Names(call, step))
        select (script, step);

    // A step of scene data may serve as the replay of a key that a binding keeps.
    static bool Names(WrittenBinding call, Step step) => call.Operation == step.Name
        || call is { Operation: "Do" } or { Operation: "Save" or "save", Target: SceneScript } && call.Arguments is [string name] && name == step.Name;

    IEnumerable<SceneFault> UncalledSteps() =>
        Uncalled.Select(row => InScript(row.Script, row.Step.Name, $"nothing calls the step {row.Step.Name}; one that is left unbound on purpose is Spare"));

    IEnumerable<SceneFault> Keys()
    {
        // The pattern lets only calls with a single string through, which the cast to string
        // further down relies on.
        var bound = Bound<Component>(Saving.Split('|')).Where(call => call.Target is LevelScript or BaseLevelManager && call.Arguments is [string]).ToList();
        // Puzzles, locks, games and conversations keep and read the keys that the scene gives them.
        var given = scene.All<object>().Where(thing => thing is not SceneStep)
            .SelectMany(thing => thing.GetType().GetFields().Where(field => field.Name != "Name").Select(field => field.GetValue(thing)))
            .OfType<string>().ToHashSet();

        // A key found in any public string field of a scene object counts as both read and kept.
        // Steps are left out of that set, or their own Key would excuse them, and so are fields
        // called Name.
        bool IsRead(string key) => given.Contains(key) || AllMentions.Any(said => said.Reads.Contains(key)) || code.Exists(line => line.Calls(Reading, key));
        bool IsKept(string key) => given.Contains(key) || AllMentions.Any(said => said.Saves.Contains(key)) || code.Exists(line => line.Calls(Saving, key))
            || bound.Exists(call => key.Equals(call.Arguments[0]));

        foreach (var call in bound.Where(call => !IsRead((string)call.Arguments[0]!))) yield return call.Fault("nothing reads this key");
        foreach (var script in Scripts)
        {
            // The keys come from all scripts and hints together; the script of the loop only
            // serves as the last resort for where the fault is placed.
            foreach (string key in AllMentions.SelectMany(said => said.Saves).Where(key => !IsRead(key)))
                yield return InScript(script, key, $"nothing reads the key {key}");
            // A step that saves its own key needs nobody else to keep it, so only the others are
            // checked.
            foreach (var step in script.Table.Where(step => step is { Key: not "", SavesKey: false, IsSpare: false } && !IsKept(step.Key)))
                yield return InScript(script, step.Key, $"nothing keeps the key {step.Key}, so its replay never comes");
        }
    }

    IEnumerable<SceneFault> End()
    {
        var dead = Uncalled.Select(row => row.Step.Name).ToList();
        // The events inside uncalled steps: an EndLevel bound in one of them would never be
        // reached, so the next check ignores it.
        var deadEvents = scene.All<SceneStep>().Where(step => dead.Contains(step.Key)).SelectMany(step => new[] { step.Holds, step.Now }).ToList<SceneEventBase>();
        if (Bound<Component>(nameof(BaseLevelManager.EndLevel), nameof(BaseCutsceneManager.GameEndFunc)).Any(call => !deadEvents.Contains(call.Event))) yield break;
        // Code that ends the level counts only if it is live and its line doesn't quote the name
        // of an uncalled step.
        if (LiveCode.Exists(line => line.Has(@"\b(CompleteLevel\(|EndLevel\b|OnLevelCompleted\.Raise)") && !dead.Exists(line.Quotes))) yield break;
        yield return scene.Fault(hub, "no way leads to the level's end: nothing binds EndLevel() or a step with CompleteLevel()");
    }

    /// <summary>A fault where the script's table names a step or a key.</summary>
    SceneFault InScript(LevelScript script, string name, string text) =>
        scene.All<SceneStep>().FirstOrDefault(step => step.Key == name) is { } row ? scene.Fault(row, text)
        : code.Find(line => line.Quotes(name) && !line.Calls("Do", name))?.Fault(text) ?? scene.Fault(script, text);
}
