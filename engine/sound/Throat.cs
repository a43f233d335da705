namespace Zeza.Engine;

/// <summary>What the throat does at a moment: the pitch in hertz, how much voice and how much breath, and three formants.</summary>
readonly record struct Shape(float Pitch, float Voice, float Breath, float First, float Second, float Third)
{
    /// <summary>What comes a thousandth of a second later: a mouth takes its time.</summary>
    public Shape Towards(in Shape to)
    {
        return new Shape(
            Near(Pitch, to.Pitch, Voice < 0.02f ? 1 : 0.03f), Near(Voice, to.Voice, 0.08f), Near(Breath, to.Breath, 0.08f),
            Near(First, to.First, 0.05f), Near(Second, to.Second, 0.05f), Near(Third, to.Third, 0.05f));

        static float Near(float from, float to, float share) => from + (to - from) * share;
    }
}

/// <summary>A voice: vocal folds and breath, shaped by a mouth that moves.</summary>
sealed class Throat(Speaker speaker, Random chance)
{
    const float Step = 1f / Mixer.Rate;

    /// <summary>How much of the breath hisses past the mouth's own sound.</summary>
    const float Teeth = 0.07f;

    readonly Resonator first = new(), second = new(), third = new(), fourth = new(), fifth = new();
    float phase, cycle = 1, strength = 1, tilt, inside, thin, thick;
    bool odd;

    public float Next(in Shape shape)
    {
        phase += shape.Pitch * cycle * Step;
        if (phase >= 1) NextCycle();
        float open = 0.55f + 0.25f * speaker.Breath;
        float t = phase / open;
        float folds = t < 1 ? t * (2 - 3 * t) : 0;
        // The folds close with a snap; soft voices snap less.
        tilt += (folds * strength * shape.Voice - tilt) * (0.6f - 0.3f * speaker.Breath);
        float air = (chance.NextSingle() - 0.5f) * shape.Breath * (t < 1 ? 1 : 0.4f);
        thin += (air - thin) * 0.45f;
        thick += (thin - thick) * 0.4f;
        return Mouth(tilt + air) + Teeth * (thin - thick);
    }

    void NextCycle()
    {
        phase -= 1;
        odd = !odd;
        float rough = speaker.Rough;
        cycle = 1 + (0.008f + 0.05f * rough) * (chance.NextSingle() - 0.5f) + (odd ? 0.03f : -0.03f) * rough;
        strength = 1 - (0.05f + 0.4f * rough) * chance.NextSingle() - (odd ? 0.25f : 0) * rough;
    }

    float Mouth(float x)
    {
        x = third.Next(second.Next(first.Next(x)));
        x = fifth.Next(fourth.Next(x));
        float lips = x - 0.8f * inside;
        inside = x;
        return lips;
    }

    /// <summary>Moves the mouth; often enough is every thousandth of a second.</summary>
    public void Move(in Shape shape)
    {
        float size = 1 / speaker.Size, soft = 1 + speaker.Breath;
        first.Tune(shape.First * size, 70 * soft);
        second.Tune(shape.Second * size, 100 * soft);
        third.Tune(shape.Third * size, 160 * soft);
        fourth.Tune(3500 * size, 260 * soft);
        fifth.Tune(4500 * size, 350 * soft);
    }

    sealed class Resonator
    {
        float gain, one, two, last, before;

        public void Tune(float frequency, float width)
        {
            two = -MathF.Exp(-2 * MathF.PI * width * Step);
            one = 2 * MathF.Exp(-MathF.PI * width * Step) * MathF.Cos(2 * MathF.PI * frequency * Step);
            gain = 1 - one - two;
        }

        public float Next(float x)
        {
            float y = gain * x + one * last + two * before;
            (before, last) = (last, y);
            return y;
        }
    }
}
