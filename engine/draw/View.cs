namespace Zeza.Engine;

/// <summary>An eye on the world: shows a part of it over the whole screen, from its object's place and turn.</summary>
/// <remarks>A view that names nothing to show is the scene's own view. Others lie over it while shown, the higher order in front.</remarks>
public sealed class View : Component
{
    float size;

    /// <summary>Half the height of what is seen, in world units.</summary>
    public float Size
    {
        get => size > 0 ? size : Stage.Screen.Size.Y / 2 / SceneObject.CanvasUnitsInWorld;
        set => size = value;
    }

    /// <summary>The objects that are seen, with all below them, through this view alone.</summary>
    public List<SceneObject> Shows { get; set; } = [];

    /// <summary>The point of the world that is seen at a place on the screen.</summary>
    public Vec ToWorld(Vec screen) =>
        Object.WorldAt + ((screen - Stage.Screen.Size / 2) * (Size * 2 / Stage.Screen.Size.Y)).Turned(Object.WorldTurn);

    /// <summary>Where on the screen a point of the world is seen.</summary>
    public Vec ToScreen(Vec world) =>
        (world - Object.WorldAt).Turned(-Object.WorldTurn) * (Stage.Screen.Size.Y / (Size * 2)) + Stage.Screen.Size / 2;
}
