using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Keys on which the player types a code, and one with which he tries it.</summary>
public class Keypad : PuzzleFamily
{
    readonly List<string> typed = [];
    Tween? nod;
    bool isHeld;

    /// <summary>The entries of the code, with spaces between them.</summary>
    public string Code = "";

    public List<Button> buttons = [];

    /// <summary>What each of the buttons types, with spaces between; without it, a button types its place in the list.</summary>
    public string Entries = "";

    public Button? enterButton;
    public Button? backspaceButton;

    /// <summary>Shows all that is typed.</summary>
    public Label? displayText;

    /// <summary>Show one entry each.</summary>
    public List<Label> Boxes = [];

    // For each box, shown when the code is tried.
    [AsLongAs(nameof(Boxes))] public List<SceneObject> RightMarks = [];
    [AsLongAs(nameof(Boxes))] public List<SceneObject> WrongMarks = [];

    /// <summary>How many characters there is room for; with 0, just for the code.</summary>
    public int maxTextLengh;

    /// <summary>A key for which there is no room clears the display; otherwise it is only heard.</summary>
    public bool OneTooManyClears;

    /// <summary>Only as many entries as the code has can be tried.</summary>
    public bool NeedsAllEntries;

    public bool EraseClearsAll;

    /// <summary>How long a wrong code stays to be seen, unless the player types on.</summary>
    public float WrongSeconds;

    /// <summary>Whether the code is typed and only has to be tried: for hints. Asking changes nothing.</summary>
    public bool HoldsCode => typed.SequenceEqual(Wanted);

    string[] Wanted => Split(Code);
    string[] Keys => Entries == "" ? [.. buttons.Select((_, place) => $"{place}")] : Split(Entries);
    int Room => maxTextLengh > 0 ? maxTextLengh : string.Concat(Wanted).Length;

    private protected override (string, string) Effects => ("keypad", "keypad");

    static string[] Split(string entries) => entries.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    protected override bool BeginsAnew => true;

    protected override void SetUp()
    {
        foreach (var (button, entry) in buttons.Zip(Keys)) BindKey(button, () => TextToAdd(entry));
        BindKey(backspaceButton, RemoveText);
        BindKey(enterButton, CheckSolving);
    }

    void BindKey(Button? key, Action act) => Bind(key, () =>
    {
        if (CanPlay) Pressed(key!);
        act();
    });

    /// <summary>Shows that a key goes down.</summary>
    protected virtual void Pressed(Button key)
    {
        nod?.Finish();
        nod = key.Object.Punch(-0.1f, 0.25f);
    }

    protected override void SetBack()
    {
        isHeld = false;
        Type([]);
    }

    protected override void LayOutSolved()
    {
        Type(Wanted);
        Mark();
    }

    /// <summary>Keeps what is typed until the keypad is set back: only the key that tries it still acts.</summary>
    public void Hold() => isHeld = true;

    public void TextToAdd(string value)
    {
        if (isHeld || !Press()) return;
        if (string.Concat(typed).Length < Room) Type([.. typed, value]);
        else if (OneTooManyClears) Type([]);
    }

    public void RemoveText()
    {
        if (Press() && !isHeld) Type(EraseClearsAll ? [] : [.. typed.SkipLast(1)]);
    }

    public void CheckSolving()
    {
        if (!Press() || NeedsAllEntries && typed.Count != Wanted.Length) return;
        Mark();
        if (HoldsCode)
        {
            Solve();
            return;
        }
        Refuse(displayText?.Object);
        Missed();
    }

    /// <summary>The code was wrong: it is seen a little longer than it counts.</summary>
    protected virtual void Missed()
    {
        typed.Clear();
        After(WrongSeconds, Show);
    }

    /// <summary>Takes away what is typed.</summary>
    protected void Clear()
    {
        if (!IsWin) Type([]);
    }

    bool Press()
    {
        if (!MayAct()) return false;
        Sound(PuzzleSound.Press);
        return true;
    }

    void Type(string[] entries)
    {
        typed.Clear();
        typed.AddRange(entries);
        Show();
    }

    void Show()
    {
        CancelCalls(Show);
        displayText?.Text = string.Concat(typed);
        foreach (var (place, box) in Boxes.Index()) box.Text = typed.ElementAtOrDefault(place) ?? "";
        foreach (var mark in RightMarks.Concat(WrongMarks)) mark.Hide();
    }

    void Mark()
    {
        foreach (var (place, entry) in typed.Index())
            (entry == Wanted.ElementAtOrDefault(place) ? RightMarks : WrongMarks).ElementAtOrDefault(place)?.Show();
    }

    public override IEnumerable<string> Check()
    {
        foreach (string fault in base.Check()) yield return fault;
        if (Wanted.Length == 0) yield return "there is no Code";
        if (Keys.Length != buttons.Count) yield return $"there are {Keys.Length} Entries for {buttons.Count} buttons";
        foreach (string entry in Wanted.Except(buttons.Count > 0 ? Keys : Wanted)) yield return $"no button types the {entry} of the Code";
        if (string.Concat(Wanted.SkipLast(1)).Length >= Room && Wanted.Length > 0) yield return "the display has no room for the Code";
    }
}
