using Zeza.Engine;

namespace Zeza.ExtraPuzzle_2;

/// <summary>A place in the crate where a piece can rest.</summary>
public sealed class Point : Component
{
    public const int Layer = 9;

    protected override void OnCreated() => Object.Layer = Layer;
}
