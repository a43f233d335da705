namespace Zeza_Common.Bubbles;

/// <summary>The colours of balls; each has its own sign too.</summary>
public enum BallColors : byte { BluishGreen, DarkBlue, Green, LightBlue, LightBrown, Orange, Pink, Purple }
