using Zeza.Engine;

/// <summary>A cell of a colouring board, which knows the cells that touch it.</summary>
public sealed class L5QivPuzzCol : Component
{
    public List<SceneObject> surroundings = [];
}
