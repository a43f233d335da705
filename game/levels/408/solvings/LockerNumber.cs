using Zeza.Engine;

namespace Zeza_Common;

/// <summary>A wheel of the rude locker.</summary>
public sealed class LockerNumber
{
    public required Button Button;

    /// <summary>The numbers in their order; one is shown.</summary>
    public List<SceneObject> Numbers = [];

    /// <summary>The place of the right one.</summary>
    public int winId;

    public int currentId { get; private set; }

    internal void Show(int place)
    {
        currentId = place % Numbers.Count;
        Numbers.ShowOnly(currentId);
    }
}
