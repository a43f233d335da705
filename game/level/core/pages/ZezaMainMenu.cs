using System.Collections;
using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Where a level ends that runs without the shell (<see cref="Orun_Plix.BaseGameManager"/>): it can be started again.</summary>
public class ZezaMainMenu : Component
{
    static readonly PerRun<string> lastLevel = new(() => "");

    public Button LoadButton = null!;

    /// <summary>Opens the level named here instead of the one played last; what isn't on the device is downloaded first.</summary>
    public bool bLoadCustomScene;
    public string levelName = "";

    /// <summary>The scene of the level that was opened last.</summary>
    internal static string LastLevel { get => lastLevel.Value; set => lastLevel.Value = value; }

    string Level => bLoadCustomScene || LastLevel == "" ? levelName : LastLevel;

    protected override void OnStarted()
    {
        LoadButton.Interactable = Level != "";
        LoadButton.OnClick.Add(LoadCustomLevel);
    }

    public void LoadCustomLevel()
    {
        LoadButton.Interactable = false;
        if (bLoadCustomScene) StartRoutine(Download());
        else Stage.Scenes.Load(Level);
    }

    IEnumerator Download()
    {
        var download = Stage.Downloads.Fetch(Level);
        yield return download;
        if (download.Good) Stage.Scenes.Load(Level);
        else LoadButton.Interactable = true;
    }
}
