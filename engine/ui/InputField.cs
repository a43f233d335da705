using System.Globalization;

namespace Zeza.Engine;

/// <summary>A text that the player writes; its label shows it.</summary>
public class InputField : Widget, IDraggable
{
    readonly Writing writing = new();
    string text = "", found = ""; // now, and when the player began to write

    /// <summary>What stands in the field, read back at once as it was set, hidden or not; setting it from code raises nothing.</summary>
    public string Text
    {
        get => text;
        set
        {
            text = value ?? "";
            Put(text.Length);
            Show();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public SceneObject? Placeholder { get; set; }

    /// <summary>The longest text in chars; 0 sets no limit.</summary>
    public int MaxLength { get; set; }

    /// <summary>Enter begins a new line instead of submitting.</summary>
    public bool Lines { get; set; }

    /// <summary>The player writes on after enter, as in a chat.</summary>
    public bool KeepsCaret { get; set; }

    /// <summary>Letters become capitals when they are typed; what is pasted stays as it is.</summary>
    public bool Capitals { get; set; }

    /// <summary>Shows dots in place of letters.</summary>
    public bool Secret { get; set; }

    /// <summary>Asked for each char that is typed, with the text so far and the place in it: gives the char to take, or none.</summary>
    public Func<string, int, char, char?>? Validator { get; set; }

    public SceneEvent<string> OnChanged { get; set; } = new();

    /// <summary>The player pressed enter.</summary>
    public SceneEvent<string> OnSubmit { get; set; } = new();

    /// <summary>The player stopped writing, with enter or by tapping elsewhere.</summary>
    public SceneEvent<string> OnEndEdit { get; set; } = new();

    /// <summary>Whether typed text goes here.</summary>
    public bool Focused => writing.Focused;

    private protected override IEnumerable<SceneObject?> Parts => base.Parts.Append(Placeholder);
    private protected override bool Sinks => false;

    // A field that is written in looks as if it were held down.
    private protected override SceneObject? Look => Usable && Focused ? Down ?? base.Look : base.Look;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Show();
    }

    protected override void OnDisabled()
    {
        Unfocus();
        base.OnDisabled();
    }

    public void Focus()
    {
        if (!Usable || Focused) return;
        Stage.Keys.Field?.Unfocus();
        Stage.Keys.Field = this;
        Stage.Pointer.Landed += Left;
        writing.Focused = true;
        found = text;
        Show();
        Put(text.Length);
        Refresh();
    }

    public void Unfocus()
    {
        if (!Focused) return;
        if (Stage.Keys.Field == this) Stage.Keys.Field = null;
        Stage.Pointer.Landed -= Left;
        writing.Focused = false;
        Refresh();
        OnEndEdit.Raise(text);
    }

    /// <summary>Marks the text, so that what is typed next takes its place.</summary>
    public void MarkAll()
    {
        Put(0);
        Put(text.Length, mark: true);
    }

    void Left(SceneObject? on)
    {
        if (on is null || !on.IsBelow(Object)) Unfocus();
    }

    void Show()
    {
        if (Label.Alive() is { } label)
        {
            (label.Writing, label.Tags, label.Wrap) = (writing, false, Lines);
            if (!Lines) label.Shrink = 1;
            label.Text = Secret ? new string('•', text.Length) : text;
        }
        if (Placeholder.Alive() is { } placeholder) placeholder.Shown = text == "";
    }

    void Put(int caret, bool mark = false) => writing.Put(Math.Clamp(caret, 0, text.Length), Created ? Stage.Time.RealNow : 0, mark);

    // Escape ends the writing; who has written nothing means the page.
    internal bool Wants(Key? key) => !(key == Key.Back && (text == found || KeepsCaret && text == ""));

    internal void Take(Key? key, string typed)
    {
        var device = Stage.Device;
        switch (key)
        {
            case null: Write(Capitals ? typed.ToUpperInvariant() : typed); break;
            case Key.Back: Unfocus(); break;
            case Key.Enter when Lines: Write("\n"); break;
            case Key.Enter: Submit(); break;
            case Key.Tab: LeadOn(); break;
            case Key.Backspace: Erase(writing.Start == writing.End ? Before(writing.Caret) : writing.Start, writing.End); break;
            case Key.Delete: Erase(writing.Start, writing.Start == writing.End ? After(writing.Caret) : writing.End); break;
            case Key.Left: Put(writing.Start == writing.End ? Before(writing.Caret) : writing.Start); break;
            case Key.Right: Put(writing.Start == writing.End ? After(writing.Caret) : writing.End); break;
            case Key.Home: Put(0); break;
            case Key.End: Put(text.Length); break;
            case Key.SelectAll: MarkAll(); break;
            case Key.Paste: Write(device.Clipboard); break;
            case Key.Copy or Key.Cut when writing.Start < writing.End && !Secret:
                device.Clipboard = text[writing.Start..writing.End];
                if (key == Key.Cut) Erase(writing.Start, writing.End);
                break;
        }
    }

    // To the next field of the page, which is the smallest thing that holds another one.
    void LeadOn()
    {
        for (var page = Object.Parent; page is not null; page = page.Parent)
        {
            var fields = page.GetInChildren<InputField>().Where(field => field.Usable).ToList();
            if (fields.Count < 2) continue;
            var next = fields[(fields.IndexOf(this) + 1) % fields.Count];
            next.Focus();
            next.MarkAll();
            return;
        }
    }

    void Submit()
    {
        OnSubmit.Raise(text);
        if (!KeepsCaret) Unfocus();
    }

    /// <summary>Puts typed text in place of what is marked, as far as it is allowed.</summary>
    void Write(string typed)
    {
        string old = text;
        text = text.Remove(writing.Start, writing.End - writing.Start);
        int at = writing.Start;
        foreach (char letter in typed.ReplaceLineEndings(Lines ? "\n" : " "))
        {
            if (char.IsControl(letter) && letter != '\n' || MaxLength > 0 && text.Length >= MaxLength) continue;
            if ((Validator is null ? letter : Validator(text, at, letter)) is not { } taken) continue;
            text = text.Insert(at++, taken.ToString());
        }
        // Half of a sign that takes two chars is no text.
        if (at > 0 && char.IsHighSurrogate(text[at - 1])) text = text.Remove(--at, 1);
        Put(at);
        Changed(old);
    }

    void Erase(int from, int to)
    {
        string old = text;
        text = text.Remove(from, to - from);
        Put(from);
        Changed(old);
    }

    void Changed(string old)
    {
        if (text == old) return;
        Show();
        OnChanged.Raise(text);
    }

    // What a reader takes for one sign may have several chars.
    int After(int place) => place + StringInfo.GetNextTextElementLength(text.AsSpan(place));

    int Before(int place)
    {
        int start = 0;
        while (start < place && After(start) < place) start = After(start);
        return start;
    }

    private protected override void OnPressed(PointerEvent e)
    {
        if (!Focused) TellUsed();
        Focus();
        Put(PlaceAt(e));
    }

    bool IDraggable.GoesAlong => false;

    void IDraggable.OnDrag(PointerEvent e)
    {
        if (Focused) Put(PlaceAt(e), mark: true);
    }

    int PlaceAt(PointerEvent e) => Label.Alive() is { } label ? label.PlaceAt(label.Object.FromWorld(e.World)) : text.Length;
}
