using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Reads files of the player's before they are needed. One that another program holds is waited for a little.</summary>
public sealed class ReadAhead(IEnumerable<string> files)
{
    /// <summary>How many seconds it is waited for, and how long between two tries.</summary>
    public const float Patience = 3, Pause = 0.2f;

    /// <summary>The first file that is still held, or none.</summary>
    public string? Held { get; private set; }

    public IEnumerator Run()
    {
        var stage = Stage.Current;
        var end = stage.Time.RealNow + Patience;
        while ((Held = stage.Files.FindHeld(files)) is not null && stage.Time.RealNow < end) yield return Wait.RealSeconds(Pause);
    }
}
