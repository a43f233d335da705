namespace Zeza.Engine;

/// <summary>Cuts off whatever below its object reaches beyond the object's size; what is cut off can't be touched either.</summary>
public sealed class Mask : Component
{
    /// <summary>How round the corners are, in the object's units.</summary>
    public float Corner { get; set; }
}
