using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_407;

/// <summary>The ball machine: balls come in a fixed order, and the player says into which tube the next one falls. After a wrong one nothing counts until it is emptied.</summary>
public sealed class CoinMove : PuzzleFamily
{
    const float FallSeconds = 0.5f;

    readonly List<SceneObject> fallen = [];
    readonly List<Vec> places = [];

    /// <summary>Column after column, each from the bottom up.</summary>
    public required List<BallGrid> grid;

    /// <summary>For each column what the player taps.</summary>
    public required List<Button> Columns;

    /// <summary>Where a ball begins to fall into each column.</summary>
    [AsLongAs(nameof(Columns))]
    public required List<SceneObject> upPoints;

    /// <summary>The balls in their order; the last one comes first, and after the first the last one again.</summary>
    public required List<Template> colorBalls;

    /// <summary>The little wheel: shows the next ball in the first place, and those after it in the others.</summary>
    [AsLongAs(nameof(colorBalls))]
    public required List<SceneObject> CollorOrder;

    /// <summary>Holds the balls that have fallen.</summary>
    public required SceneObject spownParent;

    /// <summary>Empties the machine.</summary>
    public required Button Lever;

    /// <summary>So many right balls win.</summary>
    public int WinValue = 9;

    /// <summary>The right balls since the machine was emptied.</summary>
    public int WinIndex { get; private set; }

    /// <summary>No ball lies wrong yet.</summary>
    public bool isWIn { get; private set; } = true;

    int Rows => grid.Count / Columns.Count;

    private protected override (string, string) Effects => ("button", "ball_rolls");

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => IsSkipped ? 0 : 1;
    protected override bool IsSolved => WinIndex >= WinValue;

    protected override void SetUp()
    {
        places.AddRange(CollorOrder.Select(ball => ball.At));
        foreach (var (column, button) in Columns.Index()) Bind(button, () => Drop(column));
        Bind(Lever, () =>
        {
            if (!MayGoOn()) return;
            Sound(PuzzleSound.Press);
            Restart();
        });
    }

    protected override void SetBack()
    {
        (WinIndex, isWIn) = (0, true);
        fallen.ForEach(ball => ball.Destroy());
        fallen.Clear();
        grid.ForEach(slot => slot.isFilled = false);
        ShowOrder();
    }

    protected override void LayOutSolved()
    {
        SetBack();
        foreach (var slot in grid)
        {
            var wanted = colorBalls.Find(ball => TagOf(ball) == slot.WinTag)!;
            fallen.Add(wanted.Copy(spownParent, made => made.WorldAt = slot.point.WorldAt));
            slot.isFilled = true;
        }
    }

    // The n-th ball that falls is the n-th from the end.
    Template Next => colorBalls[^(fallen.Count % colorBalls.Count + 1)];

    void ShowOrder()
    {
        foreach (var (place, ball) in CollorOrder.Index()) ball.At = PlaceOf(place);
    }

    // Each ball of the wheel has moved on by one place for every ball that fell.
    Vec PlaceOf(int ball) => places[(ball - fallen.Count % places.Count + places.Count) % places.Count];

    // Nobody waits for a ball that falls, unless it is the one that wins.
    bool MayGoOn() => MayAct() || IsBusy && !IsSolved;

    void Drop(int column)
    {
        if (!MayGoOn()) return;
        if (grid.Skip(column * Rows).Take(Rows).FirstOrDefault(slot => !slot.isFilled) is not { } free)
        {
            Flinch(Columns[column].Object);
            return;
        }
        free.isFilled = true;
        var ball = Next.Copy(spownParent, made => made.WorldAt = upPoints[column].WorldAt);
        ShowOrder(); // The wheel's last turn may be under way.
        fallen.Add(ball);
        isWIn &= ball.Get<Ballzz>()!.Tag == free.WinTag;
        if (isWIn) WinIndex++;
        Play(Fall(ball, free));
    }

    IEnumerator Fall(SceneObject ball, BallGrid slot)
    {
        Sound(PuzzleSound.Move);
        Vec[] from = [.. CollorOrder.Select(shown => shown.At)];
        var top = ball.WorldAt;
        yield return this.Tween(FallSeconds, () => share =>
        {
            ball.WorldAt = Vec.Lerp(top, slot.point.WorldAt, share * share);
            foreach (var (place, shown) in CollorOrder.Index()) shown.At = Vec.Lerp(from[place], PlaceOf(place), share);
        });
    }

    static string TagOf(Template ball) => ball.Name;

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Columns.Count == 0 || grid.Count % Columns.Count != 0) yield return "all columns need as many places";
        if (WinValue > grid.Count) yield return $"there are only {grid.Count} places for the {WinValue} right balls that win";
    }
}
