using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Timed calls for pages, which go on while the game stands still.</summary>
static class RealTime
{
    /// <summary>Calls once, also when the component is hidden meanwhile, unless the returned tween is killed.</summary>
    public static Tween AfterRealSeconds(this Component owner, float seconds, Action call) =>
        owner.Tween(seconds, () => _ => { }).InRealTime().Then(call);
}
