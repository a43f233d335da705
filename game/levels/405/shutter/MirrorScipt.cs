namespace ZezaCommon.Quilrane.Level10;

/// <summary>A mirror of the shutter: two quick presses turn it by a quarter.</summary>
public sealed class MirrorScipt : ShutterPiece
{
    /// <summary>How soon the second press has to come, in seconds: as long as a double click may take.</summary>
    public const float TapWindow = 0.4f;

    double firstPress;
    int tap_Count;

    /// <summary>How it stands at the start, in degrees.</summary>
    public int StartAngle;

    /// <summary>In whole degrees, from -179 to 180.</summary>
    public int Angle
    {
        get;
        internal set => Object.Turn = field = 180 - ((180 - value) % 360 + 360) % 360;
    }

    /// <summary>Counts a press; true if it is the second in its window.</summary>
    internal bool Doubletap()
    {
        if (tap_Count == 0 || Stage.Time.Now - firstPress > TapWindow)
        {
            firstPress = Stage.Time.Now;
            tap_Count = 0;
        }
        return ++tap_Count == 2;
    }

    /// <summary>The last press began a swipe, and no double tap.</summary>
    internal void ForgetPresses() => tap_Count = 0;
}
