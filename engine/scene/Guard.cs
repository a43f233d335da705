namespace Zeza.Engine;

/// <summary>Runs calls into scripts: what one of them throws is logged, and the game goes on.</summary>
internal static class Guard
{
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
