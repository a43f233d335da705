namespace Zeza.Engine;

/// <summary>A changing static value that begins anew with each run of the game, also when one process runs several.</summary>
public sealed class PerRun<T>(Func<T> first)
{
    int run = -1;
    T value = default!;

    public T Value
    {
        get
        {
            if (run != Stage.RunNumber) (value, run) = (first(), Stage.RunNumber);
            return value;
        }
        set => (this.value, run) = (value, Stage.RunNumber);
    }
}
