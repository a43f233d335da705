using Zeza.Engine;

namespace Zeza_Common;

/// <summary>Shows the pictures that help with a level's solvings, one at a time over the whole screen.</summary>
public sealed class SolvingHintPanelManager : Component
{
    public SceneObject SolvingHintCanvas = null!;
    public Button? CloseButton;

    /// <summary>The pictures, by number.</summary>
    public List<SceneObject> SolvingHints = [];

    public SceneEvent OnCloseSolving = new();
    public PhoneSolvingClue PhoneSolvingClue = new();
    public AudioManager? AudioManager;

    public void ShowSolvingHints(int index) => throw new NotImplementedException();
    public void HideAllSolvingHints() => throw new NotImplementedException();
    public void OnClickCloseSolvingButton() => throw new NotImplementedException();
    public void ShowSolvingClueScanning(int SpriteIndex, bool canShow) => throw new NotImplementedException();
}
