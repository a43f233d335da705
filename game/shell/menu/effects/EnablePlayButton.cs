using Zeza.Engine;

namespace Orun_Plix;

/// <summary>Brings the play button once the menu has slid in.</summary>
public sealed class EnablePlayButton : Component
{
    public required SceneObject playButton;
    public required Animator playButtonAnimator;

    public void ShowPlayButton()
    {
        playButton.Show();
        playButtonAnimator.Trigger("0");
    }
}
