using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Two pictures, and the differences to find between them in time.</summary>
public sealed class SpotDifferenceManager : Component
{
    public void SpotDifferenceOpen() => throw new NotImplementedException();
}
