namespace Zeza.Engine;

/// <summary>A line of text as a wordless voice: its syllables give the rhythm, its marks the tune.</summary>
sealed class Murmur
{
    const float Before = .06f, After = .5f, ShortestLine = 1.5f;
    const int Tick = Mixer.Rate / 1000;

    //                                   a            e            i            o            u      of a mouth that hardly opens
    static readonly float[] Firsts =  [680,         500,         330,         480,         360];
    static readonly float[] Seconds = [1250,        1700,        2050,        950,         900];
    static readonly float[] Thirds =  [2500,        2500,        2800,        2450,        2350];

    readonly Speaker speaker;
    readonly int seed;
    readonly float singing;
    readonly List<Sounding> soundings = [];

    /// <param name="Height">In semitones above the speaker's own pitch.</param>
    readonly record struct Sounding(float Start, float Length, Syllable Syllable, float Height, float Turn, float Strength);

    public Murmur(string line, Speaker speaker)
    {
        (Line, this.speaker) = (line, speaker);
        singing = Math.Clamp(speaker.Melody - 1, 0, 1);
        foreach (char c in line)
            seed = seed * 31 + c;
        Length = Math.Max(ShortestLine, Compose(Syllables.Of(line)) + After);
    }

    public string Line { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>Gives each syllable its time and its height, and says when the last one ends.</summary>
    float Compose(List<Syllable> syllables)
    {
        var chance = new Random(seed);
        float at = Before;
        for (int start = 0, end; start < syllables.Count; start = end)
        {
            end = syllables.FindIndex(start, s => s.Ending != Ending.None) + 1;
            at = ComposePhrase(syllables[start..end], at, chance);
        }
        return at;
    }

    float ComposePhrase(List<Syllable> phrase, float at, Random chance)
    {
        var ending = phrase[^1].Ending;
        float lively = speaker.Melody * (ending == Ending.Call ? 1.5f : 1);
        for (int i = 0; i < phrase.Count; i++)
        {
            float way = (i + .5f) / phrase.Count;
            bool last = i == phrase.Count - 1;
            bool stressed = phrase[i].WordStart && chance.NextSingle() < .7f;
            float height = 1.5f - 3 * way + (stressed ? 3.5f : 0) + 2 * (chance.NextSingle() - .5f);
            float turn = last ? TurnOf(ending) : stressed ? -1 : .5f;
            float length = .18f * phrase[i].Weight * (stressed ? 1.12f : .95f) * (last ? 1.45f : 1) * (.9f + .2f * chance.NextSingle()) / speaker.Tempo;
            float strength = (stressed ? 1 : .75f) * (1 - .3f * way);
            soundings.Add(new Sounding(at, length, phrase[i], Sung(height * lively), turn * lively * (1 - singing), strength));
            at += length;
        }
        return at + RestAfter(ending) / speaker.Tempo;
    }

    /// <summary>Whoever nearly sings finds the notes that the music has: c, d, f, g, a.</summary>
    float Sung(float height)
    {
        float note = 69 + 12 * MathF.Log2(PitchOf(height) / 440);
        float nearest = Enumerable.Range((int)note - 3, 8).Where(n => n % 12 is 0 or 2 or 5 or 7 or 9).MinBy(n => Math.Abs(n - note));
        return height + (nearest - note) * singing;
    }

    /// <summary>How far the last syllable slides, in semitones.</summary>
    static float TurnOf(Ending ending) => ending switch
    {
        Ending.Rise => 8,
        Ending.Comma => 1.5f,
        Ending.Trail => -2,
        _ => -4,
    };

    static float RestAfter(Ending ending) => ending switch
    {
        Ending.Comma => .2f,
        Ending.Trail => .55f,
        _ => .32f,
    };

    /// <summary>Stereo frames at the mixer's rate.</summary>
    public float[] Sound()
    {
        var throat = new Throat(speaker, new Random(seed));
        var sound = new float[2 * (int)(Length * Mixer.Rate)];
        var shape = new Shape(PitchOf(0), 0, 0, 400, 1400, 2500);
        int next = 0;
        for (int i = 0; i < sound.Length; i += 2)
        {
            if (i / 2 % Tick == 0)
            {
                float now = (float)i / 2 / Mixer.Rate;
                while (next < soundings.Count && now >= soundings[next].Start)
                    next++;
                shape = Towards(shape, next > 0 ? Wanted(soundings[next - 1], now) : shape with { Voice = 0, Breath = 0 });
                throat.Move(shape);
            }
            sound[i] = sound[i + 1] = throat.Next(shape);
        }
        new Parlour().Fill(sound);
        Level(sound);
        return sound;
    }

    /// <summary>Brings every speaker to the same loudness: that of the stronger moments, for pauses don't count.</summary>
    static void Level(Span<float> sound)
    {
        const int Moment = 2 * Mixer.Rate / 20;
        var power = new List<float>();
        for (int i = 0; i + Moment <= sound.Length; i += Moment)
            power.Add(Power(sound.Slice(i, Moment)));
        float loudest = power.Max();
        float strong = power.Where(p => p >= loudest / 10).Average();
        float gain = .1f / MathF.Sqrt(strong + 1e-9f);
        foreach (ref float sample in sound)
            sample *= gain;
    }

    static float Power(ReadOnlySpan<float> sound)
    {
        float sum = 0;
        foreach (float sample in sound)
            sum += sample * sample;
        return sum / sound.Length;
    }

    Shape Wanted(in Sounding sounding, float now)
    {
        float way = (now - sounding.Start) / sounding.Length;
        var syllable = sounding.Syllable;
        int v = syllable.Vowel;
        // The mouth opens and closes again with each syllable, and every vowel ends a little like the next.
        float open = .82f + .3f * MathF.Sin(MathF.PI * Math.Min(1, way)), drift = .3f * way;
        float second = Seconds[v] + (1400 - Seconds[v]) * drift;
        float voice = sounding.Strength * (1.1f - .75f * way);
        var vowel = new Shape(PitchOf(sounding.Height + sounding.Turn * way + .4f * singing * MathF.Sin(34 * now)), voice, voice * (.05f + .6f * speaker.Breath), Firsts[v] * open, second, Thirds[v]);
        if (way >= 1)
            return vowel with { Voice = 0, Breath = 0 };
        if ((now - sounding.Start) > Math.Min(.07f, .4f * sounding.Length))
            return vowel;
        return syllable.Onset switch
        {
            Onset.Hum => vowel with { Voice = vowel.Voice * .35f, First = 260, Second = 1200 },
            Onset.Glide => vowel with { Voice = vowel.Voice * .4f, First = 330, Second = (vowel.Second + 1100) / 2 },
            Onset.Stop => vowel with { Voice = vowel.Voice * .1f, Breath = 0, First = 250, Second = (vowel.Second + 1600) / 2 },
            Onset.Breath => vowel with { Voice = vowel.Voice * .15f, Breath = .3f, First = 350 },
            _ => vowel with { Voice = vowel.Voice * .6f },
        };
    }

    float PitchOf(float semitones) => 90 * MathF.Pow(2, (speaker.Pitch - 1) / 4.8f + semitones / 12);

    /// <summary>A mouth takes its time.</summary>
    static Shape Towards(in Shape from, in Shape to)
    {
        return new Shape(
            Near(from.Pitch, to.Pitch, from.Voice < .02f ? 1 : .03f), Near(from.Voice, to.Voice, .08f), Near(from.Breath, to.Breath, .08f),
            Near(from.First, to.First, .05f), Near(from.Second, to.Second, .05f), Near(from.Third, to.Third, .05f));

        static float Near(float from, float to, float share) => from + (to - from) * share;
    }
}
