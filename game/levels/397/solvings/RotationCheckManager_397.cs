namespace Zeza_Common.Zeza_Level_397;

/// <summary>Discs that must all rest at a winning angle: the rosettes of the attic door, and the heads of the china dogs.</summary>
public sealed class RotationCheckManager_397 : TurnToTarget
{
    public List<RotationSolving_397> PieceScript = [];

    protected override bool BeginsAnew => true;

    // A disc snaps with the sound of being touched.
    protected override void Sound(PuzzleSound moment) => base.Sound(moment == PuzzleSound.Move ? PuzzleSound.Press : moment);

    protected override void SetUp()
    {
        Dials = PieceScript.ConvertAll(piece => piece.AsDial());
        base.SetUp();
    }
}
