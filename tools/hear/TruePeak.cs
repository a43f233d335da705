namespace Zeza.Tools;

/// <summary>Finds the highest point that a sound reaches, also between its samples: a sound device draws the wave through them.</summary>
internal sealed class TruePeak
{
    const int Between = 4, Taps = 12;

    static readonly float[][] kernels = [.. Enumerable.Range(0, Between).Select(Kernel)];

    readonly float[][] last = [new float[Taps], new float[Taps]];
    float highest;

    public double Decibels => 20 * Math.Log10(highest + 1e-9);

    /// <summary>Goes on with left and right in turn.</summary>
    public void Add(ReadOnlySpan<float> sound)
    {
        for (int i = 0; i < sound.Length; i++)
        {
            float[] window = last[i % 2];
            Array.Copy(window, 1, window, 0, Taps - 1);
            window[^1] = sound[i];
            foreach (float[] kernel in kernels)
            {
                float sum = 0;
                for (int k = 0; k < Taps; k++) sum += kernel[k] * window[k];
                highest = Math.Max(highest, Math.Abs(sum));
            }
        }
    }

    static float[] Kernel(int part) =>
    [
        .. Enumerable.Range(0, Taps).Select(k =>
        {
            double x = k - (Taps / 2 - 1) - (double)part / Between, turn = Math.PI * x;
            return (float)((x == 0 ? 1 : Math.Sin(turn) / turn) * (0.5 + 0.5 * Math.Cos(turn / (Taps / 2))));
        }),
    ];
}
