namespace Zeza.Engine;

/// <summary>The keys that the stage knows; letters come as typed text.</summary>
public enum Key { Back, Enter, Backspace, Delete, Left, Right, Home, End, Copy, Paste, Cut, SelectAll, Tab }

/// <summary>The keyboard: hosts and tests press keys and type, scripts ask for the back key, input fields take the text.</summary>
public sealed class Keys
{
    readonly HashSet<Key> next = [], now = [];

    /// <summary>Escape, or a phone's back key, went down in this frame.</summary>
    public bool Back => WentDown(Key.Back);

    public bool WentDown(Key key) => now.Contains(key);

    /// <summary>The host's side: counts for the next frame.</summary>
    public void Press(Key key) => next.Add(key);

    /// <summary>The host's side: text as the system composed it.</summary>
    public void Type(string text) { }

    internal void Step()
    {
        now.Clear();
        now.UnionWith(next);
        next.Clear();
    }
}
