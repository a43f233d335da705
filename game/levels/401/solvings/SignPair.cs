using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>One sign of a <see cref="SymbolMatchProcess"/>: in the notebook, in the code book, and the letter it stands for.</summary>
public sealed class SignPair
{
    public required Button Sheet;
    public required Button Paper;

    // Shown while the sheet is chosen, and for good once the two are matched.
    public required SceneObject SheetGlow;
    public required SceneObject PaperGlow;

    public required SceneObject Letter;

    /// <summary>The trigger at which the pen writes the letter.</summary>
    public required string Written;
}
