using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_414;

/// <summary>The ticket machine. Its crank lets a queue walk past the window; after a wrong face the queue has to be looked at again.</summary>
public sealed class StageManager : OrderedClick
{
    const float StepSeconds = 0.65f, PassSeconds = 3;
    const string WrongText = "L414_Panel_Wrong_1+L414_Panel_Wrong", ClosedText = "L414_Panel_Turn_1+L414_Panel_Wrong";

    int stage;
    bool missed;
    Tween? pass;

    public required List<OrderClick> Stages;

    /// <summary>One comes on with each finished stage.</summary>
    [AsLongAs(nameof(Stages))]
    public required List<SceneObject> Loder;

    /// <summary>For each button the figure that walks past the window. They stand out of sight on one side.</summary>
    [AsLongAs(nameof(buttons))]
    public required List<SceneObject> Figures;

    /// <summary>How far the figures walk.</summary>
    public required Vec Way;

    public required Button ClueButton;

    /// <summary>The queue has been seen, or walks past just now, and no wrong face was pressed since.</summary>
    public bool IsOpen { get; private set; }

    public StageManager() => LockedLocalizationText = "L414_Panel_Turn_1+L414_Panel_Turn";

    protected override float EndSeconds => 0;
    protected override IReadOnlyList<int> Wanted => Stages[Math.Min(stage, Stages.Count - 1)].OrderGo;
    protected override bool IsSolved => stage == Stages.Count;

    protected override void SetUp()
    {
        base.SetUp();
        Bind(ClueButton, ShowQueue);
    }

    protected override void SetBack() => Begin(0);

    protected override void LayOutSolved()
    {
        base.LayOutSolved();
        Begin(Stages.Count);
    }

    // The crank is asked for by whoever presses a face too early.
    protected override bool Takes(int number)
    {
        if (IsOpen) return true;
        Refuse(ClueButton.Object);
        BaseLevelManager.ShowAlphaText(missed ? ClosedText : LockedLocalizationText);
        return false;
    }

    protected override void Advanced(int number)
    {
        if (!IsComplete) return;
        base.Advanced(number);
        Begin(stage + 1);
    }

    protected override void Missed(int number)
    {
        base.Missed(number);
        Close();
        missed = true;
        BaseLevelManager.ShowAlphaText(WrongText);
    }

    protected override void OnDisabled()
    {
        pass?.Finish();
        base.OnDisabled();
    }

    void Begin(int next)
    {
        Close();
        (stage, missed) = (next, false);
        Loder.ShowFirst(stage);
        if (!IsSolved) Count(0);
    }

    void Close()
    {
        pass?.Finish();
        IsOpen = false;
    }

    // No move of the puzzle: whoever knows the queue by heart needn't wait for its end.
    void ShowQueue()
    {
        if (pass is { Done: false } || !MayAct()) return;
        IsOpen = true;
        ClueButton.Object.Punch(0.12f, 0.5f);
        Sound(PuzzleSound.Move);
        var walks = Wanted.Select((number, place) => (Figure: Figures[number], Start: Figures[number].At, Delay: place * StepSeconds)).ToList();
        foreach (var walk in walks) walk.Figure.Show();
        float seconds = PassSeconds + walks[^1].Delay;
        pass = this.Tween(seconds, () => share =>
        {
            foreach (var (figure, start, delay) in walks) figure.At = start + Way * Math.Clamp((share * seconds - delay) / PassSeconds, 0, 1);
        }).With(Ease.Linear).Then(() =>
        {
            foreach (var (figure, start, _) in walks)
            {
                figure.At = start;
                figure.Shown = false;
            }
        });
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        foreach (var wanted in Stages.Where(wanted => wanted.OrderGo.Distinct().Count() < wanted.OrderGo.Count)) yield return "nobody stands in a queue twice";
    }
}
