using Zeza.Engine;

namespace Orun_Plix;

/// <summary>A component that the game has once, and that outlives every scene.</summary>
[NotForDownloads]
public abstract class Lasting<T> : Component where T : Lasting<T>
{
    static readonly PerRun<T?> instance = new(() => null);

    /// <summary>None where the first scene was never opened, as in tools and tests.</summary>
    public static T? Instance { get => instance.Value.Alive(); private set => instance.Value = value; }

    protected override void OnCreated()
    {
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }
        Instance = (T)this;
        Object.KeepForever();
    }
}
