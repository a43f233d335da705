using Zeza.Engine;

namespace Orun_Plix;

/// <summary>The shell's pages over a level. They are larger than most levels, so they are read once a run, while the first one is played.</summary>
public sealed class LevelPages : Component
{
    public const string Template = "Shell/LevelPages";

    public required LevelSettingsPage Settings;
    public required PopUpPage PopUp;
    public required StorePage Store;
    public required LoadingPage Loading;
}
