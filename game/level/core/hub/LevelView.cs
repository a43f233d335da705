namespace Zeza_Common;

/// <summary>What the player looks at: a place, and the close-up or inner panel that is open over it.</summary>
public readonly record struct LevelView(int Background, Overlay? CloseUp, Overlay? Panel)
{
    public bool IsNear => CloseUp is not null || Panel is not null;
}
