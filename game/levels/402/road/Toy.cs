using Zeza.Engine;

namespace ZezaCommon.Level402;

/// <summary>A toy that stands on ground which is seen at an angle: cut into slices, of which each lies higher on the screen, whichever way the toy is turned.</summary>
public sealed class Toy : Component
{
    static readonly Colour Ink = new(0.11f, 0.06f, 0.06f);

    readonly List<SceneObject> slices = [];

    /// <summary>From the ground up; what is thick comes several times.</summary>
    public List<Image> Slices = [];

    /// <summary>How much higher each lies than the one below, in canvas units.</summary>
    public float Rise = 3;

    /// <summary>How far its outline stands out.</summary>
    public float Edge = 2;

    protected override void OnCreated()
    {
        // The outline is the same toy, a little larger and dark, behind it.
        foreach (float edge in new[] { Edge, 0 })
            foreach (var image in Slices)
            {
                var slice = new SceneObject(Object.Scene, "slice", Object) { Size = Object.Size + new Vec(edge, edge) * 2 };
                var picture = slice.Add<Picture>();
                (picture.Image, picture.TakesHits) = (image, false);
                if (edge > 0) picture.Colour = Ink;
                slices.Add(slice);
            }
    }

    protected override void OnLateFrame()
    {
        // Of toys side by side the nearer one covers the other.
        var behind = Object.Index > 0 ? Object.Parent!.Children[Object.Index - 1].Get<Toy>() : null;
        if (behind is not null && behind.Object.CanvasAt.Y < Object.CanvasAt.Y - 1) Object.Index--;
        foreach (var (number, slice) in slices.Index()) slice.CanvasAt = Object.CanvasAt + new Vec(0, number % Slices.Count * Rise);
    }
}
