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

    Routine? presenting;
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
        presenting?.Stop();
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
        if (wasOpen && Everybody.Shown) presenting = StartRoutine(Presentation());
    }

    // Who touches the panel wants to read it.
    void IPressable.OnPress(PointerEvent e) => Arrange();

    IEnumerator Presentation()
    {
        var rows = scoreBoardObjects.FindAll(row => row.Object.Shown);
        var own = scoreBoardObjects[0].Object;
        var start = own.At = PlaceOf(Math.Max(0, rows.Count - 1));
        foreach (var (index, row) in rows.Skip(1).Index()) row.Object.At = PlaceOf(index);
        foreach (var row in rows) row.Object.Scale = Vec.Zero;
        foreach (var row in rows)
            yield return Blend(scaleDuration, t => row.Object.Scale = Vec.One * t * ScaleOf(row));
        if (scrollRect.Hidden.Y > 0) yield return Blend(scrollDuration, t => scrollRect.VerticalPlace = 1 - t);
        yield return Blend(moveDuration, t =>
        {
            own.At = Vec.Lerp(start, PlaceOf(0), t);
            float passed = (1 - t) * (rows.Count - 1);
            foreach (var (index, row) in rows.Skip(1).Index())
                row.Object.At = Vec.Lerp(PlaceOf(index), PlaceOf(index + 1), Math.Clamp(index + 1 - passed, 0, 1));
            scrollRect.VerticalPlace = Math.Min(1, t * moveDuration / scrollDuration);
        });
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
