namespace Zeza.Engine;

/// <summary>Runs calls into scripts: what one of them throws is logged, and the game goes on.</summary>
internal static class Guard
{
    /// <summary>Runs each of several calls, whatever becomes of the others.</summary>
    public static void RunAll(object where, Action? calls)
    {
        foreach (var call in Delegate.EnumerateInvocationList(calls)) Run(where, call);
    }

    public static void Run(object where, Action call) => Run(where, call, static call => call());

    /// <summary>The same for what runs in every frame: nothing has to be made anew for the call.</summary>
    public static void Run<T>(T who, Action<T> call) where T : class => Run(who, who, call);

    /// <summary>Asks a script; one that throws has said no.</summary>
    public static bool Ask<T>(T who, Func<T, bool> question) where T : class
    {
        try
        {
            return question(who);
        }
        catch (Exception e)
        {
            Log.Error($"{who}: {e}");
            return false;
        }
    }

    static void Run<T>(object where, T with, Action<T> call)
    {
        try
        {
            call(with);
        }
        catch (Exception e)
        {
            Log.Error($"{where}: {e}");
        }
    }
}
