using UTF;
using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Brings the play button once the menu has slid in.</summary>
public sealed class EnablePlayButton : Component
{
    const float SlideSeconds = 1;

    public required SceneObject playButton;
    public required Animator playButtonAnimator;

    protected override void OnStarted()
    {
        if (DataManager.Instance.gameData.MiniGameIndex != -1) return; // a mini game on the desk has a key of its own
        After(UtilityData.MainMenuAnimShown ? 0 : SlideSeconds, ShowPlayButton);
    }

    public void ShowPlayButton()
    {
        playButton.Show();
        playButtonAnimator.Trigger("0");
    }
}
