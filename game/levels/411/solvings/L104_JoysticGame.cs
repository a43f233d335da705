using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_411;

/// <summary>The frozen chest's drawer: a hook in a slot fetches the knob that has fallen down in it. Through the narrow part it fits only upright.</summary>
public sealed class L104_JoysticGame : MovablePointsPuzzle
{
    const int Rest = 1, Bottom = 2;
    const float Upright = 1, Quarter = 90;

    /// <summary>The knob as it lies in the slot, and as it hangs on the hook.</summary>
    public required SceneObject MissingPiece, Found;

    /// <summary>Turns the hook to the next quarter, from the right on.</summary>
    public required Button RotateBut;

    /// <summary>Shows how the hook is moved, until it is no longer needed.</summary>
    public SceneObject? freehintpanel;

    float start, rotationsz;

    public L104_JoysticGame() => (GlideSeconds, Moment) = (0.2f, SwipeMoment.WhileHeld);

    SceneObject Hook => PieceScript[0].Object;

    protected override float EndSeconds => 0;
    protected override bool IsSolved => Found.Shown && PieceScript[0].CurrentPlace == Rest;

    protected override void SetUp()
    {
        base.SetUp();
        start = Hook.Turn;
        Bind(RotateBut, () =>
        {
            if (!MayAct() && !IsBusy) return; // Also while the hook glides.
            Sound(PuzzleSound.Press);
            Hook.Turn = rotationsz;
            rotationsz += Quarter;
        });
    }

    protected override void SetBack()
    {
        base.SetBack();
        (Hook.Turn, rotationsz) = (start, Quarter);
        SetFound(false);
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        Put(PieceScript[0], Rest);
        Hook.Turn = 0;
        SetFound(true);
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        freehintpanel?.Hide();
    }

    void SetFound(bool value) => (MissingPiece.Shown, Found.Shown) = (!value, value);

    bool IsUpright => MathF.Abs(MathF.IEEERemainder(Hook.Turn, 360)) < Upright;

    protected override bool MayMove(MovablePiece piece, int place) => place != Bottom || IsUpright;

    protected override void Arrived(IReadOnlyList<MovablePiece> pieces)
    {
        if (pieces[0].CurrentPlace == Bottom) SetFound(true);
    }
}
