using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_415;

/// <summary>The drive. Zeza says which way, and the sign that agrees leads on; any other leads back.</summary>
public sealed class Manager : PuzzleFamily
{
    const int Ways = 4;
    const float InTheDark = 0.45f;

    /// <summary>So long may a sign that agrees go by before it begins to shine, in seconds.</summary>
    const float Patience = 5;

    readonly List<MovingArrow> movingArrows = [];
    readonly List<Vec> places = [];
    float elapsed, waited;
    int lastLit;
    MovingArrow? shining;

    /// <summary>The places, in the order in which the signs pass them.</summary>
    public required List<ArrowSlot> Slots;

    // By direction: right, up, left, down.
    public required List<SceneObject> Indicators;
    public required List<Image> Sprites;

    /// <summary>How far they have come; its maximum is the landing stage.</summary>
    public required Slider slider;

    /// <summary>Shines at a sign that agrees, for who lets them go by, and takes its taps.</summary>
    public required Button Shine;

    /// <summary>The car leaps on with each right turn.</summary>
    public Animator? carAnimator;

    /// <summary>The time from one place to the next.</summary>
    public float moveDuration = 0.5f;

    /// <summary>The way that Zeza calls, or -1 before her first call.</summary>
    public int diraction { get; private set; } = -1;

    protected override bool IsSolved => slider.Value == slider.Maximum;

    protected override void SetUp()
    {
        lastLit = Slots.FindLastIndex(slot => slot.isClickable);
        foreach (var slot in Slots)
        {
            var arrow = new MovingArrow { Object = slot.Arrow };
            movingArrows.Add(arrow);
            places.Add(slot.Arrow.At);
            Bind(slot.Arrow.Get<Button>(), () => checkButtonClick(arrow));
            Turn(arrow);
        }
        Bind(Shine, () =>
        {
            if (shining is not null) checkButtonClick(shining);
        });
    }

    protected override void SetBack()
    {
        foreach (var (slot, arrow) in movingArrows.Index()) arrow.Slot = slot;
        (elapsed, slider.Value) = (0, 0);
        Place();
        updatepos();
    }

    protected override void LayOutSolved() => slider.Value = slider.Maximum;

    /// <summary>Points a sign somewhere; the called way, if no other sign brings it. So nobody waits long.</summary>
    void Turn(MovingArrow arrow)
    {
        arrow.diraction = diraction < 0 || IsComing(diraction) ? Stage.Chance.Next(Ways) : diraction;
        arrow.Object.Get<Picture>()!.Image = Sprites[arrow.diraction];
    }

    /// <summary>A sign that points this way can still be tapped on this round.</summary>
    bool IsComing(int way) => movingArrows.Exists(arrow => arrow.diraction == way && arrow.Slot < lastLit);

    /// <summary>Calls another way than before, one that a sign brings if there is any.</summary>
    void updatepos()
    {
        int[] others = [.. Enumerable.Range(0, Ways).Where(way => way != diraction)];
        int[] coming = [.. others.Where(IsComing)];
        diraction = Stage.Chance.GetItems(coming.Length > 0 ? coming : others, 1)[0];
        waited = 0;
        Indicators.ShowOnly(diraction);
        Sound(PuzzleSound.Press);
    }

    protected override void OnFrame()
    {
        if (IsPaused) return;
        waited += Stage.Time.Delta;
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
            arrow.Object.Alpha = Slots[arrow.Slot].isClickable ? 1 : InTheDark;
        }
        bool needsHelp = waited > Patience && !IsWin;
        shining = needsHelp ? movingArrows.Find(arrow => arrow.diraction == diraction && Slots[arrow.Slot].isClickable) : null;
        Shine.Object.Shown = shining is not null;
        if (shining is not null) Shine.Object.At = shining.Object.At;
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
