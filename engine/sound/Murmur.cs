namespace Zeza.Engine;

/// <summary>Speaks a line without words, as if through a scarf.</summary>
sealed class Murmur(string line, Speaker speaker)
{
    const int Tick = Mixer.Rate / 1000;
    const float LongestOnset = 0.07f;

    // The first three formants of a, e, i, o and u in a mouth that hardly opens.
    static readonly (float First, float Second, float Third)[] Vowels =
        [(680, 1250, 2500), (500, 1700, 2500), (330, 2050, 2800), (480, 950, 2450), (360, 900, 2350)];

    readonly SpokenTune tune = new(line, speaker);
    readonly float singing = SpokenTune.Singing(speaker);

    /// <summary>In seconds.</summary>
    public float Length => tune.Length;

    /// <summary>Stereo frames at the mixer's rate.</summary>
    public float[] Sound()
    {
        var throat = new Throat(speaker, new Random(tune.Seed));
        var sound = new float[2 * (int)(Length * Mixer.Rate)];
        var shape = new Shape(100, 0, 0, 400, 1400, 2500);
        for (int i = 0, next = 0; i < sound.Length; i += 2)
        {
            if (i / 2 % Tick == 0)
            {
                float now = (float)i / 2 / Mixer.Rate;
                while (next < tune.Soundings.Count && now >= tune.Soundings[next].Start) next++;
                shape = shape.Towards(next > 0 ? ShapeAt(now, tune.Soundings[next - 1]) : shape);
                throat.Move(shape);
            }
            sound[i] = sound[i + 1] = throat.Next(shape);
        }
        new Parlour().Fill(sound);
        Level(sound);
        return sound;
    }

    Shape ShapeAt(float now, in Sounding sounding)
    {
        float way = Math.Min(1, (now - sounding.Start) / sounding.Length);
        float vibrato = 0.4f * singing * MathF.Sin(34 * now);
        float pitch = SpokenTune.Pitch(speaker, sounding.Height + sounding.Turn * way + vibrato);
        float voice = way < 1 ? sounding.Strength * (1.1f - 0.75f * way) : 0;
        float breath = voice * (0.05f + 0.6f * speaker.Breath);

        // The mouth opens and closes again with each syllable, and every vowel ends a little like the next.
        var (first, second, third) = Vowels[sounding.Syllable.Vowel];
        first *= 0.82f + 0.3f * MathF.Sin(MathF.PI * way);
        second += (1400 - second) * 0.3f * way;

        bool begins = now - sounding.Start < Math.Min(LongestOnset, 0.4f * sounding.Length);
        return (begins ? sounding.Syllable.Onset : null as Onset?) switch
        {
            Onset.Hum => new Shape(pitch, voice * 0.35f, breath, 260, 1200, third),
            Onset.Glide => new Shape(pitch, voice * 0.4f, breath, 330, (second + 1100) / 2, third),
            Onset.Stop => new Shape(pitch, voice * 0.1f, 0, 250, (second + 1600) / 2, third),
            Onset.Breath => new Shape(pitch, voice * 0.15f, 0.3f, 350, second, third),
            Onset.None => new Shape(pitch, voice * 0.6f, breath, first, second, third),
            _ => new Shape(pitch, voice, breath, first, second, third),
        };
    }

    /// <summary>Brings every speaker to the same loudness: that of the stronger moments, for pauses don't count.</summary>
    static void Level(Span<float> sound)
    {
        const int Moment = 2 * Mixer.Rate / 20;
        const float Wanted = 0.11f;
        var powers = new List<float>();
        for (int i = 0; i + Moment <= sound.Length; i += Moment)
        {
            float power = 0;
            foreach (float sample in sound.Slice(i, Moment)) power += sample * sample / Moment;
            powers.Add(power);
        }
        float loudest = powers.Max(), strong = powers.Where(p => p >= loudest / 10).Average();
        if (strong == 0) return;
        foreach (ref float sample in sound) sample *= Wanted / MathF.Sqrt(strong);
    }
}
