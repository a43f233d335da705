using Zeza.Engine;

namespace Zeza_Common;

/// <summary>The two fonts of changing numbers and names. One for the whole run.</summary>
[NotForDownloads]
public sealed class BaseTextManager : Component
{
    static readonly PerRun<BaseTextManager?> instance = new(() => null);

    public static BaseTextManager? Instance => instance.Value.Alive();

    /// <summary>Used for Thai.</summary>
    public FontRole? CommonFont;

    /// <summary>Used for every other language.</summary>
    public FontRole? NewFont;

    protected override void OnCreated()
    {
        if (Instance is not null)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.KeepForever();
    }
}
