using Zeza_Common;

namespace Zeza_Common_407.Solving1;

/// <summary>The cans on the rails in the floor: one at a time, and only along its rail.</summary>
public sealed class point_407 : MovablePointsPuzzle
{
    public point_407() => Sector = 22.5f;

    protected override bool StaysWhenSkipped => true;
    protected override bool GlowsOnItsWay => true;
    protected override float EndSeconds => IsSkipped ? 0 : 1;

    // Only a can that rolls is heard.
    protected override PuzzleSound? Silent => PuzzleSound.Press;
}
