using Zeza.Engine;

namespace Zeza_Common.Zeza_Level_408;

/// <summary>A key of the cupboard: the signs that it turns up, and the buttons that want to be pressed at theirs.</summary>
public sealed class KeyTurnList
{
    /// <summary>Turns the key.</summary>
    public required Button Button;

    /// <summary>The signs in their order; one is shown.</summary>
    public List<SceneObject> symbles = [];

    public List<SymbleClick> keyClicks = [];

    public int currentDisplayId { get; private set; }

    internal void Show(int sign)
    {
        currentDisplayId = sign % symbles.Count;
        symbles.ShowOnly(currentDisplayId);
    }
}
