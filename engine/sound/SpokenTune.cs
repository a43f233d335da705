namespace Zeza.Engine;

/// <summary>One syllable in its place.</summary>
/// <param name="Start">In seconds, like the length.</param>
/// <param name="Height">In semitones above the speaker's own pitch.</param>
/// <param name="Turn">How far it slides until its end.</param>
readonly record struct Sounding(float Start, float Length, Syllable Syllable, float Height, float Turn, float Strength);

/// <summary>Rhythm and tune of a spoken line: its syllables give the one, its marks the other.</summary>
sealed class SpokenTune
{
    const float Before = 0.06f, After = 0.5f;
    const float UsualSyllable = 0.18f;

    readonly Speaker speaker;
    readonly Random chance;
    readonly float singing;
    readonly List<Sounding> soundings = [];

    public SpokenTune(string line, Speaker speaker)
    {
        this.speaker = speaker;
        singing = Singing(speaker);
        Seed = line.Aggregate(0, (seed, c) => seed * 31 + c);
        chance = new Random(Seed);
        var syllables = Syllables.Of(line);
        float at = Before;
        for (int start = 0, end; start < syllables.Count; start = end)
        {
            end = syllables.FindIndex(start, s => s.Ending != Ending.None) + 1;
            at = AddPhrase(syllables[start..end], at);
        }
        Length = Math.Max(Reading.Seconds(line), at + After);
    }

    public IReadOnlyList<Sounding> Soundings => soundings;

    /// <summary>In seconds: as long as one needs to read the line.</summary>
    public float Length { get; }

    /// <summary>The same for the same line, so that it is always spoken alike.</summary>
    public int Seed { get; }

    /// <summary>From 0, speaking, to 1, singing.</summary>
    public static float Singing(Speaker speaker) => Math.Clamp(speaker.Melody - 1, 0, 1);

    /// <summary>The pitch in hertz that lies some semitones above the speaker's own.</summary>
    public static float Pitch(Speaker speaker, float semitones) => 90 * MathF.Pow(2, (speaker.Pitch - 1) / 4.8f + semitones / 12);

    float AddPhrase(List<Syllable> phrase, float at)
    {
        var ending = phrase[^1].Ending;
        float lively = speaker.Melody * (ending == Ending.Call ? 1.5f : 1);
        for (int i = 0; i < phrase.Count; i++)
        {
            // A phrase sinks and fades; words rise out of it.
            float way = (i + 0.5f) / phrase.Count;
            bool last = i == phrase.Count - 1;
            bool stressed = phrase[i].WordStart && chance.NextSingle() < 0.7f;
            float height = 1.5f - 3 * way + (stressed ? 3.5f : 0) + Somewhat(1);
            float turn = last ? TurnOf(ending) : stressed ? -1 : 0.5f;
            float length = phrase[i].Weight * (stressed ? 1.12f : 0.95f) * (last ? 1.45f : 1) * (1 + Somewhat(0.1f));
            float strength = (stressed ? 1 : 0.75f) * (1 - 0.3f * way);

            length *= UsualSyllable / speaker.Tempo;
            soundings.Add(new Sounding(at, length, phrase[i], Sung(height * lively), turn * lively * (1 - singing), strength));
            at += length;
        }
        return at + RestAfter(ending) / speaker.Tempo;
    }

    float Somewhat(float most) => most * (2 * chance.NextSingle() - 1);

    /// <summary>Whoever nearly sings finds the notes that all the music has: c, d, f, g, a.</summary>
    float Sung(float height)
    {
        float note = 69 + 12 * MathF.Log2(Pitch(speaker, height) / 440);
        float nearest = Enumerable.Range((int)note - 3, 8).Where(n => n % 12 is 0 or 2 or 5 or 7 or 9).MinBy(n => Math.Abs(n - note));
        return height + (nearest - note) * singing;
    }

    static float TurnOf(Ending ending) => ending switch
    {
        Ending.Rise => 8,
        Ending.Comma => 1.5f,
        Ending.Trail => -2,
        _ => -4,
    };

    static float RestAfter(Ending ending) => ending switch
    {
        Ending.Comma => 0.2f,
        Ending.Trail => 0.55f,
        _ => 0.32f,
    };
}
