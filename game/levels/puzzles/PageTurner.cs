using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A book whose pages the player turns, round and round, and whose clues he looks at.</summary>
public class PageTurner : PuzzleFamily
{
    const float TurnSeconds = 0.25f, LookSeconds = 0.3f;

    readonly HashSet<int> seen = [];

    // The page that turns, or the clue that appears: the next press doesn't wait for it.
    Tween? moving;

    /// <summary>One is shown at a time; it folds away about its pivot, which belongs on the spine.</summary>
    public List<SceneObject> Pages = [];

    /// <summary>For each page what appears when the player looks at it; it goes when he turns on.</summary>
    [AsLongAs(nameof(Pages))]
    public required List<SceneObject> Clues;

    public Button? NextButton;
    public Button? LookButton;

    /// <summary>The pages fold upwards, as a calendar's do.</summary>
    public bool Hangs;

    public int currentPageCount { get; private set; }

    /// <summary>The pages whose clues must have been seen.</summary>
    protected virtual IEnumerable<int> Wanted => Enumerable.Range(0, Pages.Count);

    private protected override (string, string) Effects => ("paper", "book_page");

    protected override float EndSeconds => 0;
    protected override bool IsSolved => seen.IsSupersetOf(Wanted);

    protected override void SetUp()
    {
        Bind(NextButton, TurnNextPage);
        Bind(LookButton, Showcluepage);
    }

    protected override void OnDisabled()
    {
        moving?.Finish();
        base.OnDisabled();
    }

    protected override void SetBack()
    {
        moving?.Finish();
        seen.Clear();
        Open(0);
    }

    protected override void LayOutSolved()
    {
        Open(Wanted.Last());
        Clues[currentPageCount].Show();
    }

    void Open(int page)
    {
        currentPageCount = page;
        Pages.ShowOnly(page);
        Clues.ForEach(clue => clue.Hide());
    }

    // What is solved here is a clue for something else: it can be read again afterwards.
    public void TurnNextPage()
    {
        if (IsWin || MayAct()) Turn(Pages[currentPageCount]);
    }

    public void Showcluepage()
    {
        if (IsWin || MayAct()) Look(Clues[currentPageCount]);
    }

    void Turn(SceneObject sheet)
    {
        moving?.Finish();
        Sound(PuzzleSound.Move);
        Open((currentPageCount + 1) % Pages.Count);
        var (flat, index) = (sheet.Scale, sheet.Index);
        sheet.Show();
        sheet.Index = Pages.Max(page => page.Index);
        moving = sheet.ScaleTo(flat * (Hangs ? Vec.Right : Vec.Up), TurnSeconds).With(Ease.InQuad).Then(() =>
        {
            sheet.Shown = sheet == Pages[currentPageCount];
            sheet.Scale = flat;
            sheet.Index = index;
        });
    }

    void Look(SceneObject clue)
    {
        moving?.Finish();
        Sound(PuzzleSound.Press);
        seen.Add(currentPageCount);
        clue.Hide(); // It also appears anew for who looks again.
        (clue.Shown, clue.Alpha) = (true, 0);
        moving = clue.FadeTo(1, LookSeconds);
        Settle();
    }

    public override IEnumerable<string> Check() =>
        base.Check().Concat(Wanted.Where(page => page >= Pages.Count).Select(page => $"there is no page {page}"));
}
