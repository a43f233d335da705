using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Is to be read, like a speech bubble: while it is seen, remarks don't lie over it.</summary>
public sealed class ToBeRead : LevelPart
{
    protected override void OnEnabled() => BaseLevelManager.Alive()?.AlphaTextManager.Alive()?.KeepOff(Object);
}
