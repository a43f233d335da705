using Orun_Plix;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The two fonts of changing numbers and names.</summary>
public sealed class BaseTextManager : Lasting<BaseTextManager>
{
    /// <summary>Used for Thai.</summary>
    public FontRole? CommonFont;

    /// <summary>Used for every other language.</summary>
    public FontRole? NewFont;
}
