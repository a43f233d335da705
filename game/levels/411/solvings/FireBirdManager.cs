namespace Zeza_Common.Zeza_Level_411;

/// <summary>The fire bird, whose feathers fit where their shapes are left on the wood.</summary>
public sealed class FireBirdManager : DragToTarget
{
    protected override float EndSeconds => 0.5f;
}
