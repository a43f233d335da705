namespace Zeza_Common;

/// <summary>Sends a hint on to another clue as long as that one isn't done.</summary>
public sealed class HintRedirectID
{
    public int HintID = -1;

    /// <summary>Whether the open view may be closed, or the background changed, to show it.</summary>
    public bool IsRedirect;

    public string Info = ""; // the author's note
}

/// <summary>Sends a hint on to another clue as long as a third one isn't done.</summary>
public sealed class CustomHintRedirectID
{
    public int CheckHintID = -1;
    public int RedirectHintID = -1;

    /// <summary>Whether the open view may be closed, or the background changed, to show it.</summary>
    public bool IsRedirect;

    public string Info = ""; // the author's note
}
