namespace Zeza_Common.Zeza_Level_405;

/// <summary>The tray of lenses: one push moves them all, until they lie from thin to thick.</summary>
public sealed class Managerr_405 : MovablePointsPuzzle
{
    public Managerr_405() => (MovesAll, GlideSeconds) = (true, 1);

    protected override bool BeginsAnew => true;
    protected override bool CoversLevel => true;

    // A push that moves no lens stays silent.
    protected override PuzzleSound? Silent => PuzzleSound.Press;
}
