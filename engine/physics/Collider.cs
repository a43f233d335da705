using System.Numerics;

namespace Zeza.Engine;

/// <summary>A shape that belongs to an object and can be touched, pressed and found; its numbers count the object's own units.</summary>
public abstract class Collider : Component
{
    Outline? outline;
    Matrix3x2 madeAt;
    Vec madeSize, madePivot;

    /// <summary>Others go through it, and scripts are told.</summary>
    public bool Trigger { get; set; }

    /// <summary>Where the shape's middle lies, seen from the middle of its object.</summary>
    public Vec Offset { get; set => (field, outline) = (value, null); }

    /// <summary>Whether a point of the world lies in the shape now.</summary>
    public bool Contains(Vec world) => Outline.Contains(world);

    /// <summary>Whether two shapes overlap now, wherever scripts have just put them, and both can be touched.</summary>
    public bool Touches(Collider other) => Present && other.Present && Outline.Overlaps(other.Outline);

    /// <summary>Shown and switched on, also before its scene has enabled anything.</summary>
    internal bool Present => On && !Destroyed && Object.Live && Object.ShownInScene;

    /// <summary>The number of the step of the physics after which it was hidden last, even if it is back by now.</summary>
    internal long HiddenIn = -1;

    internal Outline Outline
    {
        get
        {
            var place = Object.ToCanvas;
            if (outline is not null && place == madeAt && Object.Size == madeSize && Object.Pivot == madePivot) return outline;
            (madeAt, madeSize, madePivot) = (place, Object.Size, Object.Pivot);
            return outline = Make(Matrix3x2.CreateTranslation(Middle) * place * Matrix3x2.CreateScale(1 / SceneObject.CanvasUnitsInWorld));
        }
    }

    /// <summary>The shape's middle in the object's units.</summary>
    internal Vec Middle => Offset + (new Vec(0.5f, 0.5f) - Object.Pivot) * Object.Size;

    /// <summary>Puts the shape, given round its middle, into the world.</summary>
    private protected abstract Outline Make(Matrix3x2 toWorld);

    private protected void Reshape() => outline = null;

    internal override void SitOn(SceneObject owner, long sequence)
    {
        base.SitOn(owner, sequence);
        owner.Stage.Physics.Join(this);
    }

    protected override void OnDisabled() => HiddenIn = Stage.Physics.StepNumber;
}

/// <summary>A rectangle; without a size it covers its object.</summary>
public sealed class BoxCollider : Collider
{
    public Vec Size { get; set { field = value; Reshape(); } }

    private protected override Outline Make(Matrix3x2 toWorld)
    {
        var half = (Size == Vec.Zero ? Object.Size : Size) / 2;
        return new Outline([[-half, new Vec(half.X, -half.Y), half, new Vec(-half.X, half.Y)]], toWorld);
    }
}

/// <summary>A circle; without a radius it fits into its object.</summary>
public sealed class CircleCollider : Collider
{
    public float Radius { get; set { field = value; Reshape(); } }

    private protected override Outline Make(Matrix3x2 toWorld)
    {
        float radius = Radius > 0 ? Radius : MathF.Min(Object.Size.X, Object.Size.Y) / 2;
        float across = new Vec(toWorld.M11, toWorld.M12).Length, up = new Vec(toWorld.M21, toWorld.M22).Length;
        return new Outline(new Vec(toWorld.M31, toWorld.M32), radius * MathF.Max(across, up));
    }
}

/// <summary>Any outline without holes, given by its corners round the object's middle.</summary>
public sealed class PolygonCollider : Collider
{
    IReadOnlyList<Vec[]> parts = [];

    public IReadOnlyList<Vec> Points
    {
        get;
        set
        {
            field = value;
            parts = Triangles.Of(value);
            Reshape();
        }
    } = [];

    private protected override Outline Make(Matrix3x2 toWorld) => new(parts, toWorld);

    public override IEnumerable<string> Check() => Points.Count < 3 ? ["a polygon needs three points at least"] : [];
}
