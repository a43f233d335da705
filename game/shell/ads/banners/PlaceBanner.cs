using Zeza.Engine;

namespace Orun_Plix;

public enum BannerIronSourceTypePos { Top, Bottom }

/// <summary>Lets a scene say at which edge it has room for a banner.</summary>
public sealed class PlaceBanner : Component
{
    public BannerIronSourceTypePos BannerIronSourceTypePos;
}
