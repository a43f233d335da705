using Zeza.Engine;

namespace ZezaCommon.Quilrane.Level10;

/// <summary>Something that slides from cell to cell in the shutter.</summary>
public abstract class ShutterPiece : Component
{
    /// <summary>The name of the cell it starts on.</summary>
    public required string startID;

    /// <summary>The name of the cell it stands on.</summary>
    public string Cell { get; internal set; } = "";
}
