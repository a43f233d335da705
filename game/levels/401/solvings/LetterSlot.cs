using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_401;

/// <summary>A place for a letter of a <see cref="SymbolMatchProcess"/>.</summary>
public sealed class LetterSlot
{
    public required SceneObject Place;

    /// <summary>Hands on the number of the letter that is written there, to be kept.</summary>
    public SceneEvent<int> OnWritten = new();
}
