namespace Zeza_Common.Zeza_Level_411;

/// <summary>Seven coins whose profiles look at the sun.</summary>
public sealed class StellRotateManager : TurnToTarget
{
    public StellRotateManager() => TurnSeconds = 0.2f;
}
