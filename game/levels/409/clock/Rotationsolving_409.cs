using Zeza.Engine;

namespace Zeza_Common_409;

/// <summary>A piece of the iron clock, which the button on it turns.</summary>
public sealed class Rotationsolving_409 : Component
{
    /// <summary>How far from its start it is right, in whole degrees from -179 to 180. With 0 it is right from the start.</summary>
    public int winRotation;
}
