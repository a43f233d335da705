using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>The rivet that presses a corner of the trunk in.</summary>
public sealed class CheckRotationAndFix
{
    public required Button Rivet;

    /// <summary>Shown once the corner holds.</summary>
    public required SceneObject fixObj;
}

/// <summary>The corners of the trunk: each is turned, then pressed in. One that stands wrong springs back.</summary>
public sealed class WhellManager : TurnToTarget
{
    const float PressSeconds = 0.2f, PressedScale = 0.88f;

    [AsLongAs(nameof(Dials))] public List<CheckRotationAndFix> Rivets = [];

    /// <summary>The key of what is said when all corners stand right and only want pressing.</summary>
    public string PressThemText = "";

    /// <summary>The key of what is said when a corner is pressed that stands wrong.</summary>
    public string SpringsBackText = "";

    public WhellManager() => EachWaitsAlone = true;

    protected override bool BeginsAnew => true;
    protected override bool StaysWhenSkipped => true;

    // Counted from the moment in which the last corner holds, while it is judged once that has sprung up.
    protected override float EndSeconds => IsSkipped ? 0.5f : 0.5f - PressSeconds;
    protected override bool IsSolved => Dials.TrueForAll(dial => dial.IsFixed);

    protected override void SetUp()
    {
        base.SetUp();
        foreach (var (dial, rivet) in Dials.Zip(Rivets))
            Bind(rivet.Rivet, () =>
            {
                if (!dial.IsFixed && MayTurn(dial)) Play(CheckAndFix(dial, rivet));
            });
    }

    IEnumerator CheckAndFix(Dial dial, CheckRotationAndFix rivet)
    {
        Sound(PuzzleSound.Press);
        dial.IsFixed = true; // Meanwhile only the others can be turned and pressed.
        yield return dial.Part.ScaleTo(PressedScale, PressSeconds);
        rivet.fixObj.Shown = dial.IsRight;
        if (dial.IsRight) PlaySound(1);
        else
        {
            Sound(PuzzleSound.Wrong);
            BaseLevelManager.ShowAlphaText(SpringsBackText);
        }
        yield return dial.Part.ScaleTo(1, PressSeconds).With(Ease.OutBack);
        dial.IsFixed = dial.IsRight;
    }

    protected override void Turned(Dial dial)
    {
        if (Dials.TrueForAll(corner => corner.IsRight)) BaseLevelManager.ShowAlphaText(PressThemText);
    }

    protected override void SetBack()
    {
        base.SetBack();
        Rivets.ForEach(rivet => rivet.fixObj.Hide());
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        Rivets.ForEach(rivet => rivet.fixObj.Show());
    }
}
