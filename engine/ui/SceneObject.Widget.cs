namespace Zeza.Engine;

public sealed partial class SceneObject
{
    /// <summary>How far it is drawn below its place, as a pressed key is.</summary>
    internal float Sunk { get; set; }

    /// <summary>Drawn without much colour, because it can't be used at present.</summary>
    internal bool Pale { get; set; }

    /// <summary>Takes in what was drawn beside this object but is a part of it, so that it goes where the object goes.</summary>
    internal void TakeIn(SceneObject? part)
    {
        if (part.Alive() is { } apart && !apart.IsBelow(this) && !IsBelow(apart)) apart.SetParent(this);
    }
}
