namespace Zeza.Engine;

/// <summary>The groove beside a scroll view, with a thumb that shows the place and can be pulled.</summary>
public sealed class ScrollBar : Component, IPressable, IDraggable
{
    ScrollView? view;

    public SceneObject? Thumb { get; set; }

    /// <summary>How far the ends of the way lie within the groove.</summary>
    public float Inset { get; set; } = 4;

    float Way => Object.Size.Y - 2 * Inset - (Thumb?.Size.Y ?? 0) * (Thumb?.Scale.Y ?? 1);
    float Top => Object.Size.Y * (1 - Object.Pivot.Y) - Inset;

    internal override void Assemble() => Object.TakeIn(Thumb);

    internal void Follow(ScrollView scrolled)
    {
        view = scrolled;
        Assemble();
        Object.Shown = scrolled.Hidden.Y > 1;
        if (Thumb.Alive() is not { } thumb) return;
        float upper = Top - (1 - scrolled.VerticalPlace) * Way, height = thumb.Size.Y * thumb.Scale.Y;
        thumb.At = new Vec(thumb.At.X, upper - height * (1 - thumb.Pivot.Y));
    }

    public void OnPress(PointerEvent e) => Pull(e);
    public void OnDrag(PointerEvent e) => Pull(e);
    bool IDraggable.GoesAlong => false;

    void Pull(PointerEvent e)
    {
        if (view.Alive() is not { } scrolled || Thumb is null || Way <= 0) return;
        scrolled.Velocity = Vec.Zero;
        scrolled.VerticalPlace = 1 - (Top - Thumb.Size.Y * Thumb.Scale.Y / 2 - Object.FromWorld(e.World).Y) / Way;
    }
}
