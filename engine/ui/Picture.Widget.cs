namespace Zeza.Engine;

public sealed partial class Picture
{
    static readonly Colour Light = new(1, 0.86f, 0.52f, 0.85f);

    /// <summary>The pointer is over its widget.</summary>
    internal bool Lit { get; set; }

    /// <summary>Another look of its widget is shown in its place; it can still be touched.</summary>
    internal bool Replaced { get; set; }
}
