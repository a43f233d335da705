using Zeza.Engine;
using Zeza_Common_409;

namespace Zeza_Common.Zeza_Level_409;

/// <summary>The iron clock over the door: six pieces that show a moon when each stands upright.</summary>
public sealed class ClockSolvingManager : TurnToTarget
{
    public List<Rotationsolving_409> Rotations = [];

    /// <summary>Its trigger "0" plays the solved clock.</summary>
    public required Animator animator;

    protected override float EndSeconds => IsSkipped ? 0 : 2;

    protected override void SetUp()
    {
        Dials = Rotations.ConvertAll(piece => new Dial { Part = piece.Object, Button = piece.Object.Get<Button>(), Targets = [piece.winRotation] });
        base.SetUp();
    }

    // The first tap after a reset goes one way, every later one the other. The arrow beside a piece shows its next turn.
    protected override void Tapped(Dial dial) => Turn(dial.Turns == 0 ? 1 : -1, dial);

    protected override void Turned(Dial dial) => PointAhead();

    protected override void SetBack()
    {
        base.SetBack();
        PointAhead();
    }

    void PointAhead()
    {
        foreach (var (piece, dial) in Rotations.Zip(Dials)) piece.Arrow.Scale = new Vec(dial.Turns == 0 ? 1 : -1, 1);
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        animator.Trigger("0");
    }

    public override IEnumerable<string> Check() =>
        base.Check().Concat(Rotations.Where(piece => piece.winRotation is not (-90 or 0 or 90 or 180))
            .Select(piece => $"{piece.Object.Name} never stands at {piece.winRotation}: half a turn is 180, and there are only quarters"));
}
