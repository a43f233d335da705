namespace Zeza.Tools;

/// <summary>What a free player feels like doing.</summary>
internal enum Wish { Take, Use, Work, Play, Look, Tap, Leave, Die, Ask }

/// <summary>Something that he could do now.</summary>
/// <param name="Name">The same as long as it is the same deed.</param>
/// <param name="Do">Does it, and says whether that was possible.</param>
internal sealed record Deed(Wish Wish, string Name, Func<bool> Do);

/// <summary>Chooses what a free player does. Some things he does at once, others only when nothing else is left; which ones, each seed has a mind of its own.</summary>
internal sealed class Mind
{
    // How much less he likes what has changed nothing, or where he has just gone, and at least what he likes least.
    const double Stale = 0.0001, Worn = 0.6, Disliked = 0.002;

    readonly Random chance;
    readonly int taste;
    readonly Dictionary<string, int> done = [];
    readonly Dictionary<Wish, double> wishes;

    public Mind(int seed)
    {
        chance = new Random(seed);
        taste = chance.Next();
        Deeds = chance.Next(4) == 0 ? chance.Next(40) : chance.Next(40, 400);
        Calm = 0.3f + 1.5f * chance.NextSingle();
        wishes = new()
        {
            [Wish.Take] = 6 * Zeal(), [Wish.Use] = 6 * Zeal(), [Wish.Work] = 5 * Zeal(), [Wish.Play] = 3 * Zeal(), [Wish.Look] = 4 * Zeal(),
            [Wish.Tap] = 0.02, [Wish.Leave] = 1, [Wish.Die] = 0.02, [Wish.Ask] = 0.05,
        };
    }

    /// <summary>So many more things he does before he keeps to the hints.</summary>
    public int Deeds { get; private set; }

    /// <summary>How long he looks at what he has done, in seconds.</summary>
    public float Calm { get; }

    /// <summary>Does one of these that is possible.</summary>
    /// <param name="progress">Differs when he has got on, and then everything is worth another try.</param>
    public Deed? DoOne(IEnumerable<Deed> deeds, string progress)
    {
        Deeds--;
        var byLiking = deeds.OrderBy(deed => -Math.Log(1 - chance.NextDouble()) / Liking(deed, progress));
        if (byLiking.FirstOrDefault(deed => deed.Do()) is not { } one) return null;
        done[progress + one.Name] = done.GetValueOrDefault(progress + one.Name) + 1;
        return one;
    }

    double Zeal() => 0.3 * Math.Pow(10, chance.NextDouble());

    double Liking(Deed deed, string progress)
    {
        double liking = wishes[deed.Wish];
        if (deed.Wish is Wish.Take or Wish.Use or Wish.Work) liking *= Math.Pow(Disliked, new Random(taste ^ Hash(deed.Name)).NextDouble());
        return deed.Wish == Wish.Ask ? liking : liking * Math.Pow(deed.Wish == Wish.Leave ? Worn : Stale, done.GetValueOrDefault(progress + deed.Name));
    }

    // A string's own hash differs from run to run.
    static int Hash(string text) => text.Aggregate(17, (hash, letter) => unchecked(hash * 31 + letter));
}
