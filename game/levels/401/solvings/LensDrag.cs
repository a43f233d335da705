namespace Zeza_Common.Zeza_Level_401;

/// <summary>The lens, which is moved over the map until it lies on the mark.</summary>
public sealed class LensDrag : DragToTarget
{
    protected override float EndSeconds => 0;
    protected override PuzzleSound? Silent => PuzzleSound.Press;
}
