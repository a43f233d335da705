using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_399;

/// <summary>A sea creature on the telegraph, and how many arms, legs or tusks it has.</summary>
public sealed class AlienDetails
{
    public int alienId;
    public required Image alienSprite;

    /// <summary>Burns once it is counted.</summary>
    public SceneObject? Lamp;
}

/// <summary>The ship's telegraph: its lever counts from 2 to 6, and its bell takes the count for one creature after the other.</summary>
public sealed class AlienWatchSolving : PuzzleFamily
{
    const int Least = 2, Most = 6, Figures = 3;
    const float NotchDegrees = 36;

    Tween? swing, nod;

    public required Picture numberImage, AlienImge;
    public required Button TurnButton, CheckButton;

    /// <summary>Stands upright at the middle number.</summary>
    public required SceneObject Lever;

    /// <summary>The numbers on the dial, from the least: a tap on one brings the lever there.</summary>
    public List<Button> NumberButtons = [];

    public List<Image> numberSprites = [];
    public List<AlienDetails> allAlienDetails = [];

    public int number { get; private set; } = Least;
    public int currentAlienCount { get; private set; }

    protected override float EndSeconds => 0;
    protected override bool IsSolved => currentAlienCount == Figures;

    protected override void SetUp()
    {
        Bind(TurnButton, TurnWatch);
        Bind(CheckButton, CheckAlien);
        foreach (var (place, button) in NumberButtons.Index()) Bind(button, () => TurnTo(Least + place));
        foreach (var button in NumberButtons.Append(TurnButton)) Grip.Of(button.Object, _ => MayAct(), Pull, release: null);
    }

    protected override void SetBack() => Show(0, Least);
    protected override void LayOutSolved() => Show(Figures, allAlienDetails[Figures - 1].alienId);

    public void TurnWatch() => TurnTo(number);

    // The number that the lever stands on is under the lever, and a tap on the lever moves it on.
    void TurnTo(int wanted)
    {
        if (!MayAct()) return;
        Sound(PuzzleSound.Move);
        int next = number == Most ? Least : number + 1;
        Show(currentAlienCount, wanted == number ? next : wanted);
    }

    // The lever goes along to the number that the pointer is nearest to.
    void Pull(PointerEvent e)
    {
        if (e.Dragged is null) return;
        var way = e.World - Lever.WorldAt;
        float notches = MathF.Atan2(way.X, way.Y) * 180 / MathF.PI / NotchDegrees;
        int pulled = Math.Clamp((Least + Most) / 2 + (int)MathF.Round(notches), Least, Most);
        if (pulled == number) return;
        Sound(PuzzleSound.Move);
        Show(currentAlienCount, pulled);
    }

    public void CheckAlien()
    {
        if (!MayAct()) return;
        nod?.Finish();
        if (number != allAlienDetails[currentAlienCount].alienId)
        {
            nod = AlienImge.Object.ShakeTurn(8, 0.4f);
            return;
        }
        Sound(PuzzleSound.Press);
        nod = AlienImge.Object.Punch(0.15f, 0.3f);
        Show(currentAlienCount + 1, currentAlienCount + 1 == Figures ? number : Least);
        Settle();
    }

    void Show(int counted, int shown)
    {
        (currentAlienCount, number) = (counted, shown);
        AlienImge.Image = allAlienDetails[Math.Min(counted, Figures - 1)].alienSprite;
        numberImage.Image = numberSprites[shown - Least];
        foreach (var (place, creature) in allAlienDetails.Index()) creature.Lamp?.Shown = place < counted;
        swing?.Finish();
        swing = Lever.TurnTo(((Least + Most) / 2 - shown) * NotchDegrees, 0.15f);
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (allAlienDetails.Count < Figures) yield return $"it needs {Figures} figures";
        if (numberSprites.Count != Most - Least + 1) yield return $"it needs a picture for each number from {Least} to {Most}";
        if (allAlienDetails.Exists(creature => creature.alienId is < Least or > Most)) yield return "a figure has a number that the lever can't show";
    }
}
