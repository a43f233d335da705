/*
 * Filters stereo frames pulled from a source with a windowed sinc, using one kernel for each
 * fractional position between two input frames. Read slides along both channel windows and calls
 * Refill when they run short. Position and phase last between calls, so a stream can be read in
 * pieces.
 */
using System.Numerics;

namespace Zeza.Engine;

/// <summary>Brings stereo sound of any rate to the mixer's.</summary>
sealed class Resampler
{
    const int Taps = 32, Window = 2048;

    public delegate void Source(Span<float> frames);

    readonly Source source;
    readonly int step, phases;
    readonly float[] kernels;
    readonly float[] left = new float[Window], right = new float[Window], fresh = new float[2 * Window];
    /// <summary>
    /// Starting here makes the first Read refill and keep 15 zeros, which puts the first source
    /// frame under the kernel's centre.
    /// </summary>
    int at = Window - Taps / 2 + 1, phase;

    public Resampler(int rate, Source source)
    {
        this.source = source;
        // For 44100 Hz this is 300, so step is 147 and phases 160: each output frame advances
        // 147/160 of an input frame.
        int common = (int)BigInteger.GreatestCommonDivisor(rate, Mixer.Rate);
        (step, phases) = (rate / common, Mixer.Rate / common);
        kernels = new float[phases * Taps];
        // At equal rates the sinc vanishes at all taps but the centre, so sound passes unchanged.
        double pass = rate == Mixer.Rate ? 1 : 0.95 * Math.Min(1, (double)Mixer.Rate / rate);
        for (int i = 0; i < kernels.Length; i++)
        {
            double x = i % Taps - (Taps / 2 - 1) - (double)(i / Taps) / phases;
            double window = 0.42 + 0.5 * Math.Cos(2 * Math.PI * x / Taps) + 0.08 * Math.Cos(4 * Math.PI * x / Taps);
            kernels[i] = (float)(window * (x == 0 ? pass : Math.Sin(Math.PI * pass * x) / (Math.PI * x)));
        }
    }

    public void Read(Span<float> frames)
    {
        for (int i = 0; i < frames.Length; i += 2)
        {
            if (at + Taps > Window) Refill();
            var kernel = kernels.AsSpan(phase * Taps, Taps);
            frames[i] = Dot(kernel, left.AsSpan(at, Taps));
            frames[i + 1] = Dot(kernel, right.AsSpan(at, Taps));
            phase += step;
            at += phase / phases;
            phase %= phases;
        }
    }

    void Refill()
    {
        int kept = Window - at;
        Array.Copy(left, at, left, 0, kept);
        Array.Copy(right, at, right, 0, kept);
        at = 0;
        var more = fresh.AsSpan(0, 2 * (Window - kept));
        // The source has to fill the whole span, since the buffer still holds the previous
        // stretch.
        source(more);
        for (int i = 0; i < more.Length; i += 2) (left[kept + i / 2], right[kept + i / 2]) = (more[i], more[i + 1]);
    }

    static float Dot(ReadOnlySpan<float> a, ReadOnlySpan<float> b)
    {
        var sum = Vector<float>.Zero;
        for (int i = 0; i < Taps; i += Vector<float>.Count) sum += new Vector<float>(a[i..]) * new Vector<float>(b[i..]);
        return Vector.Sum(sum);
    }
}
