using System.Collections;
using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_400;

/// <summary>The noise map: its districts are inked one after the other, and no two neighbours may look alike.</summary>
public sealed class L5QivPuzz1Manager : PuzzleFamily
{
    const int Regions = 31;
    const float FillSeconds = 1, TurnSeconds = 0.5f;

    // Moss, madder and heather, as the pots have them.
    static readonly Colour[] Inks = [new(0.44f, 0.6f, 0.35f), new(0.75f, 0.35f, 0.27f), new(0.54f, 0.42f, 0.66f)];
    static readonly Colour Resting = new(0.55f, 0.5f, 0.5f);

    /// <summary>The districts in their order. Each shows its outline; its first child is the ink, and lists the inks of its neighbours.</summary>
    public List<SceneObject> colorOrders = [];

    /// <summary>Lie over the inks, for who can't tell the colours apart.</summary>
    [AsLongAs(nameof(colorOrders))]
    public List<Picture> Patterns = [];

    public List<Button> colorButtons = [];

    [AsLongAs(nameof(colorButtons))]
    public List<Image> Stamps = [];

    /// <summary>Stands on the district whose turn it is.</summary>
    public required SceneObject Pin;

    /// <summary>The finished map, for who hasn't inked it just now.</summary>
    public required SceneObject ansObj;

    /// <summary>Two neighbours would look alike, and the map is wiped.</summary>
    public SceneEvent OnClash = new();

    /// <summary>How many districts are inked.</summary>
    public int stageCount { get; private set; }

    protected override bool IsSolved => stageCount == Regions;

    static Picture InkOf(SceneObject region) => region.Children[0].Get<Picture>()!;
    static List<SceneObject> Around(SceneObject region) => region.Children[0].Get<L5QivPuzzCol>()?.surroundings ?? [];

    protected override void SetUp()
    {
        foreach (var (ink, button) in colorButtons.Index()) Bind(button, () => ColorFill(ink));
    }

    protected override void SetBack()
    {
        stageCount = 0;
        foreach (var (region, pattern) in colorOrders.Zip(Patterns))
        {
            region.Get<Picture>()!.Colour = region == colorOrders[0] ? Colour.White : Colour.Clear;
            InkOf(region).Colour = pattern.Colour = Colour.Clear;
        }
        Pin.At = colorOrders[0].At;
        TintPots(Colour.White);
    }

    // The pots are dark as long as they would take no tap.
    void TintPots(Colour tint) => colorButtons.ForEach(pot => pot.Object.Get<Picture>()!.Colour = tint);

    protected override void LayOutSolved()
    {
        SetBack();
        ansObj.Show();
    }

    protected override void ShowWon()
    {
        base.ShowWon();
        Pin.Hide();
    }

    void ColorFill(int ink)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Press);
        TintPots(Resting);
        if (Around(colorOrders[stageCount]).Exists(other => other.Get<Picture>()!.Colour == Inks[ink])) Wipe();
        else Play(Fill(ink));
    }

    IEnumerator Fill(int ink)
    {
        var (paint, pattern) = (InkOf(colorOrders[stageCount]), Patterns[stageCount]);
        pattern.Image = Stamps[ink];
        yield return this.Tween(FillSeconds, () => Soak).With(Ease.Linear);
        paint.Colour = Inks[ink];
        if (++stageCount == Regions)
        {
            yield return Wait.Seconds(TurnSeconds); // It rests for as long as after any other.
            yield break;
        }
        var (next, from) = (colorOrders[stageCount], Pin.At);
        yield return this.Tween(TurnSeconds, () => MoveOn);
        TintPots(Colour.White);

        void Soak(float share)
        {
            paint.Colour = Colour.Lerp(Colour.Clear, Inks[ink], share);
            pattern.Colour = Colour.White.WithAlpha(share);
        }

        void MoveOn(float share)
        {
            next.Get<Picture>()!.Colour = Colour.White.WithAlpha(share);
            Pin.At = Vec.Lerp(from, next.At, share);
        }
    }

    void Wipe()
    {
        Sound(PuzzleSound.Wrong);
        OnClash.Raise();
        SetBack();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (colorOrders.Count != Regions) yield return $"the map needs {Regions} districts";
        if (colorButtons.Count != Inks.Length) yield return $"the map needs {Inks.Length} colorButtons";
        foreach (var region in colorOrders.Where(region => region.Children.Count == 0 || Around(region).Count == 0)) yield return $"{region.Name} has no neighbours";
    }
}
