using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Buttons to be pressed in one order. A wrong press clears all, and is no first press.</summary>
public class OrderedClick : PuzzleFamily
{
    Tween? nod;

    public List<Button> buttons = [];

    /// <summary>The numbers of the buttons in the right order; without any, they are pressed as they are listed.</summary>
    public List<int> correctSequence = [];

    /// <summary>One comes on with each right press.</summary>
    public List<SceneObject> Lamps = [];

    /// <summary>For each button what shows that it is among the right presses so far.</summary>
    [AsLongAs(nameof(buttons))]
    public List<SceneObject> Glows = [];

    /// <summary>How many presses have been right so far.</summary>
    public int currentGlowIndex { get; private set; }

    public bool IsComplete => currentGlowIndex == Wanted.Count;

    /// <summary>The number of the first button.</summary>
    protected virtual int CountsFrom => 0;

    /// <summary>The order that is asked for now; with fewer lamps than numbers, the lamps say where it ends.</summary>
    protected virtual IReadOnlyList<int> Wanted
    {
        get
        {
            var order = correctSequence.Count > 0 ? correctSequence : Enumerable.Range(CountsFrom, buttons.Count);
            return Lamps.Count > 0 ? [.. order.Take(Lamps.Count)] : [.. order];
        }
    }

    private protected override (string, string) Effects => ("button", "piece_snaps_in");

    protected override bool PressSoundsOn => true;
    protected override bool IsSolved => IsComplete;

    /// <summary>Whether a button takes a press now.</summary>
    protected virtual bool Takes(int number) => true;

    /// <summary>Answers a press, right or wrong.</summary>
    protected virtual void Pressed(int number)
    {
        Sound(PuzzleSound.Press);
        nod?.Finish();
        nod = buttons.ElementAtOrDefault(number - CountsFrom)?.Object.Punch(-0.08f, 0.25f);
    }

    /// <summary>A press was right, and the puzzle is about to be judged.</summary>
    protected virtual void Advanced(int number) => Sound(PuzzleSound.Move);

    /// <summary>A press was wrong, and all is cleared.</summary>
    protected virtual void Missed(int number) => Refuse(buttons.ElementAtOrDefault(number - CountsFrom)?.Object);

    /// <summary>Shows how far the player has come, each time that changes.</summary>
    protected virtual void ShowProgress()
    {
        Lamps.ShowFirst(currentGlowIndex);
        foreach (var (place, glow) in Glows.Index()) glow.Shown = IsAmongRight(place + CountsFrom);
    }

    protected bool IsAmongRight(int number) => Wanted.Take(currentGlowIndex).Contains(number);

    protected override void SetUp()
    {
        foreach (var (place, button) in buttons.Index()) Bind(button, () => Press(place + CountsFrom));
    }

    protected override void SetBack() => Count(0);
    protected override void LayOutSolved() => Count(Wanted.Count);

    /// <summary>Lets so many presses count as right.</summary>
    protected void Count(int right)
    {
        currentGlowIndex = right;
        ShowProgress();
    }

    public void Press(int number)
    {
        if (!MayAct() || !Takes(number)) return;
        Pressed(number);
        if (IsComplete) return;
        bool right = number == Wanted[currentGlowIndex];
        Count(right ? currentGlowIndex + 1 : 0);
        if (right) Advanced(number);
        else Missed(number);
        Settle();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Wanted.Count == 0) yield return "there is nothing to press";
        if (Lamps.Count > Wanted.Count) yield return $"there are {Lamps.Count} lamps for {Wanted.Count} presses";
        foreach (int number in Wanted.Where(number => buttons.Count > 0 && buttons.ElementAtOrDefault(number - CountsFrom) is null).Distinct())
            yield return $"there is no button {number}: they count from {CountsFrom}";
    }
}
