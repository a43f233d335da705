namespace Zeza.Engine;

/// <summary>The keys that the stage knows; letters come as typed text.</summary>
public enum Key { Back, Enter, Backspace, Delete, Left, Right, Home, End, Copy, Paste, Cut, SelectAll, Tab, Up, Space }

/// <summary>The keyboard: hosts and tests press keys and type, scripts ask for the back key, the field that is written in takes the rest.</summary>
public sealed class Keys
{
    /// <summary>Something typed: a key, or a text as the system composed it.</summary>
    readonly record struct Stroke(Key? Key, string Text);

    readonly List<Stroke> waiting = [];
    readonly HashSet<Key> down = [];

    internal Keys() { }

    /// <summary>Escape, or a phone's back key, went down in this frame, and no page took it.</summary>
    public bool Back => WentDown(Key.Back);

    /// <summary>The field that the player writes in, or none.</summary>
    public InputField? Field { get => field.Alive(); internal set; }

    /// <summary>Whether a key went down in this frame that no field and no page took.</summary>
    public bool WentDown(Key key) => down.Contains(key);

    /// <summary>The host's side: what is pressed and typed counts in the next frame.</summary>
    public void Press(Key key) => waiting.Add(new Stroke(key, ""));
    public void Type(string text) => waiting.Add(new Stroke(null, text));

    internal void Step()
    {
        PageKeys.NoteFrame();
        down.Clear();
        var strokes = waiting.ToArray();
        waiting.Clear();
        foreach (var (key, text) in strokes)
        {
            if (Field is { } taker && taker.Wants(key)) Guard.Run(taker, () => taker.Take(key, text));
            else if (key is Key.Back or Key.Enter && PageKeys.Topmost is { } page) Guard.Run(page, () => page.Take(key.Value));
            else if (key is { } pressed) down.Add(pressed);
        }
    }
}
