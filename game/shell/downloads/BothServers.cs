using System.Collections;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Every download lies on two servers: what one of them doesn't give is asked of the other, once.</summary>
/// <remarks>An attempt is told whether it is the second one. Levels and mini games begin with the alternate server, all else with the first.</remarks>
public static class BothServers
{
    public static IEnumerator Try(Func<bool, IEnumerator> attempt, Func<bool> isGood)
    {
        yield return attempt(false);
        if (!isGood()) yield return attempt(true);
    }

    /// <summary>The same for what isn't run by a routine.</summary>
    public static async Task<WebRequest> Try(Func<bool, Task<WebRequest>> attempt)
    {
        var request = await attempt(false);
        return request.Good ? request : await attempt(true);
    }
}
