using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Covers the screen while a level is loaded.</summary>
public sealed partial class LoadingPage : Component
{
    static readonly PerRun<bool> loading = new(() => false);

    public static bool isLoading { get => loading.Value; set => loading.Value = value; }
}
