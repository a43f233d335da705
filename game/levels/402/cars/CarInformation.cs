using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Something parked under a cover, over which the key can be held.</summary>
public sealed class CarInformation : Component
{
    /// <summary>Names the trigger of its answer to the key.</summary>
    public int carId;

    public bool winPiece;
}
