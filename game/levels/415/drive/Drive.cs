using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>The drive. Zeza says which way, and the sign that agrees leads on; any other leads back.</summary>
public sealed class Manager : PuzzleFamily
{
    const int Ways = 4;
    const float InTheDark = 0.45f, StartSeconds = 0.5f;

    readonly List<MovingArrow> movingArrows = [];
    readonly List<Vec> places = [];
    float elapsed;
    bool isUnderWay;

    /// <summary>The places, in the order in which the signs pass them.</summary>
    public required List<ArrowSlot> Slots;

    // By direction: right, up, left, down.
    public required List<SceneObject> Indicators;
    public required List<Image> Sprites;

    /// <summary>How far they have come; its maximum is the landing stage.</summary>
    public required Slider slider;

    /// <summary>The car leaps on with each right turn.</summary>
    public Animator? carAnimator;

    /// <summary>The time from one place to the next.</summary>
    public float moveDuration = 0.5f;

    /// <summary>The way that Zeza calls, or -1 before her first call.</summary>
    public int diraction { get; private set; } = -1;

    protected override bool IsSolved => slider.Value == slider.Maximum;

    protected override void SetUp()
    {
        foreach (var slot in Slots)
        {
            var arrow = new MovingArrow { Object = slot.Arrow };
            movingArrows.Add(arrow);
            places.Add(slot.Arrow.At);
            slot.Arrow.Get<Button>()!.Pressed += () => checkButtonClick(arrow);
            Turn(arrow);
        }
    }

    protected override void SetBack()
    {
        foreach (var (slot, arrow) in movingArrows.Index()) arrow.Slot = slot;
        (elapsed, slider.Value) = (0, 0);
        Place();
        if (isUnderWay) updatepos();
    }

    // There is a moment to look around first.
    protected override void OnStarted() => After(StartSeconds, () =>
    {
        isUnderWay = true;
        updatepos();
    });

    protected override void LayOutSolved() => slider.Value = slider.Maximum;

    void Turn(MovingArrow arrow)
    {
        arrow.diraction = Stage.Chance.Next(Ways);
        arrow.Object.Get<Picture>()!.Image = Sprites[arrow.diraction];
    }

    /// <summary>Calls another way than before.</summary>
    void updatepos()
    {
        int[] others = [.. Enumerable.Range(0, Ways).Where(way => way != diraction)];
        diraction = Stage.Chance.GetItems(others, 1)[0];
        Indicators.ShowOnly(diraction);
        Sound(PuzzleSound.Press);
    }

    protected override void OnFrame()
    {
        if (!isUnderWay || IsSkipped) return;
        for (elapsed += Stage.Time.Delta; elapsed >= moveDuration; elapsed -= moveDuration)
            foreach (var arrow in movingArrows)
            {
                arrow.Slot = (arrow.Slot + 1) % Slots.Count;
                if (Slots[arrow.Slot].isLastObject) Turn(arrow);
            }
        Place();
    }

    void Place()
    {
        foreach (var arrow in movingArrows)
        {
            arrow.Object.At = Vec.Lerp(places[arrow.Slot], places[(arrow.Slot + 1) % places.Count], elapsed / moveDuration);
            arrow.Object.Shown = !Slots[arrow.Slot].isLastObject;
            bool isLit = Slots[arrow.Slot].isClickable;
            arrow.Object.Alpha = isLit ? 1 : InTheDark;
            arrow.Object.Get<Picture>()!.TakesHits = isLit;
        }
    }

    void checkButtonClick(MovingArrow arrow)
    {
        if (!Slots[arrow.Slot].isClickable || !MayAct()) return;
        arrow.Object.Punch(-0.2f, 0.2f, 1);
        if (arrow.diraction == diraction)
        {
            slider.Value++;
            Sound(PuzzleSound.Move);
            carAnimator?.Trigger("attack");
            CheckWin();
            updatepos();
        }
        else
        {
            slider.Value--;
            Sound(PuzzleSound.Wrong);
        }
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Slots.Count(slot => slot.isLastObject) != 1) yield return "one place is the last of the round";
        if (!Slots.Exists(slot => slot.isClickable)) yield return "no sign can be tapped anywhere";
        if (Indicators.Count != Ways || Sprites.Count != Ways) yield return $"there are {Ways} ways";
    }
}
