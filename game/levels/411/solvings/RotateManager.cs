namespace Zeza_Common.Zeza_Level_411;

/// <summary>Four plates with pieces of a pipe, which turn by quarters until the water finds its way.</summary>
public sealed class RotateManager : TurnToTarget
{
    protected override float EndSeconds => 0.2f;
}
