namespace Zeza.Engine;

/// <summary>Says that a file can't be moved, deleted or read because another program holds it.</summary>
public sealed class HeldException(Exception cause) : IOException(cause.Message, cause);

/// <summary>Waits for other programs that hold a file for a moment, as scanners do with new ones.</summary>
static class Patience
{
    const int MostTries = 10;

    static readonly TimeSpan pause = TimeSpan.FromSeconds(0.2);

    /// <exception cref="HeldException">It is held for longer.</exception>
    public static Task Do(Action step) => Do(() =>
    {
        step();
        return true;
    });

    /// <exception cref="HeldException">It is held for longer.</exception>
    public static async Task<T> Do<T>(Func<T> step)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                return step();
            }
            catch (Exception e) when (KeptFile.MeansHeld(e))
            {
                if (tries == MostTries) throw new HeldException(e);
            }
            await Task.Delay(pause).ConfigureAwait(false);
        }
    }
}
