namespace Zeza.Engine;

/// <summary>Turns an arrow over where the language runs from right to left: what leads back points to where a line begins.</summary>
public sealed class RunsWithText : Component
{
    protected override void OnEnabled() => Object.Scale = new Vec(Stage.Fonts.RunsRightToLeft ? -1 : 1, 1);
}
