using Zeza.Engine;
using Zeza_Common;

namespace Orun_Plix;

/// <summary>Lets the tag of a level's clock tell how many stars can still be had, and until when.</summary>
public sealed class StarClock : Component
{
    public required TimerManager Timer;

    int told;

    protected override void OnFrame()
    {
        int stars = CongratulationPage.ConvertTimeToScore((int)Timer.Timer).Stars;
        if (stars == told) return;
        told = stars;
        Get<HoverTag>()!.Say(CongratulationPage.TermOf(stars));
    }
}
