using Zeza.Engine;

namespace Zeza.Tools;

/// <summary>Measures how loud a sound is to the ear, in LUFS (ITU-R BS.1770), moment by moment: each lasts 0.4 seconds, and one begins every tenth.</summary>
internal sealed class Loudness
{
    public const int MomentsASecond = 10;

    /// <summary>What isn't heard, whatever else is silent.</summary>
    public const double Silence = -70;

    const int StepLength = 2 * Mixer.Rate / MomentsASecond, StepsInMoment = 4;

    readonly Filter[] head = [Filter.Shelf(), Filter.Shelf()], low = [Filter.Cut(), Filter.Cut()];
    readonly List<double> steps = [];
    double power;
    int at;

    /// <summary>The moments so far. The last one ends with the last full tenth of a second.</summary>
    public List<double> Moments { get; } = [];

    public double Loudest => Moments.Count > 0 ? Moments.Max() : Silence;

    /// <summary>How loud the strongest moment of a whole sound is.</summary>
    public static double Peak(ReadOnlySpan<float> sound)
    {
        var loudness = new Loudness();
        loudness.Add(sound);
        loudness.Add(new float[StepsInMoment * StepLength]);
        return loudness.Loudest;
    }

    /// <summary>Goes on with left and right in turn.</summary>
    public void Add(ReadOnlySpan<float> sound)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            double x = low[i % 2].Next(head[i % 2].Next(sound[i]));
            power += x * x;
            if (++at == StepLength) EndStep();
        }
    }

    void EndStep()
    {
        steps.Add(power / (StepLength / 2));
        (power, at) = (0, 0);
        if (steps.Count >= StepsInMoment) Moments.Add(Math.Max(Silence, -0.691 + 10 * Math.Log10(steps.TakeLast(StepsInMoment).Average() + 1e-12)));
    }

    /// <summary>One of the two filters that stand for head and ear, at the mixer's rate of 48 kHz.</summary>
    sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double x1, x2, y1, y2;

        public static Filter Shelf() => new(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        public static Filter Cut() => new(1, -2, 1, -1.99004745483398, 0.99007225036621);

        public double Next(double x)
        {
            double y = b0 * x + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2;
            (x2, x1, y2, y1) = (x1, x, y1, y);
            return y;
        }
    }
}
