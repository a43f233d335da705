namespace Zeza.Engine;

/// <summary>Runs calls into scripts: what one of them throws is logged, and the game goes on.</summary>
internal static class Guard
{
    /// <summary>Runs each of several calls, whatever becomes of the others.</summary>
    public static void RunAll(object where, Action? calls)
    {
        foreach (var call in Delegate.EnumerateInvocationList(calls)) Run(where, call);
    }

    public static void Run(object where, Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"{where}: {e}");
        }
    }
}
