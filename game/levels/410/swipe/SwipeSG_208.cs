using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_410.Swipe;

/// <summary>A wooden dial that turns, and plugs that are swiped from hollow to hollow while it stands in line with the board.</summary>
public sealed class SwipeSG_208 : PuzzleFamily
{
    const float RestSeconds = 0.5f, GlideSeconds = 0.5f;

    // Between two thirds of a turn the hollows of the dial look the other way.
    const float InLine = 120;

    readonly List<Grip> grips = [];

    // From the dial to the pointer that turns it, or nothing until that has moved on and the dial has come to rest.
    float? bearing;

    /// <summary>Turns, with all hollows below it.</summary>
    public required SceneObject Dial;

    public required List<ColSG0_464> colSG0_464;
    public required List<SwiperTiles_464> swiperTiles_464s;

    /// <summary>Degrees from one rest of the dial to the next.</summary>
    public float snapAngle = 30;

    /// <summary>The shortest swipe, in canvas units.</summary>
    public float swipeThreshold = 50;

    /// <summary>How far the next hollow may be, in world units.</summary>
    public float RayDistanse = 1.5f;

    // What is said by its key when the dial is tapped, and when a plug is swiped while the dial stands askew.
    public string TappedText = "";
    public string AskewText = "";

    protected override bool BeginsAnew => true;
    protected override float EndSeconds => IsSkipped ? 1.5f : 0.5f;
    protected override bool IsSolved => swiperTiles_464s.TrueForAll(tile => tile.ISwin);

    // Until its clue is read only the dial stands fast.
    bool MaySwipe => IsLocked ? !IsPaused && !IsMoving && !IsWin : CanPlay;

    protected override void SetUp()
    {
        grips.Add(Grip.Of(Dial, TakeDial, Turn, LetGo));
        foreach (var tile in swiperTiles_464s) grips.Add(Grip.Of(tile.Object, _ => (IsLocked ? MaySwipe : MayAct()) || IsBusy, null, e => Swiped(tile, e.At - e.PressedAt)));
    }

    protected override void SetBack() => LayOut(tile => tile.Initial);

    protected override void LayOutSolved()
    {
        if (IsSkipped && Object.ShownInScene) StartRoutine(GoHome());
        else LayOut(tile => tile.Final);
    }

    // Who skips it sees the dial turn home, and then the plugs go where they belong.
    IEnumerator GoHome()
    {
        grips.ForEach(grip => grip.Drop());
        float from = MathF.IEEERemainder(Dial.Turn, 360);
        yield return this.Tween(RestSeconds, () => share => TurnTo(from * (1 - share)));
        foreach (var tile in swiperTiles_464s) tile.Current = tile.Final;
        yield return this.Together(GlideSeconds, [.. swiperTiles_464s.Select(tile => (tile.Object, tile.Object.Parent!.FromWorld(tile.Final.Object.WorldAt)))]);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (IsSkipped) LayOut(tile => tile.Final);
    }

    void LayOut(Func<SwiperTiles_464, ColSG0_464> placeOf)
    {
        grips.ForEach(grip => grip.Drop());
        foreach (var tile in swiperTiles_464s) tile.Current = placeOf(tile);
        TurnTo(0);
    }

    void TurnTo(float angle)
    {
        Dial.Turn = angle;
        foreach (var tile in swiperTiles_464s)
        {
            tile.Object.WorldAt = tile.Current.Object.WorldAt;
            tile.Object.Turn = TurnIn(tile.Current);
        }
    }

    // A plug settles into the dial's own grain, and upright into the board.
    float TurnIn(ColSG0_464 hollow) => hollow.Object.Parent == Dial ? Dial.Turn : 0;

    float BearingOf(PointerEvent e) => (e.World - Dial.WorldAt).Angle;

    bool TakeDial(PointerEvent e)
    {
        bearing = null;
        return MayAct() || IsBusy; // What is taken too early counts once everything has come to rest.
    }

    void Turn(PointerEvent e)
    {
        if (!CanPlay || e.Dragged is null) return;
        if (bearing is null)
        {
            Sound(PuzzleSound.Press);
            bearing = BearingOf(e) - Dial.Turn;
        }
        TurnTo(BearingOf(e) - bearing.Value);
    }

    void LetGo(PointerEvent e)
    {
        if (e.Dragged is null) BaseLevelManager.ShowAlphaText(TappedText);
        if (bearing is null) return;
        TurnTo(MathF.Round(Dial.Turn / snapAngle) * snapAngle);
        KeepHandsOff(RestSeconds);
    }

    void Swiped(SwiperTiles_464 tile, Vec way)
    {
        if (!MaySwipe || way.Length < swipeThreshold) return;
        if (MathF.Abs(MathF.IEEERemainder(Dial.Turn, InLine)) > 1)
        {
            Refuse(tile.Object);
            BaseLevelManager.ShowAlphaText(AskewText);
            return;
        }
        Sound(PuzzleSound.Move);
        if (Next(tile, way) is { } hollow) Play(Glide(tile, hollow));
        else Refuse(tile.Object);
    }

    // What can't move only shakes.
    protected override PuzzleSound? Silent => PuzzleSound.Wrong;

    /// <summary>The free hollow to which a swipe takes a plug, or none: there are six ways, and none of them leads sideways.</summary>
    public ColSG0_464? Next(SwiperTiles_464 tile, Vec way)
    {
        float heading = MathF.Round(way.Angle / 45) * 45;
        if (MathF.Abs(MathF.IEEERemainder(heading, 180)) < 1) return null;
        Vec WayTo(ColSG0_464 hollow) => hollow.Object.WorldAt - tile.Current.Object.WorldAt;
        return colSG0_464
            .Where(hollow => !swiperTiles_464s.Exists(other => other.Current == hollow) && WayTo(hollow).Length < RayDistanse)
            .Where(hollow => MathF.Abs(MathF.IEEERemainder(WayTo(hollow).Angle - heading, 360)) < 22.5f)
            .MinBy(hollow => WayTo(hollow).Length);
    }

    Tween Glide(SwiperTiles_464 tile, ColSG0_464 hollow)
    {
        var (thing, from, turned) = (tile.Object, tile.Object.WorldAt, tile.Object.Turn);
        tile.Current = hollow;
        float by = MathF.IEEERemainder(TurnIn(hollow) - turned, 360);
        return this.Tween(GlideSeconds, () => share =>
            (thing.WorldAt, thing.Turn) = (Vec.Lerp(from, hollow.Object.WorldAt, share), turned + by * share)).With(Ease.InOutSine);
    }

    // For scenes to bind. It begins anew in any case when its view is closed.
    public void Stop(bool iscan) => CanPlay = iscan;
    public void setdelaybool() { }
    public void IsclueViewd() { }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (swiperTiles_464s.TrueForAll(tile => tile.Initial == tile.Final)) yield return "it is solved from the start";
        if (swiperTiles_464s.Exists(tile => tile.Final.Object.Parent != Dial)) yield return "a plug belongs on the board, where nothing is won";
    }
}
