namespace Zeza.Engine;

/// <summary>A window onto something larger, which is pulled about behind it and clipped at its edges.</summary>
public class ScrollView : Component, IDraggable, IWheelTarget
{
    /// <summary>What is moved; its size says how far.</summary>
    public SceneObject? Content { get; set; }

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>How far the content is scrolled down its height: 1 is the top, 0 the bottom.</summary>
    public float VerticalPlace { get; set; } = 1;

    /// <summary>How far the content is scrolled along its width: 0 is the left, 1 the right.</summary>
    public float HorizontalPlace { get; set; }

    /// <summary>How fast the content glides on after a pull, in canvas units a second.</summary>
    public Vec Velocity { get; set; }

    /// <summary>Told at each movement, with both places.</summary>
    public SceneEvent<Vec> OnScrolled { get; set; } = new();

    // Public, so that a thing inside that answers drags itself may hand them on.
    public virtual void OnDragBegin(PointerEvent e) { }
    public virtual void OnDrag(PointerEvent e) { }
    public virtual void OnDragEnd(PointerEvent e) { }
    public virtual void OnWheel(PointerEvent e) { }

    /// <summary>Every movement of the content goes through here, so that a view of its own kind can refuse it.</summary>
    protected virtual void MoveContent(Vec at) => Content!.At = at;
}
