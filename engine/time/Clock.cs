namespace Zeza.Engine;

/// <summary>The time of the stage: it goes on in frames of a sixtieth of a second, and stands still at scale 0.</summary>
public sealed class Clock
{
    /// <summary>How long a frame lasts, in seconds.</summary>
    public const float Frame = 1f / 60f;

    /// <summary>Frames add up to a hair less than a whole number of seconds; that must not cost a further frame.</summary>
    internal const float Hair = 0.0001f;

    /// <summary>How fast stage time goes: 0 stands still, 1 is real time. A plain value, the last setter wins.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Keeps stage time still, whatever scripts do with the scale meanwhile.</summary>
    public bool Held { get; set; }

    /// <summary>How much stage time the present frame takes: 0 while time stands still.</summary>
    public float Delta { get; private set; }

    /// <summary>How much real time the present frame takes, whatever the scale.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Stage time since the start, in seconds.</summary>
    public double Now { get; private set; }

    /// <summary>Real time since the start, in seconds, counted in frames.</summary>
    public double RealNow { get; private set; }

    public long FrameCount { get; private set; }

    /// <summary>How many frames a time takes, the last one whole.</summary>
    internal static int FramesIn(float seconds) => (int)Math.Ceiling(seconds / Frame - 0.001);

    internal void Advance()
    {
        RealDelta = Frame;
        Delta = Held ? 0 : Frame * Scale;
        Now += Delta;
        RealNow += RealDelta;
        FrameCount++;
    }
}
