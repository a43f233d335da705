using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Puts a sign of an upright game beside it while the window is wide, where it can be as large as in the other games.</summary>
public sealed class Beside : Component
{
    static readonly Vec Lying = new(1280, 720);

    /// <summary>Its place then, on a screen of 1280 x 720.</summary>
    public Vec At;

    Vec uprightAt, shown;

    protected override void OnCreated() => uprightAt = Object.At;

    protected override void OnFrame()
    {
        if (shown == Stage.Screen.Shown) return;
        shown = Stage.Screen.Shown;
        var growth = new Vec(shown.X / Lying.X, shown.Y / Lying.Y);
        bool isWide = Stage.Screen.Portrait && growth.X > 1;
        Object.At = isWide ? At * growth : uprightAt;
        Object.Scale = Vec.One * (isWide ? Math.Min(growth.X, growth.Y) : 1);
    }
}
