namespace Zeza.Engine;

/// <summary>A line of text as a wordless voice.</summary>
sealed class Murmur(string text, Speaker speaker)
{
    public float Length { get; } = Math.Max(1, text.Length * .06f / speaker.Tempo);

    public float[] Sound() => new float[2 * (int)(Length * Mixer.Rate)];
}
