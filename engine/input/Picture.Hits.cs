namespace Zeza.Engine;

public sealed partial class Picture
{
    /// <summary>Whether pointers meet it; off, they go through to what lies behind.</summary>
    public bool TakesHits { get; set; } = true;

    /// <summary>How far beyond its size it can be touched, at the sides and above and below; then its empty corners count too.</summary>
    public Vec HitMargin { get; set; }

    /// <summary>How much of a point, given in the object's units, is covered by what is drawn there.</summary>
    internal float AlphaAt(Vec local)
    {
        var colour = PartOf.Alive()?.Colour ?? Colour;
        if (Image is null || Object.Size.X == 0 || Object.Size.Y == 0) return colour.A;
        var fromMiddle = local - (new Vec(0.5f, 0.5f) - Object.Pivot) * Object.Size;
        return Image.AlphaAt(new Vec(fromMiddle.X * Image.Size.X / Object.Size.X, -fromMiddle.Y * Image.Size.Y / Object.Size.Y), Stage.Images.Resolution);
    }
}
