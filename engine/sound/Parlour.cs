/*
 * Adds echoes of the left channel to both channels, through two walls a side whose unequal delays
 * set the sides apart; the walls keep their echoes between calls, so separate voices need separate
 * instances.
 */
namespace Zeza.Engine;

/// <summary>A small furnished room around a voice.</summary>
sealed class Parlour
{
    const float Answer = 0.16f;

    readonly Wall[] left = [new(1117, 0.42f), new(1789, 0.36f)], right = [new(1277, 0.42f), new(1951, 0.36f)];

    public void Fill(Span<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i += 2)
        {
            float voice = stereo[i];
            stereo[i] += Answer * (left[0].Next(voice) + left[1].Next(voice));
            stereo[i + 1] += Answer * (right[0].Next(voice) + right[1].Next(voice));
        }
    }

    /// <summary>Sends a sound back later, weaker and duller, again and again.</summary>
    sealed class Wall(int distance, float hardness)
    {
        readonly float[] way = new float[distance];
        float dull;
        int at;

        public float Next(float x)
        {
            float back = way[at];
            dull += (back - dull) * 0.35f;
            // Only the dulled echo is fed back, and a hardness below 1 lets it die away.
            way[at] = x + dull * hardness;
            at = (at + 1) % way.Length;
            return dull;
        }
    }
}
