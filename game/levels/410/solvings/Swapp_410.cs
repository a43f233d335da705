namespace Zeza_Common.Zeza_Level_410;

/// <summary>Six walking sticks in a rack that remembers where each has stood.</summary>
public sealed class Swapp_410 : TwoClickSwap
{
    public Swapp_410() => (CanPlay, TapsHeard) = (false, TapsHeard.All);

    protected override bool BeginsAnew => false;
}
