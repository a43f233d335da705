namespace Zeza.Engine;

/// <summary>Turns loud moments down just before they come, so that many sounds at once don't crackle.</summary>
sealed class Limiter
{
    /// <summary>Between two samples the wave may rise higher than both: this keeps it below -1 dB.</summary>
    const float Ceiling = 0.87f;

    const float Recovery = 0.004f;
    const int Chunk = 128;

    // A chunk is filled, then known, then played: its neighbour's peak has to be known before it is played.
    float[] filling = new float[Chunk], known = new float[Chunk], played = new float[Chunk];
    float knownAllows = 1, start = 1, end = 1;
    int at;

    public void Apply(Span<float> block)
    {
        foreach (ref float sample in block)
        {
            filling[at] = sample;
            sample = played[at] * (start + (end - start) * at / Chunk);
            if (++at == Chunk) Turn();
        }
    }

    /// <summary>The gain at a border suits the chunks on both sides, so a straight line between two borders suits all between.</summary>
    void Turn()
    {
        (played, known, filling) = (known, filling, played);
        float peak = 0;
        foreach (float sample in known) peak = Math.Max(peak, Math.Abs(sample));
        float allows = Math.Min(1, Ceiling / peak);
        start = end;
        end = Math.Min(Math.Min(knownAllows, allows), start + Recovery);
        knownAllows = allows;
        at = 0;
    }
}
