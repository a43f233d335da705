using Zeza.Engine;
using Zeza_Common_409;

namespace Zeza_Common.Zeza_Level_409;

/// <summary>The iron clock over the door: six pieces that show a moon when each stands upright.</summary>
public sealed class ClockSolvingManager : TurnToTarget
{
    public List<Rotationsolving_409> Rotations = [];

    /// <summary>Its trigger "0" plays the solved clock.</summary>
    public required Animator animator;

    protected override bool StaysWhenSkipped => true;
    protected override float EndSeconds => IsSkipped ? 0 : 2;

    protected override void SetUp()
    {
        Dials = Rotations.ConvertAll(piece => new Dial { Part = piece.Object, Button = piece.Object.Get<Button>(), Step = -90, Targets = [piece.winRotation] });
        base.SetUp();
    }

    // The first tap turns a piece to the left, each later one to the right.
    protected override void Tapped(Dial dial) => Turn(dial.Turns == 0 ? -1 : 1, dial);

    /// <summary>Judges the clock, for scenes that bind it.</summary>
    public void Wincheckfun() => CheckWin();

    protected override void ShowWon()
    {
        base.ShowWon();
        if (!IsSkipped) animator.Trigger("0");
    }

    public override IEnumerable<string> Check() =>
        base.Check().Concat(Rotations.Where(piece => piece.winRotation is not (-90 or 0 or 90 or 180))
            .Select(piece => $"{piece.Object.Name} never stands at {piece.winRotation}: half a turn is 180, and there are only quarters"));
}
