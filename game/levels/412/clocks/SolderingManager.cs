using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_412.SolderingSolving;

/// <summary>The wires of the two alarm clocks at the sluice, to be soldered in order. The first wrong one ends in a cold shower.</summary>
public sealed class SolderingManager : PuzzleFamily
{
    // In world units. The iron hangs above the pointer, so that its tip can be seen.
    const float Above = 2, Reach = 0.3f;

    const float HomeSeconds = 0.2f, SolderSeconds = 0.4f, BendSeconds = 0.2f, ShowerSeconds = 0.5f;
    const float Bend = -10;

    readonly List<int> soldered = [];
    Grip grip = null!;
    Vec home;
    Tween? wayHome;

    public required List<SceneObject> Points;

    [AsLongAs(nameof(Points))]
    public required List<SceneObject> Wires, WinWires;

    /// <summary>The points in the order in which they want to be soldered.</summary>
    [AsLongAs(nameof(Points))]
    public required List<int> WinIndices;

    /// <summary>The iron; it lies where its tip is.</summary>
    public required SceneObject PieceScript;

    public required SceneObject SolderingParent, Explosion;

    /// <summary>The key of what is said when the iron is only tapped, or misses.</summary>
    public string Tip = "";

    public required SceneObject Tick1SmallPin, Tick1BigPin, Tick2SmallPin, Tick2BigPin;

    public SolderingManager() => CanPlay = false;

    protected override bool BeginsAnew => true;
    protected override bool IsSolved => soldered.SequenceEqual(WinIndices);

    protected override void SetUp()
    {
        home = PieceScript.At;
        grip = Grip.Of(PieceScript, Take, Hold, Release);
    }

    protected override void SetBack()
    {
        grip.Drop();
        wayHome?.Kill();
        soldered.Clear();
        Wires.ForEach(wire =>
        {
            wire.Turn = 0;
            wire.Show();
        });
        WinWires.ForEach(wire => wire.Hide());
        PieceScript.At = home;
        PieceScript.Show();
        SolderingParent.Hide();
        Explosion.Hide();
    }

    protected override void LayOutSolved()
    {
        SetBack();
        for (int point = 0; point < Points.Count; point++) ShowSoldered(point);
    }

    // The drop of solder tells the player that this one holds.
    void ShowSoldered(int point)
    {
        Wires[point].Hide();
        WinWires[point].Show();
    }

    // The hands of both clocks run once they listen.
    protected override void OnFrame()
    {
        if (IsLocked) return;
        Tick1SmallPin.Turn = Tick2SmallPin.Turn = (float)(Stage.Time.Now / 2 % 1 * 360);
        Tick1BigPin.Turn = Tick2BigPin.Turn = (float)(Stage.Time.Now / 0.5 % 1 * 360);
    }

    bool Take(PointerEvent e)
    {
        if (!MayAct()) return false;
        Sound(PuzzleSound.Press);
        wayHome?.Kill();
        PieceScript.WorldAt = e.World;
        return true;
    }

    void Hold(PointerEvent e)
    {
        if (e.Dragged is not null && CanPlay) PieceScript.WorldAt = e.World + new Vec(0, Above);
    }

    void Release(PointerEvent e)
    {
        Hold(e);
        if (e.Dragged is not null && Open(PieceScript.WorldAt) is { } point)
        {
            Play(Solder(point));
            return;
        }
        BaseLevelManager.ShowAlphaText(Tip);
        GoHome();
    }

    /// <summary>The first wire within reach that isn't soldered yet.</summary>
    int? Open(Vec place)
    {
        foreach (var (number, point) in Points.Index())
            if (!soldered.Contains(number) && Vec.Distance(point.WorldAt, place) < Reach) return number;
        return null;
    }

    void GoHome() => wayHome = this.Together(HomeSeconds, (PieceScript, home));

    IEnumerator Solder(int point)
    {
        Sound(PuzzleSound.Move);
        SolderingParent.WorldAt = Points[point].WorldAt;
        SolderingParent.Show();
        PieceScript.Hide();
        yield return Wait.Seconds(SolderSeconds);
        yield return Wires[point].TurnTo(Bend, BendSeconds);
        ShowSoldered(point);
        SolderingParent.Hide();
        PieceScript.Show();
        soldered.Add(point);
        GoHome();
        if (!soldered.SequenceEqual(WinIndices.Take(soldered.Count))) yield return Shower();
    }

    IEnumerator Shower()
    {
        Sound(PuzzleSound.Wrong);
        Explosion.Show();
        yield return Wait.Seconds(ShowerSeconds);
        if (Object.ShownInScene) BaseLevelManager.ZoomShotManager.CloseCurrentZoomShot();
    }
}
