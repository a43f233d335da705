using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_413;

/// <summary>Four knobs, each of which hums its own picture into the sand. The last in the list is the right one.</summary>
public sealed class WaveSolving_413 : PuzzleFamily
{
    const float DrawSeconds = 0.6f;

    Tween? drawing;

    public List<Button> Knobs = [];

    /// <summary>The picture and the note of each knob.</summary>
    [AsLongAs(nameof(Knobs))] public List<SceneObject> Waves = [];
    [AsLongAs(nameof(Knobs))] public List<Clip> Notes = [];

    public required SceneObject RedLight, GreenLight;

    /// <summary>The knob that was turned last, or -1.</summary>
    public int Playing { get; private set; } = -1;

    protected override bool IsSolved => Playing == Knobs.Count - 1;

    protected override void SetUp()
    {
        foreach (var (knob, button) in Knobs.Index()) Bind(button, () => Turn(knob));
    }

    protected override void SetBack() => Show(-1);
    protected override void LayOutSolved() => Show(Knobs.Count - 1);

    void Turn(int knob)
    {
        if (!MayAct()) return;
        Stage.Mixer.Play(Notes[knob]);
        Knobs[knob].Object.Punch(-0.08f, 0.25f);
        drawing?.Finish();
        Show(knob);
        var wave = Waves[knob];
        wave.Scale = new Vec(0.5f, 0.5f);
        drawing = wave.ScaleTo(new Vec(1, 1), DrawSeconds).With(Ease.OutQuad);
        Settle();
    }

    protected override void OnDisabled()
    {
        drawing?.Finish();
        base.OnDisabled();
    }

    void Show(int knob)
    {
        Playing = knob;
        foreach (var (place, wave) in Waves.Index())
        {
            wave.Shown = place == knob;
            wave.Scale = new Vec(1, 1);
        }
        (RedLight.Shown, GreenLight.Shown) = (!IsSolved, IsSolved);
    }
}
