using System.Numerics;

namespace Zeza.Engine;

/// <summary>An object as it is seen now.</summary>
/// <param name="ToScreen">From the object's own units (y up) to those of the screen.</param>
/// <param name="Alpha">Its parents' share included.</param>
public readonly record struct Seen(SceneObject Object, Matrix3x2 ToScreen, float Alpha, View? View, int Mask);

/// <summary>All shown objects in the order in which they are drawn, through whichever view they are seen.</summary>
public sealed class Sight
{
    readonly Stage stage;

    internal Sight(Stage stage) => this.stage = stage;

    /// <summary>The scene's own view.</summary>
    public View Main => throw new NotImplementedException();

    /// <summary>Looks at the scenes as they stand now. From back to front: whoever asks what lies under the pointer reads it from its end.</summary>
    public IReadOnlyList<Seen> Look() => [];

    /// <summary>Whether a point of the screen lies within everything that cuts the object off.</summary>
    public bool Holds(in Seen seen, Vec screen) => true;
}
