using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Counts the time spent in a level, over all sittings.</summary>
public class TimerManager : Component
{
    public BaseLevelManager BaseLevelManager = null!;
}
