namespace Zeza_Common;

// Each word notes what it speaks of while the table is made; the check holds that against the scene.
public abstract partial class LevelScript
{
    readonly Mentions mentions = new();
    readonly List<Func<bool>> conditions = [];

    // What an effect allows that no manager keeps: without a replay it is lost when the level is left.
    readonly Dictionary<Action, string[]> allows = [];

    // The steps that an effect does at once.
    readonly Dictionary<Action, string[]> runs = [];

    // While conditions are only read, before there is a level around them: what each question is answered. That is why conditions only ask, and change nothing.
    bool? supposed;

    public Mentions Mentions => field ??= Survey();

    Mentions Survey()
    {
        foreach (var step in Table.Where(step => step.Key != ""))
        {
            if (step.SavesKey) mentions.Saves.Add(step.Key);
            mentions.Reads.Add(step.Key);
        }
        Func<bool>[] all = [.. conditions, .. Table.Select(step => step.If).OfType<Func<bool>>()];
        foreach (bool answer in new[] { true, false }) // With both, most of what stands behind an && is asked too.
        {
            supposed = answer;
            foreach (var holds in all) holds();
        }
        supposed = null;
        return mentions;
    }

    /// <summary>Makes a word of an effect that needs something of the scene: the check looks for that.</summary>
    /// <param name="what">As the fault names it: "the level has no …".</param>
    protected Action With(string what, Func<object?> find, Action act)
    {
        mentions.Need(what, find);
        return act;
    }

    /// <summary>Something of the scene, also while its managers don't know each other yet.</summary>
    protected T? Find<T>() where T : class => this.InScene<T>();

    Action Allowing(string what, Action act)
    {
        allows[act] = [what];
        return act;
    }

    static string[] Of(Dictionary<Action, string[]> notes, IEnumerable<Action> effects) =>
        [.. effects.SelectMany(effect => notes.GetValueOrDefault(effect, []))];

    public override IEnumerable<string> Check()
    {
        foreach (string fault in Mentions.Missing()) yield return fault;
        foreach (var twins in Table.GroupBy(step => step.Name).Where(named => named.Key != "" && named.Count() > 1))
            yield return $"two steps are called {twins.Key}";

        Action[] replayed = [.. Table.SelectMany(step => step.Replay ?? step.Now)];
        string[] replayedSteps = Of(runs, replayed);
        var follows = Table.Where(step => replayedSteps.Contains(step.Name)).SelectMany(step => step.Now);
        string[] restored = Of(allows, [.. replayed, .. follows]);
        foreach (var step in Table.Where(step => step.Key == ""))
            foreach (string lost in Of(allows, step.Now).Except(restored))
                yield return $"{step.Name} {lost}, which is lost when the level is left: give the step a key";
    }
}
