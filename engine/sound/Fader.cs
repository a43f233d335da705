namespace Zeza.Engine;

/// <summary>What a slider does to a volume. The ear hears even steps where the volume grows with the square of the way.</summary>
public static class Fader
{
    public static float VolumeAt(float way) => way * way;
    public static float WayTo(float volume) => MathF.Sqrt(volume);
}
