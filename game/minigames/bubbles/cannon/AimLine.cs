using Zeza.Engine;

namespace Zeza_Common.Bubbles;

/// <summary>Dots along the first stretch of the way that a shot would take.</summary>
public sealed class AimLine : Component
{
    const float Gap = 24;

    public required Template Dot;

    /// <summary>How far it shows the way.</summary>
    public float Reach = 640;

    readonly List<Picture> dots = [];

    public void Show(BallPath path, Colour colour)
    {
        Object.Show();
        int count = (int)(Reach / Gap);
        while (dots.Count < count) dots.Add(Dot.Copy<Picture>(Object));
        foreach (var (number, dot) in dots.Index())
        {
            float distance = CannonController.Muzzle + (number + 1.5f) * Gap;
            dot.Object.Shown = distance <= path.Length;
            dot.Object.At = path.After(distance);
            dot.Colour = colour;
            dot.Object.Alpha = Math.Min(1, (count - number) / 5f);
        }
    }
}
