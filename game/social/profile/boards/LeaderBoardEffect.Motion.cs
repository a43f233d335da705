using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

// The two lists of the panel, and how the first one is presented: its rows pop up, and the player's own climbs past them.
public sealed partial class LeaderBoardEffect : IPressable
{
    const float Step = 76, OthersScale = 0.9f;

    public float scaleDuration = 0.3f, scrollDuration = 1, moveDuration = 2;
    public required ScrollView scrollRect;
    public required SceneObject Everybody, Friends;

    bool wasOpen;

    /// <param name="tab">0 everybody, 1 friends.</param>
    public void ShowTab(int tab)
    {
        (Everybody.Shown, Friends.Shown) = (tab == 0, tab == 1);
        Arrange();
        scrollRect.VerticalPlace = 1;
    }

    // Everything at rest, which also ends a presentation.
    void Arrange()
    {
        StopRoutines();
        var rows = Everybody.Shown ? scoreBoardObjects : scoreBoardObjectsFriends;
        foreach (var (index, row) in rows.Index()) (row.Object.At, row.Object.Scale) = (PlaceOf(index), Vec.One * ScaleOf(row));
        scrollRect.Content!.Size = new Vec(scrollRect.Content.Size.X, Step * (rows.FindLastIndex(row => row.Object.Shown) + 1));
        scrollRect.KeepInView();
    }

    static Vec PlaceOf(int row) => new(0, -Step * (row + 0.5f));
    float ScaleOf(ScoreRow row) => row == scoreBoardObjects[0] ? 1 : OthersScale;

    // Each time the panel opens.
    protected override void OnFrame()
    {
        if (wasOpen == scrollRect.Active) return;
        wasOpen = scrollRect.Active;
        Arrange();
        if (wasOpen && Everybody.Shown) StartRoutine(Presentation());
    }

    // Who touches the panel wants to read it.
    void IPressable.OnPress(PointerEvent e) => Arrange();

    IEnumerator Presentation()
    {
        Climb(0);
        yield return ScaleIn();
        if (scrollRect.Hidden.Y > 0) yield return ScrollTo(0);
        Scrolltotop();
        yield return MoveToTop();
    }

    // What the presentation is made of, each by itself.
    public void ScaleInCoroutine() => StartRoutine(ScaleIn());
    public void ScrollTillEnd() => StartRoutine(ScrollTo(0));
    public void Scrolltotop() => StartRoutine(ScrollTo(1));
    public void MoveObj() => StartRoutine(MoveToTop());

    List<ScoreRow> ShownRows => scoreBoardObjects.FindAll(row => row.Object.Shown);

    IEnumerator ScaleIn()
    {
        var rows = ShownRows;
        foreach (var row in rows) row.Object.Scale = Vec.Zero;
        foreach (var row in rows)
            yield return Blend(scaleDuration, t => row.Object.Scale = Vec.One * t * ScaleOf(row));
    }

    IEnumerator ScrollTo(float place)
    {
        float start = scrollRect.VerticalPlace;
        yield return Blend(scrollDuration, t => scrollRect.VerticalPlace = float.Lerp(start, place, t));
    }

    IEnumerator MoveToTop()
    {
        yield return Blend(moveDuration, Climb);
    }

    // The player's own row on its way from the last place to the first; whom it has passed steps down.
    void Climb(float t)
    {
        var rows = ShownRows;
        int last = Math.Max(0, rows.Count - 1);
        scoreBoardObjects[0].Object.At = Vec.Lerp(PlaceOf(last), PlaceOf(0), t);
        foreach (var (index, row) in rows.Skip(1).Index())
            row.Object.At = Vec.Lerp(PlaceOf(index), PlaceOf(index + 1), Math.Clamp(index + 1 - (1 - t) * last, 0, 1));
    }

    Wait Blend(float seconds, Action<float> set)
    {
        double begun = Stage.Time.RealNow;
        return Wait.Until(() =>
        {
            float t = Math.Min(1, (float)(Stage.Time.RealNow - begun) / seconds);
            set(t);
            return t >= 1;
        });
    }
}
