using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Tells a ball from the others.</summary>
public sealed class Ballzz : Component
{
    public string Tag = "";
}
