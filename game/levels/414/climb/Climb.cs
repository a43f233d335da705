using System.Collections;
using Zeza.Engine;
using Zeza_Common;

namespace Zeza.Common.Zeza_Level_QZ_19_Mini;

/// <summary>The climb up the tower: the player presses what lies on the marked place, as long as nothing else lies there. A slip ends in the snow.</summary>
public sealed class Manager : BasePuzzle
{
    // For each stage what stops moving when it is passed, and where the view goes then: half its height, and its middle.
    readonly record struct Ledge(Func<Manager, Patrols>? Stops, float Size, float Height);

    static readonly Ledge[] Ledges =
    [
        new(null, 4.5f, 1),
        new(climb => climb.trap, 4, 2.7f),
        new(null, 3.5f, 4.5f),
        new(climb => climb.rightStick, 3, 5.8f),
        new(climb => climb.leftStick, 2.5f, 6.8f),
        new(null, 2.5f, 6.8f),
    ];

    const float FirstSize = 5, FirstHeight = -2, SlipSeconds = 0.5f, LastSlipSeconds = 0.2f, SignSeconds = 0.4f;

    Tween? refusal;

    public required View cam;

    /// <summary>How long the view takes to the next stage.</summary>
    public required float smoothSpeed;

    /// <summary>The marked places, from below.</summary>
    public required List<SceneObject> patrol;

    public required Patrols rightStick, leftStick, trap;

    /// <summary>All that can be pressed.</summary>
    public required List<Legs> pieces;

    /// <summary>Has the triggers "1" to "6", "IDLE" and "Skip".</summary>
    public required Animator legAnim;

    /// <summary>A puff of snow: "1" and "IDLE".</summary>
    public required Animator bloodAnim;

    /// <summary>One comes on with each ledge.</summary>
    public required List<SceneObject> bar;

    /// <summary>The ledges that are passed.</summary>
    public int clickCount { get; private set; }

    /// <summary>What the player carries and reads in the level. It would hide the wall.</summary>
    public List<SceneObject> Aside = [];

    protected override bool IsSolved => clickCount == Ledges.Length;
    protected override float EndSeconds => IsSkipped ? 0 : 0.5f;

    Patrols[] Movers => [rightStick, leftStick, trap];

    /// <summary>What can be stepped on now: the one thing that lies on the marked place.</summary>
    Legs? Foothold => pieces.FindAll(piece => piece.LiesOn(patrol[clickCount].WorldAt)) is [{ IsTrap: false } only] ? only : null;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        foreach (var thing in Aside) thing.Hide();
    }

    protected override void OnDisabled()
    {
        foreach (var thing in Aside) thing.Show();
        base.OnDisabled();
    }

    protected override void SetBack()
    {
        clickCount = 0;
        refusal?.Finish();
        legAnim.Trigger("IDLE");
        bloodAnim.Trigger("IDLE");
        foreach (var mover in Movers) mover.Restart();
        Look(FirstSize, FirstHeight);
        ShowStage();
    }

    protected override void ShowSolved()
    {
        clickCount = Ledges.Length;
        Look(Ledges[^1].Size, Ledges[^1].Height);
        legAnim.Trigger("Skip");
        ShowStage();
    }

    void ShowStage()
    {
        patrol.ShowOnly(clickCount);
        bar.ShowFirst(clickCount);
    }

    void Look(float size, float height) => (cam.Size, cam.Object.WorldAt) = (size, new Vec(0, height));

    protected override void OnFrame()
    {
        if (IsWin) return;
        foreach (var mover in Movers) mover.Go(Stage.Time.Delta);
    }

    public void LegClicked(Legs pressed)
    {
        if (CanPlay) Play(pressed == Foothold ? Climb() : Slip());
    }

    /// <summary>Nobody can step into the light: it flickers. That doesn't count.</summary>
    public void LightClicked()
    {
        if (!CanPlay) return;
        var light = trap.Object;
        Refuse(() => light.Tween(SignSeconds, () => share => light.Alpha = share >= 1 ? 1 : 1 - 0.8f * MathF.Abs(MathF.Sin(share * MathF.Tau))).With(Ease.Linear));
    }

    /// <summary>Where the marked place is still empty it shakes. That doesn't count either.</summary>
    public void WallClicked(Vec at)
    {
        if (CanPlay && patrol[clickCount] is var mark && mark.Holds(at)) Refuse(() => mark.ShakeTurn(8, SignSeconds, swings: 3));
    }

    void Refuse(Func<Tween> sign)
    {
        refusal?.Finish();
        PlaySound(3);
        refusal = sign();
    }

    IEnumerator Climb()
    {
        var stage = Ledges[clickCount];
        PlaySound(1);
        stage.Stops?.Invoke(this).IsStopped = true;
        legAnim.Trigger($"{++clickCount}");
        ShowStage();
        if (!IsSolved) yield return MoveView(stage);
    }

    IEnumerator Slip()
    {
        bool last = clickCount == Ledges.Length - 1;
        PlaySound(2);
        legAnim.Trigger($"{clickCount + 1}");
        bloodAnim.Trigger("1");
        var view = last ? null : MoveView(Ledges[clickCount]);
        yield return Wait.Seconds(last ? LastSlipSeconds : SlipSeconds);
        view?.Kill();
        SetBack();
    }

    Tween MoveView(Ledge stage) => this.Tween(smoothSpeed, () =>
    {
        var (size, height) = (cam.Size, cam.Object.WorldAt.Y);
        return share => Look(size + (stage.Size - size) * share, height + (stage.Height - height) * share);
    });

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (patrol.Count != Ledges.Length) yield return $"there are {Ledges.Length} stages, and {patrol.Count} marked places";
    }
}
