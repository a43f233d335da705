/*
 * Checks a combination only when the knob is pressed; bringing the wheels to their right signs
 * wins nothing by itself. It starts locked until the level script unlocks it, and the wheels find
 * it among their parents to sound their turning.
 */
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_406;

/// <summary>The lock of the film safe: its knob asks all four wheels at once.</summary>
public sealed class FilmSafe : PuzzleFamily
{
    const string WrongCastText = "Zeza_L406_Alphatext_61";

    public List<ScrollingObject_11> ScrollingAllObjects = [];
    public required Button LockBtn;

    public FilmSafe() => CanPlay = false;

    /// <summary>Whether every wheel rests on its right sign.</summary>
    public bool StandsRight => ScrollingAllObjects.TrueForAll(wheel => wheel.IswinArea);

    public override bool IsLostByLeaving => !IsWin && Object.ShownInScene && ScrollingAllObjects.Exists(wheel => wheel.IsTurned);

    protected override bool BeginsAnew => true;

    protected override void SetUp() => Bind(LockBtn, CheckThewinCondition);
    /// <summary>
    /// Sign 0 is also what IsTurned compares with, so after a reset no wheel counts as turned.
    /// </summary>
    protected override void SetBack() => ScrollingAllObjects.ForEach(wheel => wheel.SetTo(0));
    protected override void LayOutSolved() => ScrollingAllObjects.ForEach(wheel => wheel.SetTo(wheel.CorrectIndex));

    protected override void ShowWon()
    {
        base.ShowWon();
        ScrollingAllObjects.ForEach(wheel => wheel.On = false);
    }

    /// <summary>A wheel is being turned.</summary>
    internal void SoundTurn()
    {
        if (!IsLocked) SoundDrag(PuzzleSound.Move);
    }

    void CheckThewinCondition()
    {
        // A press while a wheel is still running is ignored, not refused, since its sign isn't
        // settled yet.
        if (!MayAct() || !ScrollingAllObjects.TrueForAll(wheel => wheel.IsSnapped)) return;
        if (StandsRight) Solve();
        else
        {
            Refuse(LockBtn.Object);
            BaseLevelManager.ShowAlphaText(WrongCastText);
        }
    }
}
