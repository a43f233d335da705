using System.Numerics;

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

    internal bool IsMain => Shows.Count == 0;

    /// <summary>The point of the world that is seen at a place on the screen, told in canvas units from its middle as the pointer's are.</summary>
    public Vec ToWorld(Vec screen) => Object.WorldAt + (screen / UnitsOnScreen).Turned(Object.WorldTurn);

    /// <summary>Where on the screen a point of the world is seen.</summary>
    public Vec ToScreen(Vec world) => (world - Object.WorldAt).Turned(-Object.WorldTurn) * UnitsOnScreen;

    /// <summary>The same as a share of the screen: from (0, 0) in its lower left corner to (1, 1) in the upper right.</summary>
    public Vec ToShareOfScreen(Vec world)
    {
        var (at, size) = (ToScreen(world), Stage.Screen.Size);
        return new Vec(at.X / size.X + 0.5f, at.Y / size.Y + 0.5f);
    }

    internal Matrix3x2 CanvasToScreen =>
        Matrix3x2.CreateTranslation(-Object.CanvasAt)
        * Matrix3x2.CreateRotation(-Object.WorldTurn * MathF.PI / 180f)
        * Matrix3x2.CreateScale(UnitsOnScreen / SceneObject.CanvasUnitsInWorld);

    float UnitsOnScreen => Stage.Screen.Size.Y / (Size * 2);

    protected override void OnEnabled() => Stage.Sight.ViewChanged(this, true);
    protected override void OnDisabled() => Stage.Sight.ViewChanged(this, false);
}
