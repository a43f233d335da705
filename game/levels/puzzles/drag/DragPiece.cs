using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Something that the player carries to a place in a <see cref="DragToTarget"/>. Its home is where the scene has it.</summary>
public sealed class DragPiece
{
    public required SceneObject Piece;

    /// <summary>Where it belongs; another place with the same tag will do as well. Without one it doesn't matter where it lies.</summary>
    public SceneObject? Target;

    /// <summary>Appears in place of the piece while that lies on a place.</summary>
    public SceneObject? PlacedLook;

    /// <summary>The part that must come near a place; the piece itself, if none is named.</summary>
    public SceneObject? Tip;

    /// <summary>The place on which it lies, or none.</summary>
    public SceneObject? Place { get; internal set; }

    /// <summary>Where it goes back to, below its parent.</summary>
    public Vec Home { get; set; }

    public bool IsRight => Target is null || Place == Target || Target.Tag != "" && Place?.Tag == Target.Tag;

    internal Vec Start;
    internal Grip Grip = null!;
    internal Tween? Gliding;
}
