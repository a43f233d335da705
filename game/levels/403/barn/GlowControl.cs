using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_403;

/// <summary>The lock of the sliding doors: shapes open three shutters, then a light wanders past five pairs of signs to three rings.</summary>
public sealed class GlowControl : DragToTarget
{
    const float SlideSeconds = 1, SlideHeight = 720, WonSeconds = 0.2f;

    Vec[] shut = [];

    /// <summary>The shutter that each shape opens.</summary>
    [AsLongAs(nameof(Pieces))] public List<SceneObject> DoorSlides = [];

    /// <summary>The light of each pair of signs, and last that of the rings.</summary>
    public List<SceneObject> GlowSets = [];

    public List<ChangeSymbols> changeSymbols = [];
    public required CheckAllSymbolsSet checkAllSymbolsSet;

    /// <summary>How many parts are solved: the light stands at the next one.</summary>
    public int countglow { get; private set; }

    protected override bool IsSolved => countglow == GlowSets.Count;

    protected override float EndSeconds => IsSkipped ? 2.1f : WonSeconds;

    bool AreDoorsOpen => DoorSlides.TrueForAll(door => !door.Shown);

    protected override void SetUp()
    {
        base.SetUp();
        shut = [.. DoorSlides.Select(door => door.At)];
        foreach (var (place, pair) in changeSymbols.Index())
            foreach (var wheel in pair.Wheels) Bind(wheel.Button, () => Act(place, () => TurnWheel(wheel)));
        foreach (var (ring, button) in checkAllSymbolsSet.setsToCheck.Index()) Bind(button, () => Act(changeSymbols.Count, () => TurnRing(ring)));
    }

    protected override void SetBack()
    {
        base.SetBack();
        DoorSlides.ForEach(Stage.Tweens.KillOf);
        foreach (var (door, place) in DoorSlides.Zip(shut))
        {
            door.At = place;
            door.Shown = true;
        }
        changeSymbols.ForEach(pair => pair.resetfun());
        checkAllSymbolsSet.SetBack();
        countglow = 0;
        ShowLight();
    }

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        DoorSlides.ForEach(Stage.Tweens.KillOf);
        DoorSlides.ForEach(door => door.Hide());
        changeSymbols.ForEach(pair => pair.ShowSolved());
    }

    protected override void ShowWon() => GlowSets.ForEach(light => light.Show());

    // Not played as a move: the next shape may be taken while a shutter slides.
    protected override void Placed(DragPiece piece)
    {
        var door = DoorSlides[Pieces.IndexOf(piece)];
        PlaySound(2);
        door.MoveLocalTo(door.At + new Vec(0, SlideHeight), SlideSeconds).With(Ease.InCubic).Then(() => DoorsSlidedfun(door));
    }

    void DoorsSlidedfun(SceneObject door)
    {
        door.Hide();
        ShowLight();
        if (AreDoorsOpen) PlaySound(1);
    }

    void Act(int part, Action act)
    {
        if (!MayAct()) return;
        if (part == countglow && AreDoorsOpen) act();
        else Refuse(changeSymbols.ElementAtOrDefault(countglow)?.Object); // The part whose turn it is speaks up.
    }

    void TurnWheel(SymbolWheel wheel)
    {
        PlaySound(3);
        wheel.Show(wheel.currentidex + 1);
        CancelCalls(Wincondioncheckfun); // Or two quick taps would be judged twice.
        After(0.2f, Wincondioncheckfun);
    }

    void Wincondioncheckfun()
    {
        if (changeSymbols.ElementAtOrDefault(countglow) is not { IsRight: true } pair) return;
        pair.ShowSolved();
        GlowSet1Completed();
    }

    void TurnRing(int ring)
    {
        PlaySound(3);
        if (!checkAllSymbolsSet.Rotatefun(ring)) return;
        if (checkAllSymbolsSet.IsDone) GlowSet1Completed();
        else PlaySound(1);
    }

    void GlowSet1Completed()
    {
        PlaySound(1);
        countglow++;
        ShowLight();
        Settle();
    }

    void ShowLight()
    {
        foreach (var (place, light) in GlowSets.Index()) light.Shown = place == countglow && AreDoorsOpen;
        foreach (var (place, pair) in changeSymbols.Index()) pair.ScrollObj.Shown = place == countglow && AreDoorsOpen;
    }
}
