using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The list of a level's fastest players, as the hub asks for it; it registers itself there.</summary>
public abstract class GetTopInLeaderBoard : Component
{
    public abstract void Loadtop3Player();
}
