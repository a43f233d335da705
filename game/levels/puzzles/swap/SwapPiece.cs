using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A piece of a <see cref="TwoClickSwap"/>. The slots are where the pieces are drawn, numbered as the pieces are listed.</summary>
public sealed class SwapPiece
{
    public required Button button;

    /// <summary>The slot it starts on; -1 means where it is drawn.</summary>
    public int ResetIndex = -1;

    /// <summary>The slot it belongs on; -1 means where it is drawn.</summary>
    public int Winindex = -1;

    /// <summary>Whether it matters for the win where it stands.</summary>
    public bool Counts = true;

    /// <summary>The slot it stands on, or slides to.</summary>
    public int Slot { get; internal set; }
}
