using System.Numerics;

namespace Zeza.Engine.Art;

/// <summary>
/// A piece of an outline between two corners, or a whole one without any: its points, the way out of the shape at each,
/// and from -1 to 1 how much each faces the light.
/// </summary>
sealed record Side(Outline Outline, bool Loop, Vector2[] At, Vector2[] Outward, float[] Lit);
